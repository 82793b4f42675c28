using System.Globalization;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Merge.Board;

/// <summary>The number beside an item that tells its level.</summary>
public sealed class ItemIndicator : Component
{
    private const float MoveDuration = 0.1f;
    private static readonly TextLook s_look = new(0.42f) { Thickness = 0.08f };

    private WorldText? _text;

    public string Text { get; private set; } = "";

    /// <summary>Where it is while the item is carried, seen from the item.</summary>
    public Vector3 Rest { get; set; } = new(0.55f, 0.2f, 0.55f);

    /// <summary>Both count from 1, as players do.</summary>
    public void Init(int level, int maxLevel)
    {
        Text = level == maxLevel ? "MAX" : level.ToString(CultureInfo.InvariantCulture);
        _text ??= Object.Get<WorldText>() ?? Object.Add<WorldText>(text => text.Look = s_look);
        _text.Text = Text;
        Transform.LocalPosition = Rest;
    }

    /// <summary>Goes to where a cell wants it.</summary>
    public void SetAnchor(Vector3 local) => Transform.MoveLocalTo(local, MoveDuration).With(Ease.Linear);

    public void ResetAnchor() => SetAnchor(Rest);
}
