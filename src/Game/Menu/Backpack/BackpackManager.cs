using System.Collections;
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Merge;
using Game.Screens;
using Game.Toolkit.Windows;

namespace Game.Menu.Backpack;

/// <summary>
/// Lets tokens fly from the middle of the screen to the tabs of their styles. The player has them already:
/// the tabs only hold them back until they have landed, and show the truth again whatever happens on the way.
/// </summary>
public sealed class BackpackManager : Component, IWindowDataListener, IWindowClosingHandler
{
    private const int MostFlights = 20;
    private const float IconSize = 110;
    private const float Scatter = 150;
    private const float ScatterTime = 0.5f;
    private const float FlyTime = 0.75f;

    private readonly Dictionary<IBackpackTab, double> _inFlight = [];
    private BackpackTabs _tabs = null!;

    public void Construct(BackpackTabs tabs) => _tabs = tabs;

    public void OnRegisterDataCallbacks(IUIWindow window) =>
        window.RegisterDataListener<BackpackItemData>(data => Unload(data.Pack));

    public void OnClosing()
    {
        StopRoutines();
        while (Object.Children.Count > 0)
            Object.Children[0].DestroyNow();
        foreach (IBackpackTab tab in _inFlight.Keys)
            tab.InFlight = 0;
        _inFlight.Clear();
    }

    /// <summary>A heap flies in a few bundles.</summary>
    private void Unload(CurrencyPack pack)
    {
        if (!(pack.amount > 0) || _tabs.Find(pack.type) is not { IsLocked: true } tab)
            return;
        int flights = (int)Math.Min(Math.Ceiling(pack.amount), MostFlights);
        ChangeInFlight(tab, pack.amount);
        double landed = 0;
        for (int i = 1; i <= flights; i++)
        {
            // Reckoned from the whole each time, so that the bundles add up to it.
            double upToHere = i == flights ? pack.amount : Math.Floor(pack.amount * i / flights);
            StartRoutine(Throw(tab, upToHere - landed));
            landed = upToHere;
        }
    }

    private IEnumerator Throw(IBackpackTab tab, double amount)
    {
        yield return new WaitSeconds(Between(0.6f, 1));
        // A new part or style is being shown; what flew now would not be seen.
        while (UIEvents.IsAnyWindowOpen<Screens3D>())
            yield return null;

        Image icon = Object.AddImage(tab.Icon ?? Icons.Star, IconSize);
        Transform flying = icon.Transform;
        var aside = new Vector3(Between(-Scatter, Scatter), Between(-Scatter, Scatter), 0);
        flying.MoveLocalTo(flying.LocalPosition + aside, ScatterTime).With(Ease.OutSine);
        yield return new WaitSeconds(ScatterTime);
        Vector2 target = Object.Require<Rect>().ToLocal(tab.Place.ToPixel(tab.Place.Centre));
        flying.MoveLocalTo(new Vector3(target, 0), FlyTime).With(Ease.InSine);
        yield return new WaitSeconds(FlyTime);

        icon.Object.Destroy();
        ChangeInFlight(tab, -amount);
        tab.OnItemCatch();
    }

    private float Between(float low, float high) => float.Lerp(low, high, Loop.Chance.NextSingle());

    private void ChangeInFlight(IBackpackTab tab, double amount)
    {
        double now = Math.Max(_inFlight.GetValueOrDefault(tab) + amount, 0);
        _inFlight[tab] = tab.InFlight = now;
    }
}
