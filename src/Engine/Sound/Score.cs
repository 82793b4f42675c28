namespace Engine.Sound;

/// <summary>
/// Music written as text onto a looping sketch. Bars stand between '|', and the characters of a bar share it evenly:
/// 8 are eighths, 12 triplets. 1 to 7 are the steps of the scale, a to g the same an octave up, '-' holds, '.' rests.
/// </summary>
/// <param name="root">The keyboard number of step 1.</param>
/// <param name="scale">The seven steps in half tones above the root.</param>
/// <param name="swing">How late every second eighth comes, as a share of an eighth.</param>
public sealed class Score(int bars, float beatsPerMinute, int root, int[] scale, float swing = 0)
{
    public static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];
    public static readonly int[] Dorian = [0, 2, 3, 5, 7, 9, 10];
    public static readonly int[] HarmonicMinor = [0, 2, 3, 5, 7, 8, 11];

    private readonly float _bar = 4 * 60 / beatsPerMinute;
    private int _first;
    private int _end = bars;

    public delegate void Note(float start, float hertz, float length);

    public delegate void Beat(float start, float accent);

    public SoundSketch Sound { get; } = new(bars * 4 * 60 / beatsPerMinute, loops: true);

    /// <summary>What is played from now on fills only these bars, counted from 0.</summary>
    public void Section(int first, int count) => (_first, _end) = (first, first + count);

    /// <summary>Plays a line of notes, starting over when it is shorter than the section.</summary>
    public void Line(string text, Note play, int octave = 0)
    {
        string[] written = Bars(text);
        for (int bar = _first; bar < _end; bar++)
        {
            string notes = written[(bar - _first) % written.Length];
            for (int i = 0; i < notes.Length; i++)
            {
                if (StepOf(notes[i]) is not int step)
                    continue;
                int held = 1;
                while (i + held < notes.Length && notes[i + held] == '-')
                    held++;
                play(Time(bar, i, notes.Length), Pitch(step, octave), held * _bar / notes.Length);
            }
        }
    }

    /// <summary>Plays three-note chords in a rhythm. There is one root step a bar; x is soft, X loud.</summary>
    public void Chords(string roots, string rhythm, Action<float, float, float, int> play, int octave = 0)
    {
        Rhythm(
            rhythm,
            (start, accent) =>
            {
                int step = StepOf(roots[((int)(start / _bar + 0.01f) - _first) % roots.Length]) ?? 0;
                for (int tone = 0; tone < 3; tone++)
                    play(start, Pitch(step + 2 * tone, octave), accent, tone);
            }
        );
    }

    /// <summary>Beats a rhythm, starting over when it is shorter than the section; x is soft, X loud.</summary>
    public void Rhythm(string text, Beat play)
    {
        string[] written = Bars(text);
        for (int bar = _first; bar < _end; bar++)
        {
            string beats = written[(bar - _first) % written.Length];
            for (int i = 0; i < beats.Length; i++)
            {
                if (beats[i] is 'x' or 'X')
                    play(Time(bar, i, beats.Length), beats[i] == 'X' ? 1 : 0.55f);
            }
        }
    }

    private float Time(int bar, int index, int count)
    {
        float late = count == 8 && index % 2 == 1 ? swing : 0;
        return (bar + (index + late) / count) * _bar;
    }

    private float Pitch(int step, int octave) => Instruments.Key(root + scale[step % 7] + 12 * (step / 7 + octave));

    private static int? StepOf(char note) =>
        note switch
        {
            >= '1' and <= '7' => note - '1',
            >= 'a' and <= 'g' => note - 'a' + 7,
            '-' or '.' => null,
            _ => throw new FormatException($"'{note}' is no note."),
        };

    private static string[] Bars(string text) =>
        text.Replace(" ", "", StringComparison.Ordinal).Split('|', StringSplitOptions.RemoveEmptyEntries);
}
