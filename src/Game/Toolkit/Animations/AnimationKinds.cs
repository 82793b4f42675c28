namespace Game.Toolkit.Animations;

/// <summary>The clock that moves an animation. Whatever must move while the game is paused takes the real one.</summary>
public enum UpdateMethod
{
    Update = 0,
    LateUpdate = 1,
    FixedUpdate = 2,
    RealtimeUpdate = 3,
}

/// <summary>What positions and rotations are measured in; scales are always local.</summary>
public enum AnimateSpaceType
{
    Local = 0,
    World = 1,
}

/// <summary>Whether the curves are the values themselves or what is added to those found at the start.</summary>
public enum AnimateType
{
    Override = 0,
    Relative = 1,
}

public enum ScaleOpMode
{
    Plus = 0,
    Multiply = 1,
}
