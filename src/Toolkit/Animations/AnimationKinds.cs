namespace Toolkit.Animations;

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
