namespace Game.Menu.Popups.Informers;

/// <summary>The end of a wave, or of the player: the battle goes on once it has gone.</summary>
public sealed class ClosingInformer : AWaveInformer
{
    private Action? _onClose;

    public override void ApplyData(IDataInformer data, float timeOnScreen)
    {
        base.ApplyData(data, timeOnScreen);
        _onClose = (data as IClosingDataInformer)?.OnClose;
    }

    public override void Close()
    {
        Action? onClose = _onClose;
        _onClose = null;
        base.Close();
        onClose?.Invoke();
    }
}
