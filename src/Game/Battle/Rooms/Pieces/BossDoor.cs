using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;

namespace Game.Battle.Rooms.Pieces;

/// <summary>Falls shut behind the hero, once he has gone through.</summary>
public sealed class BossDoor : Component
{
    private const float OpenTime = 0.25f;

    public Transform DoorModel { get; set; } = null!;

    /// <summary>What nobody gets past while it is closed.</summary>
    public SceneObject? Obstacle { get; set; }
    public float LocalYStart { get; set; } = -7.25f;
    public float LocalYEnd { get; set; }
    public float ClosedDuration { get; set; } = 0.35f;
    public bool IsClosed { get; private set; }

    protected override void WhenCreated() => Object.Require<TriggerBall>().Entered += Meet;

    protected override void WhenEnabled()
    {
        UIEventServices.OnPlayerDead += OpenDoor;
        OpenDoor();
    }

    protected override void WhenDisabled() => UIEventServices.OnPlayerDead -= OpenDoor;

    public void OpenDoor() => Move(isClosed: false, LocalYStart, OpenTime);

    public void CloseDoor() => Move(isClosed: true, LocalYEnd, ClosedDuration);

    private void Meet(SceneObject other)
    {
        if (!IsClosed && other.Get<PlayerHero>() is not null)
            CloseDoor();
    }

    private void Move(bool isClosed, float height, float seconds)
    {
        IsClosed = isClosed;
        Obstacle?.ActiveSelf = isClosed;
        Loop.Get<Tweens>().KillAll(DoorModel);
        DoorModel.MoveLocalTo(DoorModel.LocalPosition with { Y = height }, seconds).With(Ease.Linear);
    }
}

/// <summary>Knows whether the hero has come by. Then nobody needs to be shown the way any more.</summary>
public sealed class DoorChecker : AActivatedObject
{
    public bool PlayerCatch => playerCatch;

    protected override void SetPlayer(PlayerHero hero)
    {
        base.SetPlayer(hero);
        isActivated = true;
        UIEventServices.CallOnHideCompas();
    }
}
