using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>One sound, made a few times with small differences. They take turns.</summary>
public sealed class Takes(SoundClip[] clips)
{
    private double _since = double.NegativeInfinity;
    private int _turn;

    public IReadOnlyList<SoundClip> All => clips;

    /// <summary>What comes at once gets the same take: only so can the mixer tell that it is one sound too many.</summary>
    public SoundClip Next(double now, float gap)
    {
        if (now - _since >= gap)
            (_since, _turn) = (now, (_turn + 1) % clips.Length);
        return clips[_turn];
    }
}
