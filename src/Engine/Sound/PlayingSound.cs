namespace Engine.Sound;

/// <summary>A sound that was started. Harmless once it has ended, and harmless when it never began.</summary>
public readonly struct PlayingSound
{
    private readonly Voice? _voice;
    private readonly int _use;

    internal PlayingSound(Voice voice)
    {
        _voice = voice;
        _use = voice.Use;
    }

    public bool IsPlaying => Mine is { IsStopping: false };

    private Voice? Mine => _voice is { IsFree: false } && _voice.Use == _use ? _voice : null;

    public void Stop(float fadeSeconds = 0) => Mine?.Stop(fadeSeconds);
}
