using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>What a battle sounds like: its crowd, and the calls that must get through it.</summary>
internal static class FightRecipes
{
    // Heard up to forty times a second: a pat without any bass, which belongs to the hero's own pain and to explosions.
    public static SoundClip Hit(int take)
    {
        // A pat, a wet slap and a knock.
        (float from, float to, float air) = take switch
        {
            0 => (700, 260, 0.5f),
            1 => (520, 230, 1.3f),
            _ => (1050, 400, 0.25f),
        };
        var sound = new SoundSketch(0.12f);
        sound.Glide(0, 0.1f, 1, (from, to), slide: 0.012f, decay: 0.022f, drive: 1.6f);
        sound.Puff(0, 0.05f, air, (2000, 900), width: 0.8f, decay: 0.012f);
        return sound.Finish(-20);
    }

    // The hero is hurt: a thump below everything else, and a surprised "ow" above the crowd.
    public static SoundClip HeavyHit()
    {
        var sound = new SoundSketch(0.6f);
        sound.Glide(0, 0.35f, 0.8f, (260, 52), slide: 0.035f, decay: 0.1f, drive: 2.5f);
        sound.Wobble(0, 0.3f, 0.5f, (1250, 700), wobbles: 9, depth: 0.06f);
        sound.Horn(0.01f, 640, 0.2f, 0.6f, bend: 0.35f);
        sound.Puff(0, 0.08f, 0.6f, (2400, 900), width: 0.7f, decay: 0.025f);
        return sound.InRoom(0.12f).Finish(-12);
    }

    // A small creature pops like a bubble, at once, and squeaks on its way out.
    public static SoundClip EnemyDeath(int take)
    {
        // It squeaks downwards, upwards, or in two breaths.
        (float from, float to, float wobbles) = take switch
        {
            0 => (980, 420, 18),
            1 => (560, 1020, 24),
            _ => (820, 640, 9),
        };
        var sound = new SoundSketch(0.26f);
        sound.Glide(0, 0.1f, 1, (260, 880), slide: 0.03f, decay: 0.028f);
        sound.Puff(0, 0.08f, 0.5f, (2400, 1000), width: 0.9f, decay: 0.02f);
        sound.Wobble(0.05f, 0.16f, 0.4f, (from, to), wobbles, depth: 0.09f);
        return sound.InRoom(0.06f).Finish(-18);
    }

    public static SoundClip ShotPop(int take)
    {
        (float from, float air) = take switch
        {
            0 => (820, 0.6f),
            1 => (640, 0.9f),
            _ => (1040, 0.4f),
        };
        var sound = new SoundSketch(0.22f);
        sound.Glide(0, 0.1f, 0.9f, (from, 210), slide: 0.018f, decay: 0.03f, drive: 1.6f);
        sound.Puff(0, 0.1f, air, (2600, 800), width: 0.7f, decay: 0.02f);
        return sound.InRoom(0.06f).Finish(-18);
    }

    public static SoundClip ShotHeavy()
    {
        var sound = new SoundSketch(0.5f);
        sound.Glide(0, 0.2f, 0.8f, (1100, 120), slide: 0.022f, decay: 0.05f, drive: 3);
        sound.Puff(0, 0.3f, 1.2f, (3000, 500), width: 0.6f, decay: 0.045f);
        sound.Glide(0, 0.15f, 0.6f, (260, 110), slide: 0.03f, decay: 0.05f, drive: 1.5f);
        return sound.InRoom(0.1f).Finish(-16);
    }

    public static SoundClip ShotLaser(int take)
    {
        float slide = take == 0 ? 0.07f : 0.05f;
        var sound = new SoundSketch(0.35f);
        sound.Glide(0, 0.22f, 0.8f, (1700, 330), slide, decay: 0.07f, pan: -0.15f);
        sound.Glide(0, 0.22f, 0.5f, (1730, 345), slide * 0.93f, decay: 0.06f, drive: 2, pan: 0.15f);
        return sound.InRoom(0.15f).Finish(-19);
    }

    public static SoundClip ShotRocket()
    {
        var sound = new SoundSketch(0.75f);
        sound.Glide(0, 0.12f, 0.9f, (220, 80), slide: 0.03f, decay: 0.05f, drive: 2);
        sound.Puff(0, 0.7f, 1, (500, 2400), width: 0.45f, decay: 0.22f);
        return sound.InRoom(0.15f).Finish(-16);
    }

