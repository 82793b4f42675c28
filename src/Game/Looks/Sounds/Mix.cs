using Engine.Sound;
using Toolkit.Utils;

namespace Game.Looks.Sounds;

/// <summary>
/// The rules of the mix: who is heard above whom, and how loud. Recipes only make a sound; callers only say what happened.
/// </summary>
internal static class Mix
{
    /// <summary>How a sound stands among the others, the weakest first.</summary>
    private enum Role
    {
        /// <summary>Made by the battle in masses; never quite the same twice.</summary>
        Crowd,

        /// <summary>Answers the player's hand.</summary>
        Touch,

        /// <summary>Must be heard through any crowd, and in tune.</summary>
        Cue,

        /// <summary>The music makes room for it, too.</summary>
        Fanfare,
    }

    public static PlayOptions OptionsFor(Effect effect, float volume, float pitch)
    {
        Rule rule = RuleOf(effect);
        return new PlayOptions
        {
            Volume = volume * rule.Volume,
            Pitch = pitch,
            PitchSpread = rule.Spread ?? SpreadOf(rule.Role),
            Group = rule.Role == Role.Crowd ? SoundGroup.Crowd : SoundGroup.Effects,
            Gap = rule.Gap,
            DucksMusic = rule.Role == Role.Fanfare,
            DucksCrowd = rule.Role >= Role.Cue && rule.IsRare,
            Priority = (int)rule.Role,
        };
    }

    /// <summary>The same for players that leave the pitch, the music and the crowd alone.</summary>
    public static AudioSettings SettingsFor(Effect effect)
    {
        PlayOptions options = OptionsFor(effect, volume: 1, pitch: 1);
        return new AudioSettings(options.Group, options.Volume, (short)(AudioSettings.Default.Priority - options.Priority));
    }

    private static Rule RuleOf(Effect effect) =>
        effect switch
        {
            Effect.Hit => new(Role.Crowd, 0.5f),
            Effect.ShotPop or Effect.ShotHeavy or Effect.ShotLaser or Effect.ShotRocket => new(Role.Crowd, 0.35f),
            Effect.ShotSpit or Effect.Lob or Effect.Charge or Effect.Slam or Effect.Crack => new(Role.Crowd, 0.6f),
            // A pack that gnaws is one noise, not thirty.
            Effect.Bite or Effect.Slap => new(Role.Crowd, 0.45f) { Gap = 0.08f },
            Effect.Explosion => new(Role.Crowd, 0.7f),
            Effect.EnemyDeath => new(Role.Crowd),
            // Ten a second, each on a step of its own.
            Effect.Tap => new(Role.Crowd) { Spread = 0 },

            // A quick hand on the board does these twice a second, and the menu has no crowd to drown them.
            Effect.Merge => new(Role.Cue, 0.55f),
            Effect.Wear => new(Role.Cue, 0.7f),
            Effect.Purchase => new(Role.Cue, 0.8f),
            Effect.Coin or Effect.PickUp => new(Role.Cue),
            Effect.HeavyHit => new(Role.Cue, 0.85f),
            Effect.Spark => new(Role.Cue) { IsRare = false },
            // A hail of rings is one danger, not twenty.
            Effect.Warning => new(Role.Cue) { Gap = 0.3f },
            Effect.Heartbeat => new(Role.Cue, 0.9f) { IsRare = false },
            Effect.Heal or Effect.Choice or Effect.Chosen or Effect.Count or Effect.Pet => new(Role.Cue),
            Effect.ChestKnock or Effect.RollTick or Effect.Hint or Effect.Switch => new(Role.Cue) { IsRare = false },

            Effect.Unlock or Effect.LevelUp or Effect.Win or Effect.Lose => new(Role.Fanfare),
            Effect.HordeComes or Effect.BossComes or Effect.BossFalls or Effect.Go or Effect.ChestOpen or Effect.HeroWon => new(
                Role.Fanfare
            ),

            _ => new(Role.Touch),
        };

    /// <summary>By how much chance detunes it. Whatever has a note must stay on it.</summary>
    private static float SpreadOf(Role role) =>
        role switch
        {
            Role.Crowd => 0.14f,
            Role.Touch => 0.04f,
            _ => 0,
        };

    private readonly record struct Rule(Role Role, float Volume = 1)
    {
        public float? Spread { get; init; }

        /// <summary>Seconds until it may begin again.</summary>
        public float Gap { get; init; } = PlayOptions.Plain.Gap;

        /// <summary>Only what is rare may push the crowd aside.</summary>
        public bool IsRare { get; init; } = true;
    }
}
