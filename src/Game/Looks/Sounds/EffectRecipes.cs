using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>
/// The short sounds, each a few instruments. What is heard all the time stays short, soft and low;
/// only rare moments may sing. Starts and lengths are in seconds.
/// </summary>
internal static class EffectRecipes
{
    /// <summary>What a crowd says over and over is there in a few takes: one alone would rattle.</summary>
    public static SoundClip[] MakeAll(Effect effect)
    {
        int takes = effect switch
        {
            Effect.Hit or Effect.EnemyDeath or Effect.ShotPop or Effect.Bite => 3,
            Effect.ShotLaser or Effect.ShotSpit or Effect.Slap => 2,
            _ => 1,
        };
        return [.. Enumerable.Range(0, takes).Select(take => Make(effect, take))];
    }

    private static SoundClip Make(Effect effect, int take) =>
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
            Effect.Hit => FightRecipes.Hit(take),
            Effect.HeavyHit => FightRecipes.HeavyHit(),
            Effect.EnemyDeath => FightRecipes.EnemyDeath(take),
            Effect.ShotPop => FightRecipes.ShotPop(take),
            Effect.ShotHeavy => FightRecipes.ShotHeavy(),
            Effect.ShotLaser => FightRecipes.ShotLaser(take),
            Effect.ShotRocket => FightRecipes.ShotRocket(),
            Effect.ShotSpit => AttackRecipes.Spit(take),
            Effect.Bite => AttackRecipes.Bite(take),
            Effect.Slap => AttackRecipes.Slap(take),
            Effect.Lob => AttackRecipes.Lob(),
            Effect.Charge => AttackRecipes.Charge(),
            Effect.Slam => AttackRecipes.Slam(),
            Effect.Crack => AttackRecipes.Crack(),
            Effect.Explosion => FightRecipes.Explosion(),
            Effect.PickUp => PickUp(),
            Effect.Spark => Spark(),
            Effect.Wear => Wear(),
            Effect.Warning => FightRecipes.Warning(),
            Effect.Heartbeat => FightRecipes.Heartbeat(),
            Effect.Door => FightRecipes.Door(),
            Effect.HordeComes => Fanfares.HordeComes(),
            Effect.BossComes => Fanfares.BossComes(),
            Effect.BossFalls => Fanfares.BossFalls(),
            Effect.Choice => Fanfares.Choice(),
            Effect.Chosen => Fanfares.Chosen(),
            Effect.ChestOpen => Fanfares.ChestOpen(),
            Effect.Go => Fanfares.Go(),
            Effect.HeroWon => Fanfares.HeroWon(),
            Effect.Heal => FightRecipes.Heal(),
            Effect.Switch => FightRecipes.Switch(),
            Effect.Count => FightRecipes.Count(),
            Effect.ChestKnock => ChestKnock(),
            Effect.Pet => Pet(),
            Effect.Tap => Tap(),
            Effect.RollTick => RollTick(),
            Effect.Hint => Hint(),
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

    // Wood, with a coin rattling inside. Successful taps at steps 0, 2, 4; a dud is Refuse.
    private static SoundClip ChestKnock()
    {
        var sound = new SoundSketch(0.5f);
        sound.Glide(0, 0.12f, 1, (420, 190), slide: 0.012f, decay: 0.035f, drive: 2);
        sound.Glide(0, 0.08f, 0.4f, (1100, 760), slide: 0.01f, decay: 0.015f);
        sound.Bell(0.06f, Instruments.Key(84), 0.22f, decay: 0.05f, pan: 0.3f);
        sound.Bell(0.1f, Instruments.Key(88), 0.16f, decay: 0.05f, pan: -0.3f);
        return sound.InRoom(0.15f).Finish(-16);
    }

    // A small throat with a question. Each pet has its own pitch, from -7 to +7 half tones.
    private static SoundClip Pet()
    {
        var sound = new SoundSketch(0.5f);
        sound.Wobble(0, 0.11f, 0.7f, (620, 900), wobbles: 14, depth: 0.05f);
        sound.Wobble(0.14f, 0.16f, 0.8f, (760, 1250), wobbles: 16, depth: 0.07f);
        return sound.InRoom(0.12f).Finish(-19);
    }

    // A belly is prodded, ten times a second. Group Crowd, steps 0, 4, 2, 7 in turn; a coin only at every tenth.
    private static SoundClip Tap()
    {
        var sound = new SoundSketch(0.14f);
        sound.Wobble(0, 0.12f, 0.8f, (330, 480), wobbles: 16, depth: 0.1f);
        sound.Glide(0, 0.04f, 0.5f, (600, 300), slide: 0.01f, decay: 0.012f);
        return sound.Finish(-21);
    }

    // A peg clicks past the pointer. Each a half tone higher over the last five, as the wheel slows.
    private static SoundClip RollTick()
    {
        var sound = new SoundSketch(0.3f);
        sound.Marimba(0, Instruments.Key(76), 0.5f);
        sound.Glide(0, 0.04f, 0.7f, (900, 500), slide: 0.006f, decay: 0.01f, drive: 1.5f);
        return sound.Finish(-20);
    }

    // The teaching hand taps on the table. Once a step, never while it repeats itself.
    private static SoundClip Hint()
    {
        var sound = new SoundSketch(0.8f);
        sound.Marimba(0, Instruments.Key(67), 0.6f, pan: 0.2f);
        sound.Marimba(0.12f, Instruments.Key(72), 0.6f, pan: -0.2f);
        return sound.InRoom(0.25f).Finish(-21);
    }
}
