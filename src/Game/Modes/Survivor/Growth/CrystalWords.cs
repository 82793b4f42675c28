using System.Numerics;
using Engine.Crowds;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Passives;
using Game.Kinds;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// Where the words of crystals stand: as near to their place over the crystal as they can be read, in full sight and over
/// nothing else that has to be seen. All is measured in pixels, whatever the window's shape.
/// </summary>
public sealed class CrystalWords(GameLoop loop)
{
    /// <summary>Between them and all else, in units of the stage.</summary>
    private const float Air = 10;

    /// <summary>They stay on one side of the hero until another one is nearer by so much of their height.</summary>
    private const float Loyalty = 1.5f;

    /// <summary>Of the interface at the upper rim: the experience with the pause button, and below it the wave and its clock.</summary>
    private const float Rim = 112;
    private static readonly Vector2 s_clock = new(160, 306);

    /// <summary>A banner or a boss takes more. In a tall window they hang below all else.</summary>
    private static readonly Vector2 s_wideBanner = new(460, 306);
    private static readonly Vector2 s_tallBanner = new(460, 590);

    /// <summary>From the feet, in the world. His health hangs over his head.</summary>
    private static readonly (Vector3 Low, Vector3 High) s_hero = (new(-7, 0, 5), new(7, 16, 0));
    private static readonly (Vector3 Low, Vector3 High) s_crystal = (new(-4, 0, 3), new(4, 9, 0));

    private readonly List<FlatBox> _taken = [];

    /// <summary>Forgets all places but those of the interface and the hero.</summary>
    public void Begin(Vector3 hero)
    {
        _taken.Clear();
        var stage = Stage.Of(loop);
        Vector2 column =
            !UIEvents.IsWindowOpen(GameScreen.BossHealthBar) && !UIEvents.IsWindowOpen(PopupsType.BattleInformer) ? s_clock
            : stage.IsWide ? s_wideBanner
            : s_tallBanner;
        float top = (stage.WindowSize.Y - stage.Size.Y * stage.Scale) / 2;
        float middle = stage.WindowSize.X / 2;
        _taken.Add(new FlatBox(Vector2.Zero, new Vector2(stage.WindowSize.X, top + Rim * stage.Scale)));
        column *= stage.Scale;
        _taken.Add(new FlatBox(new Vector2(middle - column.X, 0), new Vector2(middle + column.X, top + column.Y)));
        Keep(hero, s_hero);
    }

    /// <summary>Nothing may be written over this crystal.</summary>
    public void Keep(Vector3 crystal) => Keep(crystal, s_crystal);

    /// <param name="offset">How far the words are from their place over the crystal, before and after.</param>
    public void Move(in PassiveAbilityCollectableView sign, ref Vector3 offset)
    {
        if (Visuals.Of(loop).MainCamera is not { } camera || sign is not { headerText: { } name, descriptionText: { } words })
            return;
        CameraLens lens = camera.Lens;
        FlatBox first = BoxOf(lens, name);
        FlatBox second = BoxOf(lens, words);
        var box = new FlatBox(Vector2.Min(first.Min, second.Min), Vector2.Max(first.Max, second.Max));
        Vector2 half = box.HalfSize + new Vector2(Air * Stage.Of(loop).Scale);
        float unit = PixelsOf(lens, words.Transform.Position);
        Vector2 before = box.Center + new Vector2(Vector3.Dot(offset, lens.Right), -Vector3.Dot(offset, lens.ScreenUp)) * unit;
        Vector2 place = FreePlace(box.Center, before, half, lens.ScreenSize, _taken);
        _taken.Add(FlatBox.Around(place, box.HalfSize));
        Vector2 way = (place - box.Center) / unit;
        offset = lens.Right * way.X - lens.ScreenUp * way.Y;
    }

    /// <summary>The nearest one to where it belongs. Of two that are about as near, the one it had.</summary>
    public static Vector2 FreePlace(Vector2 wish, Vector2 before, Vector2 half, Vector2 window, List<FlatBox> taken)
    {
        Vector2 inSight = Vector2.Max(Vector2.Min(wish, window - half), half);
        (Vector2 best, float least) = (inSight, float.PositiveInfinity);
        // The nearest one touches at each side either nothing or what is in its way.
        for (int x = -1; x < taken.Count * 2; x++)
        for (int y = -1; y < taken.Count * 2; y++)
        {
            var place = new Vector2(
                x < 0 ? inSight.X
                    : x % 2 == 0 ? taken[x / 2].Min.X - half.X
                    : taken[x / 2].Max.X + half.X,
                y < 0 ? inSight.Y
                    : y % 2 == 0 ? taken[y / 2].Min.Y - half.Y
                    : taken[y / 2].Max.Y + half.Y
            );
            // A short way counts too: they would flicker between two places beside each other.
            float away = MathF.Min(Vector2.Distance(place, before), half.Y);
            float way = Vector2.Distance(place, wish) + away * 2 * Loyalty;
            if (way < least && IsFree(place, half, window, taken))
                (best, least) = (place, way);
        }
        return best;
    }

    private static bool IsFree(Vector2 place, Vector2 half, Vector2 window, List<FlatBox> taken)
    {
        // Touching is fine.
        const float Touch = 0.1f;
        var box = FlatBox.Around(place, half - new Vector2(Touch));
        if (!new FlatBox(Vector2.Zero, window).Contains(box))
            return false;
        foreach (FlatBox other in taken)
            if (other.Overlaps(box))
                return false;
        return true;
    }

    private void Keep(Vector3 place, (Vector3 Low, Vector3 High) size)
    {
        if (Visuals.Of(loop).MainCamera is not { } camera)
            return;
        CameraLens lens = camera.Lens;
        Vector3 low = lens.ToScreen(place + size.Low);
        Vector3 high = lens.ToScreen(place + size.High);
        _taken.Add(new FlatBox(new Vector2(low.X, high.Y), new Vector2(high.X, low.Y)));
    }

    private static FlatBox BoxOf(in CameraLens lens, WorldText text)
    {
        Vector3 middle = lens.ToScreen(text.Transform.Position);
        return FlatBox.Around(new Vector2(middle.X, middle.Y), text.Extent / 2 * PixelsOf(lens, text.Transform.Position));
    }

    /// <summary>Of one unit at this place.</summary>
    private static float PixelsOf(in CameraLens lens, Vector3 place) =>
        MathF.Max(lens.ToScreen(place + lens.Right).X - lens.ToScreen(place).X, 0.01f);
}
