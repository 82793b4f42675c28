using System.Numerics;
using Engine.Interface;
using Game.Battle.Cameras;

namespace Game.Modes.Floors.Levels;

/// <summary>
/// While a room is fought in, lets the camera look at the room more than at the hero. Else half of the picture is darkness
/// as soon as he stands by a wall, and who comes for him isn't in it.
/// </summary>
internal sealed class RoomFraming(LevelContext context)
{
    // Shares of the way from the hero to the room's middle. A tall window sees so little to the sides that he must stay near.
    private const float AsideWhenWide = 0.75f;
    private const float AsideWhenTall = 0.25f;
    private const float InDepth = 0.6f;

    /// <summary>Of what is left, in each tick.</summary>
    private const float Speed = 0.05f;

    public void Tick()
    {
        if (LookPoint.Instance is { Cache_follow: { } hero } look)
            look.Offset = Vector3.Lerp(look.Offset, context.IsFighting ? ToMiddle(hero.Position) : Vector3.Zero, Speed);
    }

    private Vector3 ToMiddle(Vector3 hero)
    {
        Vector2 middle = context.LevelInstance.Plan.Map.MiddleOf(context.CurrentActiveRoomIndex);
        float aside = Stage.Of(context.Scene.Loop).IsWide ? AsideWhenWide : AsideWhenTall;
        return new Vector3((middle.X - hero.X) * aside, 0, (middle.Y - hero.Z) * InDepth);
    }
}
