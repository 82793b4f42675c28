/*
 * Keeps the screen that the data listener delivers and, on a click of the close button,
 * deactivates it, sends the event that the game UI is inactive and then calls the subclass's hook.
 * The screen has to arrive before the click; without one, an error is logged and none of these
 * steps run.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.EndGame;

/// <summary>The windows of a battle give way to what comes next.</summary>
public readonly record struct SetGameUIActiveEvent(bool isActive);

/// <summary>A battle's last window: closing it leaves the battle.</summary>
public abstract class UIEndGameWithStraelWindow : UIWindowBase
{
    private AEndGameStraelScreen? m_straelScreen;

    public Button? CloseButton { get; set; }

    public override void OnCreated()
    {
        RegisterDataListener<AEndGameStraelScreen>(OnProxyScreenRecieved);
        CloseButton?.Clicked.Add(CloseWithStraelScreen);
    }

    public void OnProxyScreenRecieved(AEndGameStraelScreen proxy) => m_straelScreen = proxy;

    public void CloseWithStraelScreen()
    {
        if (m_straelScreen is null)
        {
            Log.Error("Can't close window. Proxy strael screen is null!");
            return;
        }
        m_straelScreen.OnDeactivate();
        EventAggregator.Invoke(new SetGameUIActiveEvent(isActive: false));
        OnCloseWithStraelScreen();
    }

    /// <summary>
    /// Runs last, when the screen is already deactivated and the event has been sent.
    /// </summary>
    protected virtual void OnCloseWithStraelScreen() { }
}
