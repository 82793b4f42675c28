using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;

namespace Game.Battle.Rooms.Pieces;

/// <summary>
/// Sinks into the ground and comes up again. One with a <see cref="TriggerBall"/> shuts by itself behind the hero who has gone
/// through, and opens when he falls; the others do what their room says.
/// </summary>
public sealed class BossDoor : Component
{
    private bool _isItsOwnKeeper;

    public Transform DoorModel { get; set; } = null!;

    /// <summary>What nobody gets past while it is closed.</summary>
    public SceneObject? Obstacle { get; set; }
    public float LocalYStart { get; set; } = -7.25f;
    public float LocalYEnd { get; set; }
    public float OpenDuration { get; set; } = 0.25f;
    public float ClosedDuration { get; set; } = 0.35f;
    public Ease CloseCurve { get; set; } = Ease.Linear;
    public bool IsClosed { get; private set; }

    protected override void WhenCreated()
    {
        if (Object.Get<TriggerBall>() is not { } ball)
            return;
        _isItsOwnKeeper = true;
        ball.WhenHeroComes(Meet);
    }

    protected override void WhenEnabled()
    {
        if (_isItsOwnKeeper)
            Gloomhold.Services.OnPlayerDead += OpenDoor;
        Set(isClosed: false);
    }

    protected override void WhenDisabled() => Gloomhold.Services.OnPlayerDead -= OpenDoor;

    public void OpenDoor() => Move(isClosed: false).MoveLocalTo(At(LocalYStart), OpenDuration).With(Ease.Linear);

    public void CloseDoor() => Move(isClosed: true).MoveLocalTo(At(LocalYEnd), ClosedDuration).With(CloseCurve);

    /// <summary>Shows as much of itself as the height says, and stays open.</summary>
    public void Peek(float height) => Move(isClosed: false).MoveLocalTo(At(height), ClosedDuration).With(CloseCurve);

    /// <summary>At once.</summary>
    public void Set(bool isClosed) => Move(isClosed).LocalPosition = At(isClosed ? LocalYEnd : LocalYStart);

    private void Meet(PlayerHero hero)
    {
        if (!IsClosed)
            CloseDoor();
    }

    private Vector3 At(float height) => DoorModel.LocalPosition with { Y = height };

    private Transform Move(bool isClosed)
    {
        IsClosed = isClosed;
        Obstacle?.ActiveSelf = isClosed;
        Loop.Get<Tweens>().KillAll(DoorModel);
        return DoorModel;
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
