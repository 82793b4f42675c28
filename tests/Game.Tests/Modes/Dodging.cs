/*
 * Chooses a direction for a bot's hero. Each choice first gathers the dangers in sight into flat
 * lists, then scores standing still and a ring of directions against them, at a few moments ahead,
 * and returns the best. Scores are penalties, so higher means less danger. The lists are filled
 * anew at each look, but the last places of shots are kept between looks, because a shot's speed
 * comes from the way it made since the one before. Callers therefore have to ask at the fixed
 * interval.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Effects;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Shots;
using Game.Battle.Units;

namespace Game.Tests.Modes;

/// <summary>Weighs where to run by what a player sees: growing rings, lines on the ground, shots on their way, and the crowd.</summary>
/// <param name="rival">In a duel, the only enemy there is.</param>
internal sealed class Dodging(World world, FloorWays ways, bool mayLeaveRoom, Entity? rival = null)
{
    private const int Directions = 16;
    /// <summary>
    /// In units a second: the three looks ahead lie 4.8, 10.8 and 19.2 units away.
    /// </summary>
    private const float Speed = 24;

    /// <summary>Smaller rings are no danger, larger ones can't be left.</summary>
    private const float SmallestRing = 3.5f;
    private const float LargestRing = 30;

    /// <summary>From which a hero's body is hit, beyond the middle of a danger.</summary>
    private const float Body = 4.5f;
    private const float TooNear = 11;
    private const float TooFar = 20;
    /// <summary>
    /// Shots' speeds are divided by this, so Choose has to be called just as often, or they come
    /// out wrong.
    /// </summary>
    private const float SecondsBetweenLooks = 0.2f;

    /// <summary>How many seconds ahead it looks.</summary>
    private static readonly float[] s_soon = [0.2f, 0.45f, 0.8f];

    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<AnimScale> _growths = world.Pool<AnimScale>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<RefreshLineRendererState> _spans = world.Pool<RefreshLineRendererState>();
    private readonly Filter _units = world.Filter<UnitMarker>().With<TRS>().Without<DestroyTag>().Build();
    private readonly Filter _grown = world.Filter<AnimScale>().With<TRS>().With<Lifetime>().Without<DestroyTag>().Build();
    private readonly Filter _drawn = world.Filter<RefreshLineRendererState>().With<TRS>().Without<DestroyTag>().Build();
    private readonly Filter _flying = world.Filter<ProjectileMarker>().With<TRS>().With<Owner>().Without<DestroyTag>().Build();

    private readonly List<(Vector2 Middle, float Radius)> _rings = [];
    private readonly List<(Vector2 From, Vector2 To, float Reach)> _lines = [];
    private readonly List<(Vector2 Place, Vector2 Speed)> _shots = [];
    private readonly List<Vector2> _enemies = [];
    /// <summary>
    /// By entity number, for the next look. A shot seen for the first time has no speed yet and
    /// counts as a danger from the second look on.
    /// </summary>
    private readonly Dictionary<int, Vector2> _shotsBefore = [];

    /// <param name="way">Where the hero runs now: without need he doesn't turn.</param>
    public Vector2 Choose(Vector2 here, Vector2 way)
    {
        Look();
        Vector2 best = default;
        // Standing still starts 0.3 behind, so between equals he runs.
        float most = ScoreOf(here, default) - 0.3f;
        for (int i = 0; i < Directions; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / Directions);
            var direction = new Vector2(cosine, sine);
            // If way has length 1, keeping on earns 0.4 and turning round costs 0.4, enough to
            // settle small differences but not to run into a ring.
            float score = ScoreOf(here, direction) + Vector2.Dot(direction, way) * 0.4f;
            if (score > most)
                (best, most) = (direction, score);
        }
        return best;
    }

    private void Look()
    {
        _rings.Clear();
        foreach (int ring in _grown)
            if (IsHostile(ring) && _growths.Get(ring).to.X is > SmallestRing and < LargestRing and var radius)
                _rings.Add((PlaceOf(ring), radius + Body));
        _lines.Clear();
        foreach (int line in _drawn)
        {
            if (!IsHostile(line))
                continue;
            (TRS place, LineEffectSettings drawn) = (_places.Get(line), _spans.Get(line).settings);
            _lines.Add((Flat(place.pos), Flat(drawn.GetToPos(place.pos, place.rot, 1)), drawn.width / 2 + 3));
        }
        _enemies.Clear();
        foreach (int unit in _units)
            _enemies.Add(PlaceOf(unit));
        // The rival is added by hand beside the units, and left out once his entity is gone.
        if (rival is { } packed && world.TryUnpack(packed, out int hero))
            _enemies.Add(PlaceOf(hero));
        _shots.Clear();
        foreach (int shot in _flying)
        {
            Entity shooter = _owners.Get(shot).value;
            // Keeps shots of the rival and of living units, and so drops the hero's own. Without a
            // rival the first comparison is true for any shooter, and the marker decides.
            if (shooter != rival && !(world.TryUnpack(shooter, out int owner) && world.Pool<UnitMarker>().Has(owner)))
                continue;
            Vector2 place = PlaceOf(shot);
            // One that is farther away is another, under the number of an old one.
            if (_shotsBefore.TryGetValue(shot, out Vector2 before) && Vector2.Distance(before, place) < 12)
                _shots.Add((place, (place - before) / SecondsBetweenLooks));
            _shotsBefore[shot] = place;
        }
    }

    /// <summary>In a duel half of what lies about is one's own.</summary>
    private bool IsHostile(int danger) => rival is null || !_owners.Has(danger) || _owners.Get(danger).value == rival;

    private float ScoreOf(Vector2 here, Vector2 direction)
    {
        float score = 0;
        foreach (float time in s_soon)
        {
            Vector2 place = here + direction * Speed * time;
            // Closed ground is barred, and so is leaving the room, unless that is allowed or he is
            // outside already; otherwise he could find no way back in.
            if (!ways.IsOpen(place) || !(mayLeaveRoom || ways.IsRoom(place) || !ways.IsRoom(here)))
            {
                score -= 6;
                // What else threatens there doesn't matter, as he can't get there. A direction
                // barred at all three moments scores -18.
                continue;
            }
            // The deeper inside, the worse: 1 within the edge costs 5, 10 within costs 14. So even
            // from the middle of a ring the way out scores better.
            foreach ((Vector2 middle, float radius) in _rings)
                if (Vector2.Distance(place, middle) is var distance && distance < radius)
                    score -= 4 + radius - distance;
            // Compares both at the same moment, so he may cross a shot's path before or behind it.
            foreach ((Vector2 shot, Vector2 speed) in _shots)
                if (Vector2.Distance(place, shot + speed * time) < Body)
                    score -= 3.5f;
            foreach ((Vector2 from, Vector2 to, float reach) in _lines)
                if (DistanceToLine(place, from, to) < reach)
                    score -= 4;
            float nearest = float.MaxValue;
            foreach (Vector2 enemy in _enemies)
            {
                float distance = Vector2.Distance(place, enemy);
                nearest = MathF.Min(nearest, distance);
                // Adds up over the crowd: an enemy at 5 costs (11 - 5) * 0.35 = 2.1, and three of
                // them three times that.
                score -= MathF.Max(TooNear - distance, 0) * 0.35f;
            }
            // From too far away he hits nobody.
            if (_enemies.Count > 0)
                score -= MathF.Max(nearest - TooFar, 0) * 0.12f;
            // Corners are traps.
            score -= ways.CountWallsAround(place) * 0.12f;
        }
        return score;
    }

    private static float DistanceToLine(Vector2 place, Vector2 from, Vector2 to)
    {
        Vector2 way = to - from;
        // Held between 0 and 1, so that beyond an end the end itself counts: from (0, 0) to (10,
        // 0), the place (13, 4) is 5 away. The lower bound keeps a line without length from
        // dividing by zero.
        float share = Math.Clamp(Vector2.Dot(place - from, way) / MathF.Max(way.LengthSquared(), 0.01f), 0, 1);
        return Vector2.Distance(place, from + way * share);
    }

    private Vector2 PlaceOf(int entity) => Flat(_places.Get(entity).pos);

    /// <summary>
    /// Drops the height, so the Y of the flat places here is the world's Z.
    /// </summary>
    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
