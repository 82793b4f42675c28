using System.Numerics;
using Engine.Interface;
using Game.Battle.Cameras;
using Toolkit.Utils;

namespace Game.Modes.Floors.Levels;

/// <summary>
/// While a room is fought in, lets the camera look at the room more than at the hero. Else half of the picture is darkness
/// as soon as he stands by a wall, and who comes for him isn't in it. For a moment it may look at something else.
/// </summary>
internal sealed class RoomFraming(LevelContext context)
{
    // Shares of the way from the hero to the room's middle. A tall window sees so little to the sides that he must stay near.
    private const float AsideWhenWide = 0.75f;
    private const float AsideWhenTall = 0.25f;
    private const float InDepth = 0.6f;

    /// <summary>In a deep room: with more of it who stands by the near wall is cut off, and the ring below him as well.</summary>
    private const float MostBeyondHim = 13;

    /// <summary>With more of it who stands by the far wall is behind the health of a boss.</summary>
    private const float MostBeforeHim = 11;

    /// <summary>Who is on his way looks where it leads, and stands clear of the floor's name.</summary>
    public static readonly Vector3 Ahead = new(0, 0, -9);

    /// <summary>Of the way to what is looked at for a moment.</summary>
    private const float Glance = 0.5f;

    /// <summary>Of what is left, in each tick.</summary>
    private const float Speed = 0.05f;

    private Vector3 _place;
    private float _timeLeft;

    /// <summary>Where a boss is. He leaps far, and half of him below the window's edge is no sight.</summary>
    public Vector3? Boss { get; set; }

    public void LookAt(Vector3 place, float seconds) => (_place, _timeLeft) = (place, seconds);

    public void Tick()
    {
        if (LookPoint.Instance is not { Cache_follow: { } hero } look)
            return;
        _timeLeft -= context.TimeService.deltaTime;
        Vector3 goal =
            _timeLeft > 0 ? KeepInSight((_place - hero.Position) * Glance)
            : context.IsFighting ? ToMiddle(hero.Position)
            : Ahead;
        look.Offset = Vector3.Lerp(look.Offset, goal with { Y = 0 }, Speed);
    }

    private Vector3 ToMiddle(Vector3 hero)
    {
        Vector2 middle = context.LevelInstance.Plan.Map.MiddleOf(context.CurrentActiveRoomIndex);
        if (Boss is { } boss)
            middle = (middle + boss.ToVector2XZ()) / 2;
        float aside = Stage.Of(context.Scene.Loop).IsWide ? AsideWhenWide : AsideWhenTall;
        return KeepInSight(new Vector3((middle.X - hero.X) * aside, 0, (middle.Y - hero.Z) * InDepth));
    }

    /// <summary>Whatever there is to see, the player must never lose himself.</summary>
    private static Vector3 KeepInSight(Vector3 offset) => offset with { Z = Math.Clamp(offset.Z, -MostBeyondHim, MostBeforeHim) };
}
