using Engine.Sound;
using Game.Toolkit.Utils;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>Plays sounds that come from nowhere in particular.</summary>
public sealed class LES_Sounds2D : LESListenerBase<SoundContainer>
{
    protected override void OnLocalEventRecieved(SoundContainer container)
    {
        if (container.Settins is { } settings)
            AudioManager2D.Instance.PlayOneShot(container.AudioClip, settings);
        else
            AudioManager2D.Instance.PlayOneShot(container.AudioClip);
    }
}

public sealed class SoundContainer : LESContainerBase
{
    public SoundClip? AudioClip { get; set; }

    /// <summary>None: those the clip was registered with.</summary>
    public AudioSettings? Settins { get; set; }
}
