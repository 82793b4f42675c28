namespace Game.Shell.Popups.Informers;

/// <summary>The end of a wave, or of the player: the battle goes on once it has gone.</summary>
public abstract class AClosingInformer<T> : AWaveInformer
    where T : struct, IClosingDataInformer
{
    private Action? _onClose;

    public override void ApplyData(IDataInformer data, float timeOnScreen)
    {
        base.ApplyData(data, timeOnScreen);
        // Plain words don't take away what the battle waits for.
        if (data is T closing)
            _onClose = closing.OnClose;
    }

    public override void Close()
    {
        Action? onClose = _onClose;
        _onClose = null;
        base.Close();
        onClose?.Invoke();
    }
}

public sealed class WaveIsDestroyed : AClosingInformer<DataWaveIsDestroyed>;

public sealed class WaveKillPlayer : AClosingInformer<DataWaveKillPlayer>;
