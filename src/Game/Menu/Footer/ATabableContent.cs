using Game.Kinds;
using Toolkit.Windows;

namespace Game.Menu.Footer;

/// <summary>What a tab of the footer shows. It can point to itself when there is something new in it.</summary>
public abstract class ATabableContent : UIWindowBase
{
    public MainMenu TabType { get; set; }

    protected void RefreshNotificationTab(bool show) =>
        UIEvents.SendData(MainMenu.DefaultOverlay, new NotificationEvent(TabType, show));
}
