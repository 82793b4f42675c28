using Engine.Sound;

namespace Toolkit.Utils;

/// <summary>How a clip is played. Priority 0 is the most important, 256 the least.</summary>
public readonly record struct AudioSettings(SoundGroup? Output, float Volume, short Priority)
{
    public static AudioSettings Default { get; } = new(null, 1, 128);
}

/// <summary>A clip and how it is played unless someone says otherwise.</summary>
public readonly record struct AudioData(SoundClip? AudioClip, AudioSettings Settings);
