using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>A single model that stands there, shown as soon as it is baked.</summary>
public sealed class Furnishing : Component
{
    private ModelView? _view;

    public ModelKey Model { get; set; }

    /// <summary>There from the start, with nothing to show yet.</summary>
    public ModelView View => _view ??= Object.Get<ModelView>() ?? Object.Add<ModelView>();

    /// <summary>Floors take shadows but cast none, and have no outline.</summary>
    public bool IsGround { get; set; }

    /// <summary>It stands on a child of its own, which has the model's name.</summary>
    public static Furnishing AddTo(SceneObject parent, ModelKey model, float size, Vector3 at = default) =>
        AddTo(parent, model, new Vector3(size), at);

    public static Furnishing AddTo(SceneObject parent, ModelKey model, Vector3 size, Vector3 at = default)
    {
        SceneObject thing = parent.AddChild(model.Name);
        (thing.Transform.LocalPosition, thing.Transform.LocalScale) = (at, size);
        return thing.Add<Furnishing>(furnishing => furnishing.Model = model);
    }

    protected override void WhenCreated() => TakeArrived();

    protected override void EveryFrame() => TakeArrived();

    private void TakeArrived()
    {
        // Nobody sees a game that has no models at all.
        if (Loop.TryGet<ModelLibrary>()?.Ask(Model, Urgency.Now) is not { } mesh)
            return;
        View.Set("body", mesh);
        if (IsGround)
            (View.Look.CastsShadow, View.Look.HasOutline) = (false, false);
        Enabled = false;
    }
}
