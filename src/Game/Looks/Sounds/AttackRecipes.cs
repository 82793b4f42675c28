using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>
/// How enemies attack, each kind told by its first fifth of a second. They belong to the crowd: no bass and no cry, which
/// are the hero's own when he is hurt.
/// </summary>
internal static class AttackRecipes
{
    // A gulp, and something wet leaves.
    public static SoundClip Spit(int take)
    {
        (float from, float to) = take == 0 ? (240, 720) : (310, 610);
        var sound = new SoundSketch(0.3f);
        sound.Wobble(0, 0.13f, 0.9f, (from, to), wobbles: 24, depth: 0.12f);
        sound.Puff(0.03f, 0.14f, 0.5f, (1500, 2800), width: 0.6f, decay: 0.03f);
        return sound.InRoom(0.06f).Finish(-18);
    }

    // Teeth meet, and once more.
    public static SoundClip Bite(int take)
    {
        (float tooth, float again) = take switch
        {
            0 => (760, 0.07f),
            1 => (620, 0.055f),
            _ => (880, 0.085f),
        };
        var sound = new SoundSketch(0.18f);
        Clack(0, tooth, 1);
        Clack(again, tooth * 0.8f, 0.8f);
        return sound.Finish(-20);

        void Clack(float start, float hertz, float volume)
        {
            sound.Glide(start, 0.05f, volume, (hertz, hertz * 0.7f), slide: 0.006f, decay: 0.011f, drive: 2.5f);
            sound.Puff(start, 0.03f, 0.5f * volume, (1800, 900), width: 0.5f, decay: 0.007f);
        }
    }

    // Jelly against a leg: it smacks, and is pulled off again.
    public static SoundClip Slap(int take)
    {
        float off = take == 0 ? 560 : 720;
        var sound = new SoundSketch(0.26f);
        sound.Puff(0, 0.06f, 1.1f, (1100, 500), width: 0.6f, decay: 0.018f);
        sound.Glide(0, 0.07f, 0.7f, (520, 200), slide: 0.012f, decay: 0.025f);
        sound.Wobble(0.05f, 0.16f, 0.8f, (190, off), wobbles: 42, depth: 0.25f);
        return sound.Finish(-19);
    }

    // A cork pops, and something whistles up into the air.
    public static SoundClip Lob()
    {
        var sound = new SoundSketch(0.5f);
        sound.Glide(0, 0.06f, 1, (900, 330), slide: 0.008f, decay: 0.02f, drive: 2);
        sound.Glide(0.03f, 0.42f, 0.7f, (420, 1500), slide: 0.16f, decay: 0.14f);
        return sound.InRoom(0.1f).Finish(-19);
    }

    // A snort, and hooves.
    public static SoundClip Charge()
    {
        var sound = new SoundSketch(0.5f);
        sound.Puff(0, 0.12f, 1.6f, (1300, 700), width: 0.35f, decay: 0.05f);
        for (int i = 0; i < 5; i++)
        {
            float start = 0.07f + i * 0.065f;
            sound.Glide(start, 0.06f, 1 - 0.12f * i, (620 + 160 * (i % 2), 300), slide: 0.008f, decay: 0.016f, drive: 2.5f);
        }
        return sound.InRoom(0.08f).Finish(-20);
    }

    // An armoured shell comes down on stone.
    public static SoundClip Slam()
    {
        var sound = new SoundSketch(0.5f);
        sound.Glide(0, 0.16f, 1, (560, 210), slide: 0.015f, decay: 0.04f, drive: 3);
        sound.Glide(0, 0.3f, 0.4f, (790, 770), slide: 0.02f, decay: 0.07f, pan: -0.2f);
        sound.Glide(0, 0.3f, 0.3f, (1260, 1235), slide: 0.02f, decay: 0.05f, pan: 0.2f);
        sound.Puff(0, 0.15f, 1, (1900, 700), width: 0.7f, decay: 0.035f);
        return sound.InRoom(0.12f).Finish(-17);
    }

    // An eggshell breaks, bit by bit.
    public static SoundClip Crack()
    {
        var sound = new SoundSketch(0.32f);
        ReadOnlySpan<float> snaps = [0, 0.035f, 0.05f, 0.1f, 0.125f, 0.18f];
        for (int i = 0; i < snaps.Length; i++)
            sound.Puff(snaps[i], 0.04f, 1.4f - 0.15f * i, (3400 - 500 * (i % 3), 1800), 0.35f, 0.01f, 0.4f * (i % 3) - 0.4f);
        sound.Glide(0, 0.08f, 0.6f, (900, 480), slide: 0.01f, decay: 0.02f, drive: 2);
        return sound.InRoom(0.08f).Finish(-18);
    }
}
