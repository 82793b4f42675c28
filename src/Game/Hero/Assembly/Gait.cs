using Engine.Motion;

namespace Game.Hero.Assembly;

/// <summary>How a body gets about, which its legs decide.</summary>
public enum Gait
{
    Walk,
    Roll,
    Hover,
    Scuttle,
    Slither,
}

public static class Gaits
{
    public static BodyKind ToBody(this Gait gait) =>
        gait switch
        {
            Gait.Roll => Bodies.Treaded,
            Gait.Hover => Bodies.Floating,
            Gait.Scuttle => Bodies.ManyLegged,
            Gait.Slither => Bodies.Slithering,
            _ => Bodies.Walker,
        };
}
