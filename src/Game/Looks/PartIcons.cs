using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>
/// Pictures of parts for cards and slots. One can be shown at once: it is empty until its model is baked, and then
/// draws itself.
/// </summary>
public sealed class PartIcons
{
    private const int Size = 256;

    // Hands and wings hang far apart on the hero. One of the two, seen from its own side, reads better.
    private static readonly (string Limb, bool IsPair, float Yaw, float Pitch)[] s_views =
    [
        ("hands", true, -30, 16),
        ("head", false, 18, 12),
        ("legs", false, 24, 20),
        ("back", false, 0, 8),
    ];

    private readonly ModelLibrary _library;
    private readonly Dictionary<ModelKey, Surface> _icons = [];
    private readonly List<(ModelKey Key, List<ModelMesh> Meshes, Surface Icon)> _awaited = [];

    private PartIcons(GameLoop loop)
    {
        _library = loop.Get<ModelLibrary>();
        loop.Hook(GameLoop.Phase.BeforeFrame, 10, TakeArrived);
    }

    public static PartIcons Of(GameLoop loop) => loop.TryGet<PartIcons>() ?? loop.Install(new PartIcons(loop));

    public Surface Get(ModelKey part)
    {
        if (_icons.TryGetValue(part, out Surface? known))
            return known;
        (_, _, float yaw, float pitch) = ViewOf(part);
        var meshes = new List<ModelMesh>(1);
        var icon = new ModelSurface(Size, Size, meshes, null, yaw, pitch);
        _icons.Add(part, icon);
        _awaited.Add((part, meshes, icon));
        _library.Ask(part, Urgency.Soon);
        return icon;
    }

    private void TakeArrived()
    {
        for (int i = _awaited.Count - 1; i >= 0; i--)
        {
            (ModelKey key, List<ModelMesh> meshes, Surface icon) = _awaited[i];
            if (_library.Ask(key, Urgency.Soon) is not { } mesh)
                continue;
            meshes.Add(ViewOf(key).IsPair ? MeshHalf.Left(mesh) : mesh);
            icon.Refresh();
            _awaited.RemoveAt(i);
        }
    }

    private static (string Limb, bool IsPair, float Yaw, float Pitch) ViewOf(ModelKey part)
    {
        foreach (var view in s_views)
            if (part.Name.EndsWith(view.Limb, StringComparison.Ordinal))
                return view;
        return ("", false, 18, 12);
    }
}
