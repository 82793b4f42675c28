/*
 * Seats a row of creatures along the wall at negative Z and part of the way down both side walls,
 * and keeps them hopping. WhenCreated walks along the walls and calls Seat for each place, which
 * builds the child object and notes its transform, place and mood in _seated; EveryFrame then
 * moves those bodies. HalfSize has to be set before WhenCreated runs, since the places are worked
 * out only there.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Game.Modes.PvP.Arena;

/// <summary>Whoever else lives down here watches from the tops of the walls, and can't sit still.</summary>
public sealed class Spectators : Component
{
    private const float Size = 3.4f;
    private const float Spacing = 9;
    private const float WallTop = 8.2f;
    private const float Hop = 1.3f;

    private static readonly string[] s_crowd = ["mushroom", "jelly", "bat", "biter", "bloater", "spitter", "ram"];

    private readonly List<(Transform Body, Vector3 Seat, float Mood)> _seated = [];

    /// <summary>From the middle to the walls.</summary>
    public Vector2 HalfSize { get; set; }

    /// <summary>To have at hand before the arena is shown.</summary>
    public static IEnumerable<ModelKey> Models => s_crowd.Select(KeyOf);

    protected override void WhenCreated()
    {
        for (float x = -HalfSize.X + Spacing; x < HalfSize.X; x += Spacing)
            Seat(new Vector3(x, WallTop, -HalfSize.Y), 0);
        for (float z = -HalfSize.Y + Spacing; z < HalfSize.Y / 2; z += Spacing)
        {
            Seat(new Vector3(-HalfSize.X, WallTop, z), 90);
            Seat(new Vector3(HalfSize.X, WallTop, z), -90);
        }
    }

    protected override void EveryFrame()
    {
        float now = (float)Clock.Now;
        // The height comes from the seat and the clock, not from the last position, so it can't
        // drift, and Abs keeps a body from sinking below its seat.
        foreach ((Transform body, Vector3 seat, float mood) in _seated)
            body.LocalPosition = seat with { Y = seat.Y + MathF.Abs(MathF.Sin(now * (2 + mood) + mood * 9)) * Hop * mood };
    }

    private void Seat(Vector3 place, float turn)
    {
        // The same crowd each time, but no pattern.
        int number = _seated.Count * 5 + _seated.Count / 4;
        SceneObject fan = Object.AddChild("Spectator");
        fan.Transform.SetLocal(
            place,
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn)),
            new Vector3(Size)
        );
        fan.Add<Furnishing>(body => body.Model = KeyOf(s_crowd[number % s_crowd.Length]));
        // For the second fan, number is 5: a spitter with a mood of 0.35 + 5 * 0.065 = 0.675.
        // Moods stay between 0.35 and 0.935.
        _seated.Add((fan.Transform, place, 0.35f + number * 7 % 10 * 0.065f));
    }

    private static ModelKey KeyOf(string model) => new(model, 0, 0.4f);
}
