using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Models as pictures for cards, chests and balances.</summary>
public sealed class PartPictures
{
    private const int Size = 256;
    private const float Gap = 0.03f;

    private readonly ModelLibrary _library;
    private readonly Dictionary<ModelKey, ModelSurface> _pictures = [];
    private readonly List<ModelKey> _awaited = [];

    private PartPictures(GameLoop loop)
    {
        _library = loop.Get<ModelLibrary>();
        loop.Hook(GameLoop.Phase.BeforeFrame, 10, DrawArrived);
    }

    public static PartPictures Of(GameLoop loop) => loop.TryGet<PartPictures>() ?? loop.Install(new PartPictures(loop));

    public static ModelSurface Of(ModelMesh mesh)
    {
        var picture = new ModelSurface(Size, Size);
        Draw(picture, mesh);
        return picture;
    }

    /// <summary>To be shown at once: it is empty until the model is baked, and then draws itself.</summary>
    public Surface Get(ModelKey model)
    {
        if (_pictures.TryGetValue(model, out ModelSurface? known))
            return known;
        _awaited.Add(model);
        return _pictures[model] = new ModelSurface(Size, Size);
    }

    private void DrawArrived()
    {
        for (int i = _awaited.Count - 1; i >= 0; i--)
        {
            if (_library.Ask(_awaited[i], Urgency.Soon) is not { } mesh)
                continue;
            Draw(_pictures[_awaited[i]], mesh);
            _awaited.RemoveAt(i);
        }
    }

    /// <summary>Pairs hang far apart on the hero. One of the two, seen from its own side, reads better on a card.</summary>
    private static void Draw(ModelSurface picture, ModelMesh mesh)
    {
        bool isPair = !mesh.Vertices.Any(vertex => MathF.Abs(vertex.Position.X) < Gap);
        if (!isPair)
            picture.Show([mesh], yaw: mesh.Name.EndsWith("-hat", StringComparison.Ordinal) ? 50 : 18);
        else
            picture.Show([MeshHalf.Left(mesh)], yaw: -30, pitch: 16);
    }
}
