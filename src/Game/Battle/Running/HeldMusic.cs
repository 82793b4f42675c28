using Engine.Composition;
using Engine.Scenes;
using Engine.Sound;

namespace Game.Battle.Running;

/// <summary>While the battle is held, by a pause or a choice, its music steps back.</summary>
public sealed class HeldMusic(BattleHold hold, GameLoop loop) : IInitializable, IDisposable
{
    public void Initialize() => hold.Changed += Follow;

    /// <summary>The battle may be left while it is held.</summary>
    public void Dispose()
    {
        hold.Changed -= Follow;
        Set(isLow: false);
    }

    private void Follow() => Set(hold.IsHeld);

    private void Set(bool isLow)
    {
        if (loop.TryGet<SoundMixer>() is { } mixer)
            mixer.IsMusicLow = isLow;
    }
}
