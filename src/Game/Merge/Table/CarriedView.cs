using Engine.Drawing;
using Engine.Scenes;
using Game.Merge.Board;

namespace Game.Merge.Table;

/// <summary>Shows what the player carries once more, over the windows that lie over the table.</summary>
internal sealed class CarriedView : Component
{
    private const int Layer = 1;

    private BodyItem? _shown;

    public MergeLobbyManager Hand { get; set; } = null!;

    /// <summary>Sees the table, and all on it.</summary>
    public Camera Table { get; set; } = null!;

    /// <summary>Sees the same from there, but only what is carried.</summary>
    public Camera Over { get; set; } = null!;

    public static Camera AddTo(Scene scene, MergeLobbyManager hand, Camera table)
    {
        SceneObject root = scene.Create("Carried view");
        Camera over = root.AddChild("Camera").Add<Camera>();
        (over.Order, over.Layers) = (table.Order + 1, 1u << Layer);
        (over.Ground, over.Atmosphere, over.Enabled) = (Ground.ViewsBelow, table.Atmosphere, false);
        root.Add<CarriedView>(view => (view.Hand, view.Table, view.Over) = (hand, table, over));
        return over;
    }

    protected override void EveryFrameLate()
    {
        if (_shown != Hand.CurrentBodyItem)
        {
            // What was sold or merged has gone back to its pool, and comes again as any other.
            if (_shown.Exists())
                Lift(_shown.Object, 0);
            _shown = Hand.CurrentBodyItem;
            if (_shown is not null)
                Lift(_shown.Object, Layer);
            Over.Enabled = _shown is not null;
        }
        if (_shown is null)
            return;
        Over.Transform.SetLocal(Table.Transform.Position, Table.Transform.Rotation, Table.Transform.LocalScale);
        (Over.FieldOfView, Over.Shift, Over.FocusDistance) = (Table.FieldOfView, Table.Shift, Table.FocusDistance);
        (Over.Near, Over.Far) = (Table.Near, Table.Far);
    }

    private static void Lift(SceneObject thing, int layer)
    {
        thing.Layer = layer;
        foreach (SceneObject child in thing.Children)
            Lift(child, layer);
    }
}
