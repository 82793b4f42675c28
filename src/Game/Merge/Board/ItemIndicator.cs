using System.Globalization;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Game.Merge.Board;

/// <summary>The golden button beside an item that tells its level.</summary>
public sealed class ItemIndicator : Component
{
    private const float MoveDuration = 0.1f;

    /// <summary>Turns the button's face up to whoever looks down at the table, in degrees.</summary>
    private const float Tilt = 66;
    private static readonly TextLook s_number = new(0.42f) { Thickness = 0.07f };
    private static readonly TextLook s_word = new(0.27f) { Thickness = 0.06f };
    private static readonly ModelKey s_badge = new("merge-badge");

    private WorldText? _text;

    public string Text { get; private set; } = "";

    /// <summary>Where it is while the item is carried, seen from the item.</summary>
    public Vector3 Rest { get; set; } = new(0.55f, 0.2f, 0.55f);

    /// <summary>Both count from 1, as players do.</summary>
    public void Init(int level, int maxLevel)
    {
        Text = level == maxLevel ? "MAX" : level.ToString(CultureInfo.InvariantCulture);
        _text ??= AddText();
        _text.Look = Text.Length > 2 ? s_word : s_number;
        _text.Text = Text;
        Transform.SetLocal(Rest, Quaternion.Identity, Vector3.One);
    }

    /// <summary>Goes to where a cell wants it, and turns and grows like that place.</summary>
    /// <param name="anchor">Hangs below the cell. The item comes to rest in its middle, so the label takes the same place below the item.</param>
    public void SetAnchor(Transform anchor) => Settle(anchor.LocalPosition, anchor.LocalRotation, anchor.LocalScale);

    public void ResetAnchor() => Settle(Rest, Quaternion.Identity, Vector3.One);

    private void Settle(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Transform.MoveLocalTo(position, MoveDuration).With(Ease.Linear);
        Transform.RotateTo(rotation, MoveDuration).With(Ease.Linear);
        Transform.ScaleTo(scale, MoveDuration).With(Ease.Linear);
    }

    private WorldText AddText()
    {
        SceneObject badge = Object.AddChild("Badge");
        badge.Transform.LocalRotation = Angles.ToRotation(new Vector3(-Tilt, 0, 0));
        badge.Add<Furnishing>(furnishing => furnishing.Model = s_badge);
        return Object.Add<WorldText>();
    }
}
