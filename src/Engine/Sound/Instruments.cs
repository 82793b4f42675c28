namespace Engine.Sound;

/// <summary>What can be played on a <see cref="SoundSketch"/>. Starts and lengths are in seconds, pitches in hertz, pan is -1 to 1.</summary>
public static class Instruments
{
    /// <summary>The pitch of a key by its number on the keyboard: 60 is the middle C, 69 the A of 440 hertz.</summary>
    public static float Key(int number) => 440 * MathF.Pow(2, (number - 69) / 12f);

    /// <summary>A tone that slides from one pitch to another: drops, pops, drums. <paramref name="drive"/> roughens it.</summary>
    public static void Glide(
        this SoundSketch sound,
        float start,
        float length,
        float volume,
        (float From, float To) pitch,
        float slide,
        float decay,
        float drive = 1,
        float pan = 0
    ) =>
        sound.Add(
            start,
            length,
            volume,
            pan,
            t =>
            {
                // The turns so far are the integral of the pitch, so the slide has no steps.
                float turns = pitch.To * t + (pitch.From - pitch.To) * slide * (1 - MathF.Exp(-t / slide));
                return MathF.Tanh(drive * Sine(turns)) * MathF.Exp(-t / decay);
            }
        );

    /// <summary>A tone that wobbles, like a rubber band or a gulp.</summary>
    public static void Wobble(
        this SoundSketch sound,
        float start,
        float length,
        float volume,
        (float From, float To) pitch,
        float wobbles,
        float depth,
        float pan = 0
    )
    {
        float turns = 0;
        sound.Add(
            start,
            length,
            volume,
            pan,
            t =>
            {
                float done = t / length;
                float hertz = (pitch.From + (pitch.To - pitch.From) * done) * (1 + depth * Sine(wobbles * t));
                turns += hertz / SoundClip.Rate;
                return (Sine(turns) + 0.3f * Sine(2 * turns) + 0.12f * Sine(3 * turns)) * MathF.Sin(MathF.PI * MathF.Sqrt(done));
            }
        );
    }

    public static void Bell(this SoundSketch sound, float start, float hertz, float volume, float decay = 0.35f, float pan = 0) =>
        sound.Add(
            start,
            decay * 5,
            volume * 0.7f,
            pan,
            t =>
            {
                float strike = 0.25f * MathF.Exp(-t / 0.06f) * Sine(hertz * 3.01f * t);
                float octave = 0.35f * Sine(hertz * 2 * t) * MathF.Exp(-t / (decay * 0.4f));
                float clink = 0.12f * Sine(hertz * 5.4f * t) * MathF.Exp(-t / 0.03f);
                return (Sine(hertz * t + strike) + octave + clink) * MathF.Exp(-t / decay);
            }
        );

    public static void Marimba(this SoundSketch sound, float start, float hertz, float volume, float pan = 0) =>
        sound.Add(
            start,
            0.7f,
            volume,
            pan,
            t =>
                Sine(hertz * t) * MathF.Exp(-t / 0.16f)
                + 0.35f * Sine(hertz * 3.98f * t) * MathF.Exp(-t / 0.035f)
                + 0.12f * Sine(hertz * 9.8f * t) * MathF.Exp(-t / 0.012f)
        );

    /// <summary>A plucked string: a burst of noise that circles through a soft filter.</summary>
    public static void Pluck(
        this SoundSketch sound,
        float start,
        float hertz,
        float volume,
        float length = 1.1f,
        float bright = 0.5f,
        float pan = 0
    )
    {
        // The filter itself delays by half a frame; the rest of the period is split between two taps to hit the pitch exactly.
        float period = SoundClip.Rate / hertz;
        int size = (int)MathF.Ceiling(period - 0.5f);
        float early = size + 0.5f - period;
        var wire = new float[size];
        float smooth = 0;
        for (int i = 0; i < size; i++)
            wire[i] = smooth += (sound.Noise() - smooth) * bright;
        float middle = wire.Average();
        for (int i = 0; i < size; i++)
            wire[i] -= middle;
        int at = 0;
        float before = 0;
        sound.Add(
            start,
            length,
            volume * 1.5f,
            pan,
            _ =>
            {
                int next = at + 1 == size ? 0 : at + 1;
                float now = wire[at] * (1 - early) + wire[next] * early;
                float height = 0.4985f * (now + before);
                before = now;
                wire[at] = height;
                at = next;
                return height;
            }
        );
    }

    /// <summary>Brass with a soft beginning and some vibrato. <paramref name="bend"/> lets the pitch sink by that share towards the end.</summary>
    public static void Horn(
        this SoundSketch sound,
        float start,
        float hertz,
        float length,
        float volume,
        float pan = 0,
        float bend = 0
    )
    {
        float turns = 0;
        sound.Add(
            start,
            length + 0.15f,
            volume * 0.6f,
            pan,
            t =>
            {
                float vibrato = 0.004f * Sine(5.5f * t) * MathF.Min(1, t * 4);
                float sink = bend * MathF.Min(1, t / length) * MathF.Min(1, t / length);
                turns += hertz * (1 + vibrato - sink) / SoundClip.Rate;
                // Each overtone follows from the two below it, which spares eight sines a frame.
                (float now, float cosine) = MathF.SinCos((turns - MathF.Floor(turns)) * MathF.Tau);
                float before = 0;
                float softer = MathF.Exp(-1 / (3 + 6 * MathF.Exp(-t / 0.12f)));
                float strength = 1;
                float height = 0;
                for (int overtone = 1; overtone < 9; overtone++)
                {
                    strength *= softer;
                    height += now / overtone * strength;
                    (before, now) = (now, 2 * cosine * now - before);
                }
                float end = t > length ? MathF.Exp(-(t - length) / 0.03f) : 1;
                return height * MathF.Min(1, t / 0.025f) * end;
            }
        );
    }

    /// <summary>Noise through a filter whose middle slides: air, sparks, dust, cymbals. A lower <paramref name="width"/> whistles.</summary>
    public static void Puff(
        this SoundSketch sound,
        float start,
        float length,
        float volume,
        (float From, float To) pitch,
        float width,
        float decay,
        float pan = 0
    )
    {
        float low = 0;
        float band = 0;
        sound.Add(
            start,
            length,
            volume,
            pan,
            t =>
            {
                float middle = pitch.To + (pitch.From - pitch.To) * MathF.Exp(-t / (decay * 0.6f));
                float step = 2 * MathF.Sin(MathF.PI * MathF.Min(0.22f, middle / SoundClip.Rate));
                for (int half = 0; half < 2; half++)
                {
                    low += step * band * 0.5f;
                    band += step * 0.5f * (sound.Noise() - low - width * band);
                }
                return band * MathF.Exp(-t / decay);
            }
        );
    }

    public static void Kick(this SoundSketch sound, float start, float volume) =>
        sound.Glide(start, 0.25f, volume, (140, 50), slide: 0.03f, decay: 0.075f, drive: 1.4f);

    public static void Snare(this SoundSketch sound, float start, float volume)
    {
        sound.Puff(start, 0.14f, volume, (2600, 1700), width: 0.9f, decay: 0.04f);
        sound.Glide(start, 0.08f, volume * 0.5f, (420, 220), slide: 0.02f, decay: 0.03f);
    }

    public static void Hat(this SoundSketch sound, float start, float volume, float pan = 0.3f) =>
        sound.Puff(start, 0.05f, volume, (9000, 8000), width: 0.5f, decay: 0.014f, pan);

    private static float Sine(float turns) => MathF.Sin((turns - MathF.Floor(turns)) * MathF.Tau);
}
