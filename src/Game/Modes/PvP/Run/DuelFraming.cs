using System.Numerics;
using Game.Battle.Cameras;
using Game.Hero;

namespace Game.Modes.PvP.Run;

/// <summary>Lets the camera look between both heroes: whoever dodges has to see what comes.</summary>
internal sealed class DuelFraming(PlayerHero player, PlayerHero opponent)
{
    /// <summary>Of the way from the middle between both to that of the arena, which holds the picture still.</summary>
    private const float TowardsArena = 0.35f;

    /// <summary>The same in the upper half: both names hang over its wall, and who fights there is to be seen below them.</summary>
    private const float TowardsArenaFromAbove = 0.05f;

    /// <summary>From the player to the window's edge. A narrow window can't show both, and then it is he who must be in sight.</summary>
    private const float RoomForPlayer = 8;

    /// <summary>Of what is left, in each tick.</summary>
    private const float Speed = 0.05f;

    public void Tick()
    {
        if (LookPoint.Instance is { } look && !player.IsDestroyed && !opponent.IsDestroyed)
            look.Offset = Vector3.Lerp(look.Offset, WantedFor(look), Speed);
    }

    /// <summary>At once, before anybody sees the scene.</summary>
    public void Begin(LookPoint look) => look.Offset = WantedFor(look);

    private Vector3 WantedFor(LookPoint look)
    {
        Vector3 middle = (player.Position + opponent.Position) / 2;
        float depth = middle.Z * (1 - (middle.Z < 0 ? TowardsArenaFromAbove : TowardsArena));
        Vector3 wanted = new Vector3(middle.X * (1 - TowardsArena), player.Position.Y, depth) - player.Position;
        float most = MathF.Max(look.Breadth - RoomForPlayer, 0);
        return wanted with { X = Math.Clamp(wanted.X, -most, most) };
    }
}
