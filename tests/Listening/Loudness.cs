using Engine.Sound;

namespace Listening;

/// <summary>How loud a recording is to an ear: LUFS by ITU-R BS.1770, silence left out, and its highest peak.</summary>
internal static class Loudness
{
    private const int Step = SoundClip.Rate / 10;
    private const int StepsInBlock = 4;
    private const double Silence = -70;

    /// <summary>What a head does to sound: more treble, then less bass. For 44,100 frames a second.</summary>
    private static readonly double[][] s_filters =
    [
        [1.5308412300, -2.6509799951, 1.1690790799, -1.6636551132, 0.7125954280],
        [1, -2, 1, -1.9891696736, 0.9891990357],
    ];

    /// <param name="samples">Left and right in turn, 1 at full scale.</param>
    public static (double Lufs, double Peak) Measure(ReadOnlySpan<float> samples)
    {
        double peak = 1e-9;
        foreach (float sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));
        double[] audible = [.. BlocksOf(samples).Where(power => Lufs(power) > Silence)];
        if (audible.Length == 0)
            return (Silence, 20 * Math.Log10(peak));
        double floor = Lufs(audible.Average()) - 10;
        return (Lufs(audible.Where(power => Lufs(power) > floor).Average()), 20 * Math.Log10(peak));
    }

    /// <summary>Of the loudest moment, by which short sounds are compared.</summary>
    public static double Loudest(ReadOnlySpan<float> samples) => Lufs(BlocksOf(samples).Max());

    private static double[] BlocksOf(ReadOnlySpan<float> samples)
    {
        double[] steps = new double[samples.Length / 2 / Step];
        for (int side = 0; side < 2; side++)
        {
            double[] heard = new double[samples.Length / 2];
            for (int i = 0; i < heard.Length; i++)
                heard[i] = samples[2 * i + side];
            foreach (double[] filter in s_filters)
                Apply(filter, heard);
            for (int i = 0; i < steps.Length * Step; i++)
                steps[i / Step] += heard[i] * heard[i] / Step;
        }
        return
        [
            .. Enumerable
                .Range(0, Math.Max(steps.Length - StepsInBlock + 1, 0))
                .Select(i => steps.AsSpan(i, StepsInBlock).ToArray().Average()),
        ];
    }

    private static double Lufs(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    private static void Apply(double[] f, double[] sound)
    {
        (double x1, double x2, double y1, double y2) = (0, 0, 0, 0);
        for (int i = 0; i < sound.Length; i++)
        {
            double x = sound[i];
            double y = f[0] * x + f[1] * x1 + f[2] * x2 - f[3] * y1 - f[4] * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            sound[i] = y;
        }
    }
}
