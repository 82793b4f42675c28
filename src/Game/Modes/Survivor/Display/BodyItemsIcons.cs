/*
 * Keeps the count for one kind of part, which AddCount raises and writes, while Show pulses the
 * icon and blanks the number when it is one or less.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Shell.Effects.Buttons;
using Toolkit.Texts;

namespace Game.Modes.Survivor.Display;

/// <summary>A kind of part that was found, and how many of it.</summary>
public sealed class BodyItemsIcons : Component
{
    private int _count;

    public PartType Type { get; set; }
    public Image Icon { get; set; } = null!;
    public Label Counter { get; set; } = null!;

    public void SetSprite(Surface sprite) => Icon.Surface = sprite;

    public void Show()
    {
        // The first AddCount writes "x1"; a Show after it clears that, so numbers stay from "x2"
        // on.
        if (_count <= 1)
            Counter.Text = "";
        Transform.Pulse((1.1f, 0.15f), (0.9f, 0.115f), (1, 0.115f)).Tween.For(this);
    }

    public void AddCount()
    {
        _count++;
        Counter.AppendFormat("x{0}", _count).End();
    }
}
