using System.Runtime.InteropServices;
using Engine.Diagnostics;

namespace Game.Kinds;

/// <summary>Sums with modifiers: signed shares of which 0 changes nothing, 1 doubles and -1 halves.</summary>
public static class MathUtils
{
    public static float ApplyPosOrNegModifier(float dmg, float modifier) =>
        modifier < 0 ? dmg / (1 - modifier) : dmg * (1 + modifier);

    /// <summary>What a modifier becomes when all that it changes is multiplied; one of 0 becomes the multiplier itself.</summary>
    public static float AdjustModifierForMultiplier(float modifier, float multiplier)
    {
        if (modifier < 0 && multiplier > 0)
            Log.Error("Not implemented for negative modifiers");
        return modifier == 0 ? multiplier
            : modifier < 0 || multiplier <= 0 ? modifier
            : (modifier + 1) * multiplier - 1;
    }

    /// <summary>A cap of 0 is none.</summary>
    public static float MultiplyModifier(float modifier, float multiplier, float cap)
    {
        float result = modifier * multiplier;
        return cap > 0 && result > cap ? cap : result;
    }

    /// <summary>Float by float; what is 0 takes the global value itself.</summary>
    public static T ApplyGlobalMult<T>(T value, T globalMult)
        where T : unmanaged
    {
        Span<float> values = MemoryMarshal.Cast<T, float>(MemoryMarshal.CreateSpan(ref value, 1));
        Span<float> mults = MemoryMarshal.Cast<T, float>(MemoryMarshal.CreateSpan(ref globalMult, 1));
        for (int i = 0; i < values.Length; i++)
            values[i] = (values[i], mults[i]) switch
            {
                (0, var mult) => mult,
                (> 0 and var from, var mult) => from * (1 + mult),
                var (from, mult) when -from <= MathF.Abs(mult) => 0,
                (var from, >= 1 and var mult) => from / (1 + mult),
                (var from, < 0) => from,
                var (from, mult) => from * (1 - mult),
            };
        return value;
    }
}
