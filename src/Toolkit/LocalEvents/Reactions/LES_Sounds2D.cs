using Engine.Sound;
using Toolkit.Utils;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>Plays sounds that come from nowhere in particular.</summary>
public sealed class LES_Sounds2D : LESListenerBase<SoundContainer>
{
    protected override void OnLocalEventRecieved(SoundContainer container)
    {
        if (container.OverrideDefaultSettings)
            AudioManager2D.Instance.PlayOneShot(container.AudioClip, container.Settins);
        else
            AudioManager2D.Instance.PlayOneShot(container.AudioClip);
    }
}

public class SoundContainer : LESContainerBase
{
    /// <summary>Asked for each time; while there is none, nothing is heard.</summary>
    public virtual SoundClip? AudioClip { get; set; }

    /// <summary>Plays with <see cref="Settins"/> instead of those the clip was registered with.</summary>
    public bool OverrideDefaultSettings { get; set; }
    public AudioSettings Settins { get; set; } = AudioSettings.Default;
}
