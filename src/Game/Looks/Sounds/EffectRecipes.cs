using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>
/// The short sounds, each a few instruments. What is heard all the time stays short, soft and low;
/// only rare moments may sing. Starts and lengths are in seconds.
/// </summary>
internal static class EffectRecipes
{
    public static SoundClip Make(Effect effect) =>
        effect switch
        {
            Effect.Button => Button(),
            Effect.Refuse => Refuse(),
            Effect.Coin => Coin(),
            Effect.Purchase => Purchase(),
            Effect.ItemUp => ItemUp(),
            Effect.ItemDown => ItemDown(),
            Effect.ItemSwitch => ItemSwitch(),
            Effect.Merge => Merge(),
            Effect.Unlock => Fanfares.Unlock(),
            Effect.LevelUp => Fanfares.LevelUp(),
            Effect.Win => Fanfares.Win(),
            Effect.Lose => Fanfares.Lose(),
            Effect.Hit => Hit(),
            Effect.HeavyHit => HeavyHit(),
            Effect.EnemyDeath => EnemyDeath(),
            Effect.ShotPop => ShotPop(),
            Effect.ShotHeavy => ShotHeavy(),
            Effect.ShotLaser => ShotLaser(),
            Effect.ShotRocket => ShotRocket(),
            Effect.ShotSpit => ShotSpit(),
            Effect.Explosion => Explosion(),
            Effect.PickUp => PickUp(),
            Effect.Spark => Spark(),
            Effect.Wear => Wear(),
            Effect.Warning => Warning(),
            Effect.Door => Door(),
            _ => throw new ArgumentOutOfRangeException(nameof(effect), effect, "No recipe."),
        };

    private static SoundClip Button()
    {
        var sound = new SoundSketch(0.16f);
        sound.Glide(0, 0.09f, 1, (380, 820), slide: 0.025f, decay: 0.028f, drive: 1.2f);
        sound.Puff(0, 0.02f, 0.25f, (3500, 2000), width: 1, decay: 0.006f);
        return sound.Finish(-17);
    }

    // Two dull knocks that fall: "no", without scolding.
    private static SoundClip Refuse()
    {
        var sound = new SoundSketch(0.35f);
        sound.Glide(0, 0.12f, 0.9f, (330, 260), slide: 0.03f, decay: 0.045f, drive: 2);
        sound.Glide(0.11f, 0.18f, 1, (250, 175), slide: 0.04f, decay: 0.06f, drive: 2);
        return sound.InRoom(0.08f).Finish(-18);
    }

    private static SoundClip Coin()
    {
        var sound = new SoundSketch(0.9f);
        sound.Bell(0, Instruments.Key(83), 0.6f, decay: 0.06f);
        sound.Bell(0.07f, Instruments.Key(88), 0.7f, decay: 0.17f);
        return sound.InRoom(0.12f).Finish(-18);
    }

    // A till, heard at every purchase: the drawer's clunk and two coins.
    private static SoundClip Purchase()
    {
        var sound = new SoundSketch(0.6f);
        sound.Glide(0, 0.1f, 0.9f, (260, 120), slide: 0.02f, decay: 0.04f, drive: 1.6f);
        sound.Puff(0, 0.03f, 0.3f, (2000, 1000), width: 0.9f, decay: 0.012f);
        sound.Bell(0.06f, Instruments.Key(79), 0.4f, decay: 0.06f, pan: 0.2f);
        sound.Bell(0.12f, Instruments.Key(84), 0.45f, decay: 0.11f, pan: -0.2f);
        return sound.InRoom(0.1f).Finish(-18);
    }

    private static SoundClip ItemUp()
    {
        var sound = new SoundSketch(0.2f);
        sound.Glide(0, 0.13f, 1, (260, 560), slide: 0.05f, decay: 0.05f);
        return sound.Finish(-19);
    }

    private static SoundClip ItemDown()
    {
        var sound = new SoundSketch(0.25f);
        sound.Glide(0, 0.15f, 1, (420, 170), slide: 0.03f, decay: 0.05f, drive: 1.4f);
        sound.Puff(0.01f, 0.05f, 0.35f, (1400, 600), width: 0.9f, decay: 0.018f);
        return sound.Finish(-18);
    }

