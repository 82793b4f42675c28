using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Modes.Floors.Results;

/// <summary>Explains the streak to those who are new to it.</summary>
public sealed class WinStreakInform : Component, IInformer
{
    private bool _isOpened;
    private Tween _delay;

    /// <summary>Holds still while the hint shows.</summary>
    public CoroutineAnimation? LinkedAnimation { get; set; }

    /// <summary>None: a note in passing, which nobody has to close and nothing waits for.</summary>
    public Button? CloseBtn { get; set; }

    public Action? OnClose { get; set; }
    public Action? OnShow { get; set; }
    public bool IsOpened => _isOpened && CloseBtn is not null;

    /// <param name="delay">In seconds.</param>
    public void Open(float delay)
    {
        _isOpened = true;
        _delay.Kill();
        _delay = Loop.Get<Tweens>().Wait(delay, Show).For(Object);
    }

    /// <summary>It has nothing that could wait.</summary>
    public void Pause(bool val) { }

    public void Close(bool useAnim)
    {
        _delay.Kill();
        CloseBtn?.Clicked.Remove(CloseByHand);
        Object.ActiveSelf = _isOpened = false;
        OnClose?.Invoke();
    }

    private void Show()
    {
        Object.ActiveSelf = true;
        if (CloseBtn is not null)
        {
            LinkedAnimation?.Pause();
            CloseBtn.Clicked.Add(CloseByHand);
        }
        OnShow?.Invoke();
    }

    private void CloseByHand()
    {
        LinkedAnimation?.Resume();
        Close(useAnim: false);
    }
}
