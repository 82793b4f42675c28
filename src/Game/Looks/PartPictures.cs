using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Models as pictures for cards, chests and balances.</summary>
public sealed class PartPictures
{
    private const int Size = 256;

    private readonly ModelLibrary _library;
    private readonly Dictionary<(ModelKey Model, ModelKey? Worn), ModelSurface> _pictures = [];
    private readonly List<(ModelKey Model, ModelKey? Worn)> _awaited = [];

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
    /// <param name="worn">A second model on the first, such as a hat.</param>
    public Surface Get(ModelKey model, ModelKey? worn = null)
    {
        if (_pictures.TryGetValue((model, worn), out ModelSurface? known))
            return known;
        _awaited.Add((model, worn));
        return _pictures[(model, worn)] = new ModelSurface(Size, Size);
    }

    private void DrawArrived()
    {
        for (int i = _awaited.Count - 1; i >= 0; i--)
        {
            (ModelKey model, ModelKey? worn) = _awaited[i];
            if (_library.Ask(model, Urgency.Soon) is not { } mesh)
                continue;
            if (worn is not { } other)
                Draw(_pictures[_awaited[i]], mesh);
            else if (_library.Ask(other, Urgency.Soon) is { } second)
                _pictures[_awaited[i]].Show([mesh, second], yaw: 18);
            else
                continue;
            _awaited.RemoveAt(i);
        }
    }

    private static void Draw(ModelSurface picture, ModelMesh mesh)
    {
        // A pair's member is seen from its own side.
        if (Pairs.IsPair(mesh))
            picture.Show([Pairs.OneOf(mesh)], yaw: -30, pitch: 16);
        else
            picture.Show([mesh], yaw: mesh.Name.EndsWith("-hat", StringComparison.Ordinal) ? 50 : 18);
    }
}
