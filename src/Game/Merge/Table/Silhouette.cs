/*
 * Shows the dark shape of one part at a time: Show finds the model of the part's level 0 in the
 * catalogue and puts a Statuette with the current Look under this object.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;
using StraelUtils;

namespace Game.Merge.Table;

/// <summary>The dark shape of a part that isn't there.</summary>
internal sealed class Silhouette : Component
{
    private PartType? _shown;
    private Statuette? _shape;

    /// <summary>How clearly it is seen.</summary>
    public float Alpha
    {
        get;
        set
        {
            field = value;
            // Look reads Alpha, so the field has to be set first. With no shape there is nothing
            // to update; the next one picks the value up.
            _shape?.Look = Look;
        }
    } = 1;

    private ModelLook Look =>
        new()
        {
            FilledTo = float.MinValue,
            CastsShadow = false,
            Tint = Colour.White with { A = Alpha },
        };

    /// <summary>None shows nothing.</summary>
    public void Show(PartType? part)
    {
        // Saves rebuilding the same shape. A part without a model is remembered too, and isn't
        // looked up again until another is asked for.
        if (_shown == part)
            return;
        (_shown, _shape) = (part, null);
        Utilities.ClearContainer(Object);
        if (
            part is { } type
            && PartsContent.Of(Loop).TryGetItem(type, 0, out ItemData data)
            && data.Item?.Value?.Object.GetInChildren<Statuette>(includeInactive: true) is { Model: var model }
        )
            _shape = Object.AddChild("Model").Add<Statuette>(shape => (shape.Model, shape.Look) = (model, Look));
    }
}
