using System.Numerics;

namespace Engine.Motion;

/// <summary>A jitter that can be asked for at any moment and always answers the same.</summary>
public static class Shake
{
    /// <summary>
    /// Swings to and fro between whole numbers of <paramref name="time"/>, from rest at 0.
    /// The more <paramref name="chance"/> (0 to 1), the less the three sides agree.
    /// </summary>
    public static Vector3 At(float time, float chance, int seed)
    {
        int turn = (int)MathF.Floor(time);
        float share = time - turn;
        return Vector3.Lerp(Peak(turn, chance, seed), Peak(turn + 1, chance, seed), share * share * (3 - 2 * share));
    }

    /// <summary>The same number from 0 to 1 for the same place in the same run of chance.</summary>
    public static float Noise(int seed, int place)
    {
        uint mixed = (uint)seed * 0x9E3779B9u + (uint)place * 0x85EBCA6Bu;
        mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
        mixed = (mixed ^ mixed >> 12) * 0x297A2D39u;
        return (mixed ^ mixed >> 15) / (float)uint.MaxValue;
    }

    private static Vector3 Peak(int turn, float chance, int seed)
    {
        if (turn <= 0)
            return Vector3.Zero;
        float side = turn % 2 == 0 ? -1 : 1;
        return side
            * new Vector3(
                1 - 2 * chance * Noise(seed, turn * 3),
                1 - 2 * chance * Noise(seed, turn * 3 + 1),
                1 - 2 * chance * Noise(seed, turn * 3 + 2)
            );
    }
}
