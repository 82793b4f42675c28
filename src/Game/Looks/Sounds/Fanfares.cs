using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>The sounds of great moments, which the music makes room for.</summary>
internal static class Fanfares
{
    public static SoundClip Win()
    {
        var sound = new SoundSketch(2.9f);
        (float Start, int Key, float Length)[] call =
        [
            (0, 67, 0.12f),
            (0.15f, 72, 0.12f),
            (0.3f, 76, 0.12f),
            (0.45f, 79, 0.3f),
            (0.8f, 76, 0.12f),
            (0.95f, 79, 0.12f),
        ];
        foreach ((float start, int key, float length) in call)
        {
            sound.Horn(start, Instruments.Key(key), length, 0.5f, pan: -0.2f);
            sound.Horn(start, Instruments.Key(key - 12), length, 0.3f, pan: 0.2f);
            sound.Marimba(start, Instruments.Key(key + 12), 0.3f);
        }
        const float Arrival = 1.12f;
        foreach (int key in (int[])[60, 67, 72, 76, 84])
            sound.Horn(Arrival, Instruments.Key(key), 1, 0.27f, pan: (key - 72) / 20f);
        int[] sparkle = [84, 88, 91, 96];
        for (int i = 0; i < 8; i++)
            sound.Bell(Arrival + i * 0.075f, Instruments.Key(sparkle[i % 4] + i / 4 * 12), 0.16f, decay: 0.3f, pan: i % 2 - 0.5f);
        sound.Glide(Arrival, 0.5f, 0.8f, (180, 55), slide: 0.05f, decay: 0.16f, drive: 2);
        sound.Puff(Arrival, 1, 0.3f, (8000, 6000), width: 0.8f, decay: 0.3f);
        return sound.InRoom(0.45f).Finish(-13);
    }

    // Three sad horns and a fourth that gives up.
    public static SoundClip Lose()
    {
        var sound = new SoundSketch(2.8f);
        int[] keys = [62, 61, 60];
        for (int i = 0; i < keys.Length; i++)
        {
            sound.Horn(i * 0.36f, Instruments.Key(keys[i]), 0.26f, 0.5f, pan: -0.15f, bend: 0.02f);
            sound.Horn(i * 0.36f, Instruments.Key(keys[i] - 3), 0.26f, 0.3f, pan: 0.2f, bend: 0.02f);
        }
        sound.Horn(1.08f, Instruments.Key(59), 1.1f, 0.55f, pan: -0.1f, bend: 0.16f);
        sound.Horn(1.08f, Instruments.Key(55), 1.1f, 0.35f, pan: 0.2f, bend: 0.16f);
        sound.Glide(2.2f, 0.3f, 0.8f, (130, 48), slide: 0.04f, decay: 0.09f, drive: 1.6f);
        return sound.InRoom(0.35f).Finish(-15);
    }

    public static SoundClip LevelUp()
    {
        var sound = new SoundSketch(1.6f);
        int[] keys = [67, 71, 74, 79];
        for (int i = 0; i < keys.Length; i++)
        {
            sound.Marimba(i * 0.08f, Instruments.Key(keys[i]), 0.6f, pan: 0.2f * i - 0.3f);
            sound.Horn(0.32f, Instruments.Key(keys[i]), 0.45f, 0.22f, pan: 0.3f - 0.2f * i);
        }
        sound.Bell(0.32f, Instruments.Key(91), 0.35f, decay: 0.3f);
        return sound.InRoom(0.35f).Finish(-17);
    }

    // A drum roll on strings, a lid that springs open, and light coming out.
    public static SoundClip Unlock()
    {
        var sound = new SoundSketch(2.2f);
        int[] roll = [60, 62, 64, 65, 67, 69, 71, 72];
        for (int i = 0; i < roll.Length; i++)
            sound.Pluck(i * 0.055f, Instruments.Key(roll[i]), 0.25f + 0.04f * i, length: 0.3f, pan: 0.3f * (i % 2) - 0.15f);
        sound.Glide(0.46f, 0.16f, 0.9f, (240, 980), slide: 0.05f, decay: 0.05f);
        int[] keys = [77, 81, 84, 88, 93];
        for (int i = 0; i < keys.Length; i++)
            sound.Bell(0.55f + i * 0.06f, Instruments.Key(keys[i]), 0.4f, decay: 0.35f, pan: 0.2f * i - 0.4f);
        sound.Puff(0.55f, 0.9f, 0.2f, (6000, 9000), width: 0.8f, decay: 0.3f);
        return sound.InRoom(0.5f).Finish(-17);
    }
}
