using System.Numerics;
using Engine.Input;
using Engine.Scenes;

namespace Game.Battle.Players;

/// <summary>Where the player steers the hero: by keys, a gamepad or by dragging the pointer.</summary>
public sealed class Joystick(GameLoop loop)
{
    private const float IdleLengthSquared = 1e-10f;

    private readonly InputState _input = loop.GetOrCreate<InputState>();

    /// <summary>While false the hero is left alone.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>On the ground as the camera sees it: X to the right, Y towards the viewer, as x and z are in the world.</summary>
    public Vector2 Direction => IsActive ? _input.Move with { Y = -_input.Move.Y } : Vector2.Zero;

    public bool IsIdle => Direction.LengthSquared() < IdleLengthSquared;
}
