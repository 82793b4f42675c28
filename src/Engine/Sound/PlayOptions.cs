namespace Engine.Sound;

public enum SoundGroup
{
    Effects,

    /// <summary>What a battle makes in masses. Its sum stays at one loudness, however many join in.</summary>
    Crowd,
    Music,
}

/// <summary>How a clip is to be played. Start from <see cref="Plain"/> and change what differs.</summary>
public readonly record struct PlayOptions()
{
    public static readonly PlayOptions Plain = new();

    public float Volume { get; init; } = 1;

    /// <summary>1 is the clip's own pitch and speed, 2 an octave above.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>The pitch is moved by chance up to this share, so that repeated effects don't rattle.</summary>
    public float PitchSpread { get; init; }

    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; init; }

    /// <summary>Seconds until the same clip may start again; sooner ones are left out.</summary>
    public float Gap { get; init; } = 0.03f;

    /// <summary>When all voices are taken, the lowest priority gives way.</summary>
    public int Priority { get; init; }

    /// <summary>Seconds until the full volume is reached.</summary>
    public float FadeIn { get; init; }

    /// <summary>Lowers the music by half while this sounds.</summary>
    public bool DucksMusic { get; init; }

    /// <summary>Lowers the crowd for a moment, so that this is heard through it.</summary>
    public bool DucksCrowd { get; init; }

    public SoundGroup Group { get; init; } = SoundGroup.Effects;
}
