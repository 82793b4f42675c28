/*
 * Places twelve beads on a circle as wide as its own rect when it is created, and then lights as
 * many of them as the share of time passed to Show.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Menu.Tapping;

/// <summary>Beads round a button, which go out one after the other as its time runs down.</summary>
public sealed class TimeRing : Component
{
    private const int Count = 12;
    private const float Bead = 17;

    private readonly List<SceneObject> _beads = [];

    /// <param name="left">From 1 to 0.</param>
    public void Show(float left)
    {
        // A share of 0.5 lights 6 beads and 0.51 lights 7, so a bead stays until its twelfth has
        // fully run out; at 0 all are dark.
        for (int i = 0; i < _beads.Count; i++)
            _beads[i].ActiveSelf = i < left * Count;
    }

    protected override void WhenCreated()
    {
        float radius = Object.Require<Rect>().Size.X / 2;
        // Counting the angle backwards puts bead 0 at the top and bead 11 just right of it. The
        // highest go out first, so the gap grows clockwise.
        for (int i = 0; i < Count; i++)
        {
            (float sin, float cos) = MathF.SinCos((Count - i) * MathF.Tau / Count);
            Vector2 place = new Vector2(sin, cos) * radius;
            Rect bead = Object.AddPanel(
                "Bead",
                Style.Badge with
                {
                    Radius = Bead / 2,
                    Border = 3,
                    Lip = 0,
                    Shadow = 0,
                },
                Bead,
                Bead
            );
            bead.At(place.X, place.Y).Object.Require<Panel>().MeetsPointer = false;
            bead.Object.ActiveSelf = false;
            _beads.Add(bead.Object);
        }
    }
}