    // One up, one down: two things change places.
    private static SoundClip ItemSwitch()
    {
        var sound = new SoundSketch(0.3f);
        sound.Glide(0, 0.1f, 0.8f, (300, 600), slide: 0.03f, decay: 0.04f, pan: -0.4f);
        sound.Glide(0.08f, 0.13f, 0.9f, (520, 260), slide: 0.03f, decay: 0.05f, pan: 0.4f);
        return sound.Finish(-18);
    }

    // Clay squeezed together, then open fifths: they fit the music on every step that the merge level lifts them to.
    private static SoundClip Merge()
    {
        var sound = new SoundSketch(1.5f);
        sound.Glide(0, 0.12f, 0.8f, (200, 600), slide: 0.05f, decay: 0.05f);
        int[] keys = [60, 67, 72, 79];
        for (int i = 0; i < keys.Length; i++)
            sound.Bell(0.04f + i * 0.055f, Instruments.Key(keys[i]), 0.55f, decay: 0.2f, pan: i * 0.2f - 0.3f);
        for (int i = 0; i < 4; i++)
            sound.Bell(0.28f + i * 0.05f, Instruments.Key(84 + i % 2 * 7), 0.12f, decay: 0.1f, pan: i % 2 - 0.5f);
        return sound.InRoom(0.3f).Finish(-17);
    }

    // Heard up to forty times a second: a pat without any bass, which belongs to the hero's own pain and to explosions.
    private static SoundClip Hit()
    {
        var sound = new SoundSketch(0.12f);
        sound.Glide(0, 0.1f, 1, (700, 260), slide: 0.012f, decay: 0.022f, drive: 1.6f);
        sound.Puff(0, 0.05f, 0.5f, (2000, 900), width: 0.8f, decay: 0.012f);
        return sound.Finish(-20);
    }

    // The hero is hurt: a thump below everything else, and a surprised "ow" above the crowd.
    private static SoundClip HeavyHit()
    {
        var sound = new SoundSketch(0.6f);
        sound.Glide(0, 0.35f, 0.8f, (260, 52), slide: 0.035f, decay: 0.1f, drive: 2.5f);
        sound.Wobble(0, 0.3f, 0.5f, (1250, 700), wobbles: 9, depth: 0.06f);
        sound.Horn(0.01f, 640, 0.2f, 0.6f, bend: 0.35f);
        sound.Puff(0, 0.08f, 0.6f, (2400, 900), width: 0.7f, decay: 0.025f);
        return sound.InRoom(0.12f).Finish(-12);
    }

    // A small creature pops like a bubble, at once, and squeaks on its way out.
    private static SoundClip EnemyDeath()
    {
        var sound = new SoundSketch(0.26f);
        sound.Glide(0, 0.1f, 1, (260, 880), slide: 0.03f, decay: 0.028f);
        sound.Puff(0, 0.08f, 0.5f, (2400, 1000), width: 0.9f, decay: 0.02f);
        sound.Wobble(0.05f, 0.16f, 0.4f, (980, 420), wobbles: 18, depth: 0.09f);
        return sound.InRoom(0.06f).Finish(-18);
    }

    private static SoundClip ShotPop()
    {
        var sound = new SoundSketch(0.22f);
        sound.Glide(0, 0.1f, 0.9f, (820, 210), slide: 0.018f, decay: 0.03f, drive: 1.6f);
        sound.Puff(0, 0.1f, 0.6f, (2600, 800), width: 0.7f, decay: 0.02f);
        return sound.InRoom(0.06f).Finish(-18);
    }

    private static SoundClip ShotHeavy()
    {
        var sound = new SoundSketch(0.5f);
        sound.Glide(0, 0.2f, 0.8f, (1100, 120), slide: 0.022f, decay: 0.05f, drive: 3);
        sound.Puff(0, 0.3f, 1.2f, (3000, 500), width: 0.6f, decay: 0.045f);
        sound.Glide(0, 0.15f, 0.6f, (260, 110), slide: 0.03f, decay: 0.05f, drive: 1.5f);
        return sound.InRoom(0.1f).Finish(-16);
    }

