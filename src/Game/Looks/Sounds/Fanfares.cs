/*
 * Builds the longer, tuned sounds that EffectRecipes picks by effect. Each method starts a fresh
 * SoundSketch, lays voices on it, adds the room and returns the finished clip, so the methods
 * share no state. A voice's first argument places it in time, in seconds, whatever the order of
 * the calls. Notes are key numbers in half tones, turned into pitches by Instruments.Key: 7 more
 * is a fifth, 12 more an octave.
 */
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
        // One row of the table drives three voices: the horn, a quieter horn an octave below on
        // the other side, and a marimba an octave above.
        foreach ((float start, int key, float length) in call)
        {
            sound.Horn(start, Instruments.Key(key), length, 0.5f, pan: -0.2f);
            sound.Horn(start, Instruments.Key(key - 12), length, 0.3f, pan: 0.2f);
            sound.Marimba(start, Instruments.Key(key + 12), 0.3f);
        }
        // Chord, bells, thump and hiss all count from here. The last call note ends at 0.95 + 0.12
        // = 1.07, so moving the call means moving this too.
        const float Arrival = 1.12f;
        // Pan follows pitch: key 60 gives -0.6, key 72 the middle and key 84 gives 0.6.
        foreach (int key in (int[])[60, 67, 72, 76, 84])
            sound.Horn(Arrival, Instruments.Key(key), 1, 0.27f, pan: (key - 72) / 20f);
        int[] sparkle = [84, 88, 91, 96];
        // Runs through the four keys twice, the second time an octave up, because i / 4 is a
        // whole-number division: i = 3 gives 96, i = 7 gives 96 + 12 = 108.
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
        // Notes of 0.26 start 0.36 apart, which leaves a gap of 0.1 after each. The second horn
        // goes three half tones below.
        for (int i = 0; i < keys.Length; i++)
        {
            sound.Horn(i * 0.36f, Instruments.Key(keys[i]), 0.26f, 0.5f, pan: -0.15f, bend: 0.02f);
            sound.Horn(i * 0.36f, Instruments.Key(keys[i] - 3), 0.26f, 0.3f, pan: 0.2f, bend: 0.02f);
        }
        // 1.08 is 3 * 0.36, the next beat of the loop above. The bend is eight times that of the
        // first three notes, and the note is held about four times as long.
        sound.Horn(1.08f, Instruments.Key(59), 1.1f, 0.55f, pan: -0.1f, bend: 0.16f);
        sound.Horn(1.08f, Instruments.Key(55), 1.1f, 0.35f, pan: 0.2f, bend: 0.16f);
        // The thump waits for the long horns, which end at 1.08 + 1.1 = 2.18.
        sound.Glide(2.2f, 0.3f, 0.8f, (130, 48), slide: 0.04f, decay: 0.09f, drive: 1.6f);
        return sound.InRoom(0.35f).Finish(-15);
    }

    public static SoundClip LevelUp()
    {
        var sound = new SoundSketch(1.6f);
        int[] keys = [67, 71, 74, 79];
        // The marimba climbs the chord at 0, 0.08, 0.16 and 0.24; the horns then sound all four
        // notes together on the next step, 0.32. Their pans run in opposite directions, so each
        // note is heard on both sides.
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
        // The roll swells from 0.25 to 0.53 while it swings between pan -0.15 and 0.15. Its last
        // pluck starts at 0.385, before the lid's glide at 0.46.
        for (int i = 0; i < roll.Length; i++)
            sound.Pluck(i * 0.055f, Instruments.Key(roll[i]), 0.25f + 0.04f * i, length: 0.3f, pan: 0.3f * (i % 2) - 0.15f);
        sound.Glide(0.46f, 0.16f, 0.9f, (240, 980), slide: 0.05f, decay: 0.05f);
        int[] keys = [77, 81, 84, 88, 93];
        // The first bell starts while the lid's glide, which lasts until 0.62, is still rising.
        for (int i = 0; i < keys.Length; i++)
            sound.Bell(0.55f + i * 0.06f, Instruments.Key(keys[i]), 0.4f, decay: 0.35f, pan: 0.2f * i - 0.4f);
        sound.Puff(0.55f, 0.9f, 0.2f, (6000, 9000), width: 0.8f, decay: 0.3f);
        return sound.InRoom(0.5f).Finish(-17);
    }

    // "Horde!": a hunting horn far away, and many feet. Bare fifths of A and E fit every tune.
    public static SoundClip HordeComes()
    {
        var sound = new SoundSketch(2.2f);
        // Each call is two horns a fifth apart, the upper one 0.02 late and on the other side, so
        // they don't sound as one.
        foreach ((float start, int key, float length) in ((float, int, float)[])[(0, 57, 0.3f), (0.35f, 64, 1f)])
        {
            sound.Horn(start, Instruments.Key(key), length, 0.6f, pan: -0.3f);
            sound.Horn(start + 0.02f, Instruments.Key(key + 7), length, 0.4f, pan: 0.3f);
        }
        // The steps come nearer: volume grows from 0.12 to 0.51 over fourteen beats, alternating
        // between the sides.
        for (int i = 0; i < 14; i++)
            sound.Glide(0.3f + i * 0.09f, 0.08f, 0.12f + 0.03f * i, (150, 70), 0.02f, 0.04f, 1.5f, pan: i % 2 - 0.5f);
        return sound.InRoom(0.5f).Finish(-16);
    }

    // Something heavy sits down, clears its throat and is proud of it.
    public static SoundClip BossComes()
    {
        var sound = new SoundSketch(2.2f);
        sound.Glide(0, 0.6f, 1, (150, 40), slide: 0.06f, decay: 0.2f, drive: 3);
        sound.Puff(0, 0.5f, 0.8f, (900, 160), width: 0.6f, decay: 0.15f);
        sound.Wobble(0.35f, 1.1f, 0.6f, (150, 95), wobbles: 26, depth: 0.16f);
        // The horns here get their pitches directly, not through Instruments.Key. 110 and 165
        // stand 2 to 3, a fifth.
        sound.Horn(0.4f, 110, 0.9f, 0.7f, bend: 0.18f);
        sound.Horn(0.42f, 165, 0.9f, 0.4f, pan: 0.3f, bend: 0.18f);
        // Small loudspeakers have no bass: they need something to growl with.
        sound.Puff(0, 0.12f, 1.1f, (2200, 700), width: 0.6f, decay: 0.04f);
        // 330 and 440 are three and four times the low horn's 110, so the added growl stays in
        // tune with it.
        sound.Horn(0.4f, 330, 0.9f, 0.75f, pan: -0.3f, bend: 0.18f);
        sound.Horn(0.42f, 440, 0.9f, 0.5f, pan: 0.3f, bend: 0.18f);
        return sound.InRoom(0.45f).Finish(-14);
    }

    // The same throat, out of breath: it sinks, wobbles and sits down.
    public static SoundClip BossFalls()
    {
        var sound = new SoundSketch(2);
        sound.Glide(0, 0.3f, 0.8f, (240, 60), slide: 0.04f, decay: 0.1f, drive: 2.5f);
        sound.Puff(0, 0.1f, 0.8f, (2000, 700), width: 0.7f, decay: 0.03f);
        sound.Wobble(0.05f, 1, 0.45f, (420, 130), wobbles: 11, depth: 0.12f);
        // The same two pitches as the upper horns of BossComes, but with a bend of 0.5 instead of
        // 0.18. Change them together, or the throat is no longer the same.
        sound.Horn(0.05f, 440, 0.9f, 0.5f, pan: -0.2f, bend: 0.5f);
        sound.Horn(0.07f, 330, 0.9f, 0.4f, pan: 0.2f, bend: 0.5f);
        return sound.InRoom(0.4f).Finish(-14);
    }

    // The fight holds its breath: an open chord that rises and asks. Each card then pops in with PickUp, steps 0, 3, 5.
    public static SoundClip Choice()
    {
        var sound = new SoundSketch(2);
        sound.Puff(0, 0.5f, 0.3f, (600, 3000), width: 0.4f, decay: 0.2f);
        int[] keys = [62, 69, 74, 76, 81];
        // The bells enter one by one from 0.1 to 0.38 and move from pan -0.4 to 0.4 as they rise.
        for (int i = 0; i < keys.Length; i++)
            sound.Bell(0.1f + i * 0.07f, Instruments.Key(keys[i]), 0.4f, decay: 0.4f, pan: 0.2f * i - 0.4f);
        return sound.InRoom(0.5f).Finish(-17);
    }

    // The answer to that question, home on C.
    public static SoundClip Chosen()
    {
        var sound = new SoundSketch(1.4f);
        sound.Glide(0, 0.12f, 0.7f, (300, 900), slide: 0.04f, decay: 0.045f);
        int[] keys = [60, 67, 72, 76];
        // The marimba notes start at 0.05, 0.08, 0.11 and 0.14; the bell below takes the next
        // step, 0.17, and tops the chord.
        for (int i = 0; i < keys.Length; i++)
            sound.Marimba(0.05f + 0.03f * i, Instruments.Key(keys[i]), 0.5f, pan: 0.2f * i - 0.3f);
        sound.Bell(0.17f, Instruments.Key(84), 0.35f, decay: 0.25f);
        return sound.InRoom(0.35f).Finish(-15);
    }

    // The lid creaks for as long as it moves (0.45 s), then everything shines.
    public static SoundClip ChestOpen()
    {
        var sound = new SoundSketch(2.8f);
        // The creak is eleven short rasps, each 28 higher than the last. The final one starts at
        // 0.4 and ends at 0.435, just before the glide at 0.45, so count and spacing must follow
        // the lid's time.
        for (int i = 0; i < 11; i++)
            sound.Glide(0.04f * i, 0.035f, 0.25f, (300 + 28 * i, 250 + 28 * i), 0.01f, 0.012f, drive: 4);
        sound.Glide(0.45f, 0.15f, 0.9f, (240, 980), slide: 0.05f, decay: 0.05f);
        int[] keys = [60, 67, 72, 76, 79, 84, 88, 91];
        // Eight bells from 0.5 to 0.85; the horns come in at 0.9, where a ninth would have been.
        for (int i = 0; i < keys.Length; i++)
            sound.Bell(0.5f + i * 0.05f, Instruments.Key(keys[i]), 0.4f, decay: 0.45f, pan: 0.12f * i - 0.42f);
        foreach (int key in (int[])[60, 64, 67, 72])
            sound.Horn(0.9f, Instruments.Key(key), 0.8f, 0.22f, pan: (key - 66) / 15f);
        sound.Puff(0.5f, 1, 0.15f, (5000, 8000), width: 0.8f, decay: 0.3f);
        return sound.InRoom(0.5f).Finish(-17);
    }

    // "Fight!", an octave above the count. The music begins on it.
    public static SoundClip Go()
    {
        var sound = new SoundSketch(1.3f);
        // Every voice starts at 0, without a lead-in, because the music sets in on this sound.
        // Lower keys sit left of the middle key 69 in pan value, from -0.4 to 0.4.
        foreach (int key in (int[])[57, 64, 69, 76, 81])
            sound.Horn(0, Instruments.Key(key), 0.35f, 0.3f, pan: (key - 69) / 30f);
        sound.Glide(0, 0.4f, 0.9f, (200, 55), slide: 0.04f, decay: 0.12f, drive: 2);
        sound.Puff(0, 0.7f, 0.25f, (7000, 5000), width: 0.8f, decay: 0.2f);
        return sound.InRoom(0.35f).Finish(-13);
    }

    // The wheel stops on a friend.
    public static SoundClip HeroWon()
    {
        var sound = new SoundSketch(2.6f);
        (float Start, int[] Keys, float Length)[] call =
        [
            (0, [65, 69, 72], 0.16f),
            (0.2f, [67, 71, 74], 0.16f),
            (0.4f, [67, 72, 76, 84], 1),
        ];
        // Each row is a chord, one horn for each key. The first two last 0.16 of their 0.2, so
        // they stand apart, and the third is held for 1.
        foreach ((float start, int[] keys, float length) in call)
        foreach (int key in keys)
            sound.Horn(start, Instruments.Key(key), length, 0.28f, pan: (key - 72) / 20f);
        int[] sparkle = [84, 88, 91, 96, 91, 96];
        // Starts just after the held chord at 0.4 and plays over it, the bells switching sides
        // each time.
        for (int i = 0; i < sparkle.Length; i++)
            sound.Bell(0.42f + i * 0.07f, Instruments.Key(sparkle[i]), 0.2f, decay: 0.3f, pan: i % 2 - 0.5f);
        sound.Glide(0.4f, 0.4f, 0.8f, (180, 55), slide: 0.05f, decay: 0.14f, drive: 2);
        return sound.InRoom(0.45f).Finish(-14);
    }
}
