/*
 * Builds three windows that hide the battle: a disc to be scaled, a plain black, and a black with
 * two lids. Each template hands the parts it makes to its window class, which later scales, fades
 * or fills them. The blacks and the lids start invisible, so they show nothing until a fade runs.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Popups;
using static Game.Shell.FlatWindows;

namespace Game.Shell.Fades;

/// <summary>What covers a battle for a moment.</summary>
public static class FadeLayouts
{
    /// <summary>Wide enough to reach the corners of any window.</summary>
    private const float DiscSize = 6000;

    /// <summary>
    /// A radius of half the size, 3000 of 6000, rounds the square panel into a full circle.
    /// </summary>
    private static readonly PanelLook s_disc = Style.Groove with { Radius = DiscSize / 2, Border = 0 };

    public static readonly Template Disc = Window<UIGameFadeWindow>(
        "Fade",
        (root, window) => window.TargetTransform = root.AddPanel("Disc", s_disc, DiscSize, DiscSize)
    );

    public static readonly Template Black = Window<UIGamePureBlackFadeWindow>(
        "Black",
        (root, window) => window.Body = AddBlack(root)
    );

    public static readonly Template Change = Window<UIFadeWithAction>(
        "Change",
        (root, window) =>
        {
            window.Body = AddBlack(root);
            window.TopHalf = AddLid(root, FillMode.TopToBottom);
            window.BottomHalf = AddLid(root, FillMode.BottomToTop);
        }
    );

    /// <summary>Half of the screen, filled from its outer edge.</summary>
    private static Image AddLid(SceneObject root, FillMode fills)
    {
        // The lid that fills from the top is anchored to the upper half, y 0.5 to 1, the other to
        // y 0 to 0.5.
        Rect half = root.AddArea("Lid", 0, 0);
        (half.AnchorMin, half.AnchorMax) =
            fills == FillMode.TopToBottom ? (new Vector2(0, 0.5f), Vector2.One) : (Vector2.Zero, new Vector2(1, 0.5f));
        return half.Object.Add<Image>(lid =>
            (lid.Tint, lid.FillMode, lid.Fill, lid.MeetsPointer) = (Colour.FromRgb(0), fills, 0, false)
        );
    }

    private static Image AddBlack(SceneObject root)
    {
        Image black = root.AddShade(0);
        black.Tint = Colour.FromRgb(0, 0);
        return black;
    }
}
