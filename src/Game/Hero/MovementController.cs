/*
 * Moves its own Transform by the stick at every fixed step and tells the PlayerHero whether he
 * walks or stands. Init must supply speed, stick and hero first; until then steps do nothing. The
 * first walk past a short delay raises the level start, and a win makes it ignore the stick.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Players;
using Game.Hero.Events;
using Toolkit.Utils;

namespace Game.Hero;

/// <summary>Walks a hero about by the stick in a scene without a battle, such as one that only shows him.</summary>
public sealed class MovementController : Component
{
    private const float SecondsToStart = 0.5f;

    private float _moveSpeed;
    private float _age;
    private bool _isStop;
    private bool _isFirstMove;
    private bool _ignoreJoystick;

    public PlayerHero? PlayerHero { get; private set; }
    public Joystick? Joystick { get; private set; }
    public bool IsMove { get; private set; }

    /// <summary>Units a second.</summary>
    public Vector3 Velocity { get; private set; }

    public Vector2 CurrentMoveDirectionXZ => IsMove && Joystick is { } stick ? stick.Direction : Vector2.Zero;

    public void Init(float speed, Joystick joystick, PlayerHero hero) =>
        (_moveSpeed, Joystick, PlayerHero) = (speed, joystick, hero);

    /// <summary>
    /// Raises compound: from speed 10, two calls with 10 give 11 and then 12.1.
    /// </summary>
    public void AddSpeedPercent(float percent) => _moveSpeed += _moveSpeed / 100 * percent;

    public void StopMove(bool res) => _isStop = res;

    public void Handler_onPlayerUpdrade(bool ignoreJoystick) => _ignoreJoystick = ignoreJoystick;

    protected override void WhenEnabled() => UIEventServices.OnLevelWin += Stand;

    protected override void WhenDisabled() => UIEventServices.OnLevelWin -= Stand;

    protected override void EveryStep()
    {
        if (Joystick is not { } stick || PlayerHero is not { } hero)
            return;
        // Standing steps count too, so a stick pushed at 0.2 seconds and held raises the start
        // once the age exceeds 0.5.
        _age += Clock.FixedDelta;
        // Any block counts as a centred stick, so the hero still gets OnEndMove below.
        Vector2 way = _isStop || _ignoreJoystick || !hero.IsGameRunned() ? Vector2.Zero : stick.Direction;
        Velocity = way.ToVector3XZ() * _moveSpeed;
        Transform.Position += Velocity * Clock.FixedDelta;
        IsMove = way != Vector2.Zero;
        if (!IsMove)
        {
            hero.OnEndMove();
            return;
        }
        if (!_isFirstMove && _age > SecondsToStart)
        {
            _isFirstMove = true;
            UIEventServices.CallOnStartLevel();
        }
        // Reached only while moving, so a standing hero keeps his last facing.
        Transform.Rotation = Facing.Towards(Velocity);
        hero.OnStartMove();
    }

    /// <summary>The winner doesn't run on.</summary>
    private void Stand(PlayerHero winner) => _ignoreJoystick = true;
}
