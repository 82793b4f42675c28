/*
 * Plays the effects one at a time through a real mixer and prints a row of measurements for each.
 * Print draws a fixed stretch of sound after each Play and empties the recording with Take, so
 * that every row starts from its own samples. SharesOf sorts the power of that stretch into
 * frequency bands, using the Fourier transform in Transform.
 */
using System.Globalization;
using System.Numerics;
using Engine.Sound;
using Game.Looks.Sounds;

namespace Listening;

/// <summary>Each short sound as it comes out of the mix: how loud, how long, and where in the spectrum it lies.</summary>
internal static class EffectTable
{
    private const float Longest = 3.5f;
    private const double Audible = 0.002;

    private static readonly int[] s_edges = [200, 900, 3000, 20000];

    public static async Task Print()
    {
        var mixer = new SoundMixer();
        var file = new WaveFile();
        mixer.Start(file);
        var sounds = new GameSounds(mixer);
        await sounds.Prepare();
        Console.WriteLine("                  LUFS  seconds  <200  <900 <3000 above, % of its power");
        foreach (Effect effect in Enum.GetValues<Effect>())
        {
            sounds.Play(effect);
            file.Hear(Longest);
            float[] heard = file.Take();
            // An index into left and right in turn, so half of it is the frame: 88,200 at 44,100
            // frames a second is 1.00 seconds.
            int last = Array.FindLastIndex(heard, sample => MathF.Abs(sample) > Audible);
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{effect, -14} {Loudness.Loudest(heard), 7:F1} {last / 2f / SoundClip.Rate, 8:F2}  {string.Join(' ', SharesOf(heard).Select(share => $"{share, 5:F0}"))}"
                )
            );
        }
    }

    /// <summary>In percent, between each edge and the one before it.</summary>
    private static double[] SharesOf(float[] samples)
    {
        // Transform halves its input down to single values, so the length must be a power of two.
        // Shorter sounds leave zeros at the end.
        var sound = new Complex[1 << 18];
        for (int i = 0; i < Math.Min(samples.Length / 2, sound.Length); i++)
            sound[i] = samples[2 * i] + samples[2 * i + 1];
        Complex[] spectrum = Transform(sound);
        var power = new double[s_edges.Length];
        // Bin 0 is only the constant offset, and the upper half mirrors the lower for real input.
        // Bin 6000 at 44,100 frames a second is about 1009 Hz and falls into band 2; from 20,000
        // Hz up nothing is counted.
        for (int i = 1; i < spectrum.Length / 2; i++)
            if (Array.FindIndex(s_edges, edge => i * (double)SoundClip.Rate / spectrum.Length < edge) is >= 0 and var band)
                power[band] += spectrum[i].Magnitude * spectrum[i].Magnitude;
        double all = power.Sum();
        return [.. power.Select(part => 100 * part / Math.Max(all, 1e-12))];
    }

    private static Complex[] Transform(Complex[] sound)
    {
        if (sound.Length == 1)
            return sound;
        Complex[] even = Transform([.. sound.Where((_, i) => i % 2 == 0)]);
        Complex[] odd = Transform([.. sound.Where((_, i) => i % 2 == 1)]);
        var all = new Complex[sound.Length];
        for (int i = 0; i < even.Length; i++)
        {
            // One product serves two bins: half a length further on, the turn has the opposite
            // sign.
            Complex turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.Tau * i / sound.Length);
            (all[i], all[i + even.Length]) = (even[i] + turned, even[i] - turned);
        }
        return all;
    }
}