    public static SoundClip Explosion()
    {
        var sound = new SoundSketch(1.5f);
        sound.Glide(0, 0.8f, 1, (190, 34), slide: 0.08f, decay: 0.25f, drive: 3);
        sound.Puff(0, 1.2f, 1.5f, (2400, 160), width: 0.6f, decay: 0.24f);
        // Small loudspeakers have no bass: this is what they burst with.
        sound.Glide(0, 0.5f, 0.7f, (1100, 290), slide: 0.05f, decay: 0.12f, drive: 3);
        sound.Puff(0, 0.6f, 1.6f, (2200, 800), width: 0.7f, decay: 0.13f);
        // Bits of rubble that land one by one.
        for (int i = 0; i < 7; i++)
            sound.Puff(
                0.25f + i * 0.07f + 0.03f * (i % 3),
                0.08f,
                0.3f - 0.03f * i,
                (1500 + 300 * (i % 4), 500),
                0.7f,
                0.02f,
                i % 3 * 0.5f - 0.5f
            );
        return sound.InRoom(0.25f).Finish(-13);
    }

    // The ground is about to hurt: two quick calls in the gap between the crowd and the bells.
    public static SoundClip Warning()
    {
        var sound = new SoundSketch(0.45f);
        for (int i = 0; i < 2; i++)
        {
            sound.Horn(i * 0.13f, Instruments.Key(81), 0.07f, 0.6f);
            sound.Horn(i * 0.13f, Instruments.Key(88), 0.07f, 0.4f);
        }
        return sound.InRoom(0.08f).Finish(-19);
    }

    // Little is left of the hero: two soft thuds, low enough to lie under the fight.
    public static SoundClip Heartbeat()
    {
        var sound = new SoundSketch(0.42f);
        sound.Glide(0, 0.18f, 1, (170, 78), slide: 0.02f, decay: 0.05f, drive: 2);
        sound.Glide(0.19f, 0.2f, 0.7f, (150, 70), slide: 0.02f, decay: 0.05f, drive: 2);
        // The overtones let it be heard without a bass.
        sound.Glide(0, 0.12f, 1, (480, 330), slide: 0.02f, decay: 0.04f);
        sound.Glide(0.19f, 0.12f, 0.7f, (440, 300), slide: 0.02f, decay: 0.04f);
        return sound.Finish(-16);
    }

    // Stone grinds, then the slab falls into its place.
    public static SoundClip Door()
    {
        var sound = new SoundSketch(1.2f);
        for (int i = 0; i < 9; i++)
            sound.Puff(i * 0.06f, 0.1f, 1.8f, (1250 + 260 * (i % 3), 620), width: 0.5f, decay: 0.05f, pan: 0.1f * (i % 3) - 0.1f);
        sound.Glide(0.58f, 0.35f, 1.1f, (200, 68), slide: 0.04f, decay: 0.11f, drive: 2.5f);
        // Its edge knocks where a small loudspeaker has no bass for the rest.
        sound.Glide(0.58f, 0.2f, 0.8f, (760, 330), slide: 0.02f, decay: 0.06f, drive: 3);
        sound.Puff(0.58f, 0.25f, 2, (1600, 450), width: 0.7f, decay: 0.06f);
        return sound.InRoom(0.4f).Finish(-17);
    }

    // Warm and upwards.
    public static SoundClip Heal()
    {
        var sound = new SoundSketch(1);
        sound.Wobble(0, 0.4f, 0.2f, (262, 392), wobbles: 5, depth: 0.02f);
        int[] keys = [72, 76, 79];
        for (int i = 0; i < keys.Length; i++)
            sound.Bell(0.08f + i * 0.08f, Instruments.Key(keys[i]), 0.3f, decay: 0.18f, pan: 0.2f - 0.2f * i);
        return sound.InRoom(0.3f).Finish(-18);
    }

    // A plate in the floor goes down and something answers far away.
    public static SoundClip Switch()
    {
        var sound = new SoundSketch(0.9f);
        sound.Glide(0, 0.14f, 1, (260, 110), slide: 0.02f, decay: 0.045f, drive: 2.5f);
        sound.Puff(0, 0.06f, 0.6f, (1500, 600), width: 0.8f, decay: 0.02f);
        sound.Bell(0.16f, Instruments.Key(76), 0.35f, decay: 0.15f, pan: 0.3f);
        return sound.InRoom(0.35f).Finish(-17);
    }

    // 3, 2, 1 and the last seconds of a wave.
    public static SoundClip Count()
    {
        var sound = new SoundSketch(0.5f);
        sound.Marimba(0, Instruments.Key(69), 0.8f);
        sound.Glide(0, 0.1f, 0.6f, (300, 110), slide: 0.015f, decay: 0.035f, drive: 1.6f);
        return sound.InRoom(0.2f).Finish(-16);
    }
}
