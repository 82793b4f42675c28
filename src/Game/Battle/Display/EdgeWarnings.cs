/*
 * Points an arrow from the rim of the screen towards a place out of sight, for as long as its time
 * runs. Show finds the spot on the rim, then renews, reuses or makes a Warning. EveryFrame counts
 * each live one down and calls Place, which works out the rim anew, as the camera may have moved.
 * TimeLeft is the only state of a warning: above 0 it is live, otherwise its arrow is hidden and
 * free for reuse.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Utils;

namespace Game.Battle.Display;

/// <summary>A red arrow at the rim of the screen for each shot that comes from beyond it.</summary>
public sealed class EdgeWarnings : OneInScene<EdgeWarnings>
{
    private const float Seconds = 1.5f;
    private const float Size = 78;

    /// <summary>From the rim, and from the next one that would tell the same.</summary>
    private const float Inset = 54;
    private const float Apart = 170;

    private static readonly Vector3 s_body = new(0, 2, 0);

    private readonly List<Warning> _warnings = [];

    private sealed class Warning
    {
        public required Image Arrow { get; init; }
        public Vector3 From { get; set; }
        public float TimeLeft { get; set; }
    }

    public static void Add(Scene scene) => scene.AddCanvas("Warnings").Add<EdgeWarnings>();

    /// <summary>Who shoots in sight of the player needs no arrow.</summary>
    public void Show(Vector3 from)
    {
        if (!TryFindRim(from, out Vector2 place, out _))
            return;
        // A live arrow nearer than Apart is taken over: it turns to the newer shot and its time
        // starts again. Only without one is a spent arrow looked for.
        Warning? warning = _warnings.Find(it => it.TimeLeft > 0 && Vector2.Distance(PlaceOf(it.Arrow), place) < Apart);
        warning ??= _warnings.Find(it => it.TimeLeft <= 0);
        if (warning is null)
            _warnings.Add(warning = new Warning { Arrow = MakeArrow() });
        (warning.From, warning.TimeLeft) = (from, Seconds);
        Place(warning);
    }

    protected override void EveryFrame()
    {
        foreach (Warning warning in _warnings)
            if (warning.TimeLeft > 0)
            {
                // Counted down before Place, so that the arrow is hidden in the same frame in
                // which its time runs out.
                warning.TimeLeft -= Clock.Delta;
                Place(warning);
            }
    }

    private Image MakeArrow()
    {
        Image arrow = Object.AddImage(Icons.Play, Size);
        (arrow.Outline, arrow.Tint) = (6, default);
        return arrow;
    }

    private static Vector2 PlaceOf(Image arrow) => arrow.Object.Require<Rect>().AnchoredPosition;

    private void Place(Warning warning)
    {
        // Once the player has turned to him he sees who it is.
        if (!TryFindRim(warning.From, out Vector2 place, out float turn))
            warning.TimeLeft = 0;
        warning.Arrow.Object.ActiveSelf = warning.TimeLeft > 0;
        warning.Arrow.Object.Require<Rect>().At(place.X, place.Y);
        warning.Arrow.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn);
        // Three throbs of half a second each: at 1.5 s left the sine is 0, at 1.25 s it is 1, at 1
        // s it is 0 again. The scale runs between 0.85 and 1.1 with it.
        float throb = MathF.Abs(MathF.Sin(warning.TimeLeft / Seconds * MathF.PI * 3));
        warning.Arrow.Transform.LocalScale = new Vector3(0.85f + 0.25f * throb);
        // Full colour until 0.25 s are left, then it fades: 0.125 s give an opacity of 0.5.
        warning.Arrow.Tint = Colour.FromRgb(Palette.Coral, Math.Clamp(warning.TimeLeft * 4, 0, 1));
    }

    /// <returns>False for what is in the picture.</returns>
    private bool TryFindRim(Vector3 from, out Vector2 place, out float turn)
    {
        (place, turn) = (default, 0);
        // Without a main camera the answer is the same as for what is in sight, so no arrow comes
        // up and live ones end.
        if (Visuals.Of(Loop) is not { MainCamera: { } camera } visuals)
            return false;
        Vector3 seen = camera.ToScreen(from + s_body);
        var pixel = new Vector2(seen.X, seen.Y);
        // Clamping leaves a point unchanged only if it lies on the screen, rim included.
        if (pixel == Vector2.Clamp(pixel, Vector2.Zero, visuals.ScreenSize))
            return false;
        Rect sheet = Object.Require<Rect>();
        Vector2 corner = sheet.ToLocal(Vector2.Zero);
        Vector2 end = sheet.ToLocal(visuals.ScreenSize);
        Vector2 goal = sheet.ToLocal(pixel);
        var inset = new Vector2(Inset);
        place = Vector2.Clamp(goal, Vector2.Min(corner, end) + inset, Vector2.Max(corner, end) - inset);
        // Taken while goal and place are both in the sheet's own coordinates; the next step
        // measures place from the centre, and the angle would be wrong after it. A goal straight
        // along +X gives 0.
        turn = MathF.Atan2(goal.Y - place.Y, goal.X - place.X);
        place -= sheet.Centre;
        return true;
    }
}
