/*
 * Shows one room of the strip. SetData decides between number and picture and sets the first look;
 * later the window can light the room up through SetIsVisualActive and let it bounce, without
 * passing its data again.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Texts;

namespace Game.Modes.Floors.Display;

/// <summary>A room in the strip: a number, or a picture where something special waits.</summary>
public sealed class UIGameProgressItem : Component
{
    private static readonly PanelLook s_active = Round(Style.Good);
    private static readonly PanelLook s_inactive = Round(Style.Tool);
    private static readonly PanelLook s_activeSpecial = Round(Style.Main);

    /// <summary>
    /// Remembered because SetIsVisualActive is also called alone, when the next room is reached,
    /// and must still choose the right look.
    /// </summary>
    private bool _isSpecial;

    public Panel Background { get; set; } = null!;

    /// <summary>In place of the number.</summary>
    public Image Special { get; set; } = null!;
    public Label LvlNumText { get; set; } = null!;

    public void SetData(int levelNum, bool isActive, bool isSpecial)
    {
        _isSpecial = isSpecial;
        // The number is written for a special room, too, though its label is hidden there.
        LvlNumText.AppendFormat("{0}", levelNum).End();
        (LvlNumText.Object.ActiveSelf, Special.Object.ActiveSelf) = (!isSpecial, isSpecial);
        SetIsVisualActive(isActive);
    }

    /// <summary>
    /// Inactive is asked first: a special room that isn't reached yet has the same ground as others
    /// and differs by its picture.
    /// </summary>
    public void SetIsVisualActive(bool isActive) =>
        Background.Look =
            !isActive ? s_inactive
            : _isSpecial ? s_activeSpecial
            : s_active;

    /// <summary>
    /// The with expression makes a changed copy, so the shared styles keep their own corners and
    /// borders.
    /// </summary>
    private static PanelLook Round(PanelLook look) => look with { Radius = 42, Border = 6, Lip = 8 };

    public void PlayIsSelectedAnim() => Transform.PunchScale(0.35f, 0.4f);
}