    private static SoundClip ShotLaser()
    {
        var sound = new SoundSketch(0.35f);
        sound.Glide(0, 0.22f, 0.8f, (1700, 330), slide: 0.07f, decay: 0.07f, pan: -0.15f);
        sound.Glide(0, 0.22f, 0.5f, (1730, 345), slide: 0.065f, decay: 0.06f, drive: 2, pan: 0.15f);
        return sound.InRoom(0.15f).Finish(-19);
    }

    private static SoundClip ShotRocket()
    {
        var sound = new SoundSketch(0.75f);
        sound.Glide(0, 0.12f, 0.9f, (220, 80), slide: 0.03f, decay: 0.05f, drive: 2);
        sound.Puff(0, 0.7f, 1, (500, 2400), width: 0.45f, decay: 0.22f);
        return sound.InRoom(0.15f).Finish(-16);
    }

    private static SoundClip ShotSpit()
    {
        var sound = new SoundSketch(0.3f);
        sound.Wobble(0, 0.13f, 0.9f, (240, 720), wobbles: 24, depth: 0.12f);
        sound.Puff(0.03f, 0.14f, 0.5f, (1500, 2800), width: 0.6f, decay: 0.03f);
        return sound.InRoom(0.06f).Finish(-18);
    }

    private static SoundClip Explosion()
    {
        var sound = new SoundSketch(1.5f);
        sound.Glide(0, 0.8f, 1, (190, 34), slide: 0.08f, decay: 0.25f, drive: 3);
        sound.Puff(0, 1.2f, 1.5f, (2400, 160), width: 0.6f, decay: 0.24f);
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

    private static SoundClip PickUp()
    {
        var sound = new SoundSketch(0.65f);
        sound.Marimba(0, Instruments.Key(76), 0.7f);
        sound.Marimba(0.05f, Instruments.Key(83), 0.8f);
        return sound.InRoom(0.1f).Finish(-19);
    }

    // One of many that fly to the hero; each sounds a step higher than the last.
    private static SoundClip Spark()
    {
        var sound = new SoundSketch(0.5f);
        sound.Marimba(0, Instruments.Key(72), 0.8f);
        sound.Bell(0, Instruments.Key(84), 0.15f, decay: 0.05f);
        return sound.Finish(-19);
    }

    // A part snaps onto the body, and the body is pleased: a squeeze, a plop, a fifth.
    private static SoundClip Wear()
    {
        var sound = new SoundSketch(0.8f);
        sound.Wobble(0, 0.12f, 0.5f, (220, 420), wobbles: 20, depth: 0.08f);
        sound.Glide(0.1f, 0.12f, 1, (900, 200), slide: 0.02f, decay: 0.04f, drive: 2);
        sound.Puff(0.1f, 0.05f, 0.4f, (1800, 700), width: 0.9f, decay: 0.015f);
        sound.Marimba(0.15f, Instruments.Key(67), 0.6f, pan: -0.2f);
        sound.Marimba(0.22f, Instruments.Key(74), 0.6f, pan: 0.2f);
        return sound.InRoom(0.15f).Finish(-17);
    }

    // The ground is about to hurt: two quick calls in the gap between the crowd and the bells.
    private static SoundClip Warning()
    {
        var sound = new SoundSketch(0.45f);
        for (int i = 0; i < 2; i++)
        {
            sound.Horn(i * 0.13f, Instruments.Key(81), 0.07f, 0.6f);
            sound.Horn(i * 0.13f, Instruments.Key(88), 0.07f, 0.4f);
        }
        return sound.InRoom(0.08f).Finish(-19);
    }

    // Stone grinds, then the slab falls into its place.
    private static SoundClip Door()
    {
        var sound = new SoundSketch(1.2f);
        for (int i = 0; i < 9; i++)
            sound.Puff(i * 0.06f, 0.1f, 1.8f, (520 + 110 * (i % 3), 260), width: 0.5f, decay: 0.05f, pan: 0.1f * (i % 3) - 0.1f);
        sound.Glide(0.58f, 0.35f, 1.1f, (200, 68), slide: 0.04f, decay: 0.11f, drive: 2.5f);
        sound.Puff(0.58f, 0.25f, 0.9f, (1200, 220), width: 0.7f, decay: 0.06f);
        return sound.InRoom(0.4f).Finish(-17);
    }
}
