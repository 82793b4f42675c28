using System.Collections;
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Bar;
using Game.Merge.Board;
using Game.Shell.WorldWindows;
using StraelUtils;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Menu.Backpack;

/// <summary>
/// Lets tokens fly from the middle of the screen to the tabs of their styles. The player has them already:
/// the tabs only hold them back until they have landed, and show the truth again whatever happens on the way.
/// </summary>
public sealed class BackpackManager : Component, IWindowDataListener, IWindowOpeningHandler, IWindowClosingHandler
{
    private const float IconSize = 110;
    private const float Scatter = 150;
    private const float ScatterTime = 0.5f;
    private const float FlyTime = 0.75f;

    private readonly List<ProcessFunctionType> _launchedProcess = [];
    private readonly List<BackpackItemData> _inFlight = [];

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<BackpackItemData>(HandleData);

    /// <summary>Each scene forgets who listened in the one before it, and what was going on there.</summary>
    public void OnOpening()
    {
        _launchedProcess.Clear();
        EventAggregator.AddListener<ProcessFunction>(this, process => process.Track(_launchedProcess));
    }

    public void OnClosing()
    {
        StopRoutines();
        Utilities.ClearContainer(Object);
        while (_inFlight.Count > 0)
            Land(_inFlight[^1], isCaught: false);
    }

    public void HandleData(BackpackItemData item)
    {
        if (item.ProcessType != BackpackProcessType.ItemThrow)
            return;
        if (TabOf(item)?.HandleBackpackThrowItem(-item.AmountView, animated: false, throwChangeEvent: false) != true)
            return;
        _inFlight.Add(item);
        if (_inFlight.Count == 1)
            EventAggregator.Invoke(new ProcessFunction(ProcessFunctionType.Tokens, ProcessFunction.Begun));
        StartRoutine(Throw(item));
    }

    private IEnumerator Throw(BackpackItemData item)
    {
        yield return new WaitSeconds(Between(0.6f, 1));
        // A new part or style is being shown; what flew now would not be seen.
        while (_launchedProcess.Contains(ProcessFunctionType.LockedItem) || UIEvents.IsAnyWindowOpen<Screens3D>())
            yield return null;

        Image icon = Object.AddImage(item.ItemSprite ?? Icons.Star, IconSize);
        Transform flying = icon.Transform;
        var aside = new Vector3(Between(-Scatter, Scatter), Between(-Scatter, Scatter), 0);
        flying.MoveLocalTo(flying.LocalPosition + aside, ScatterTime).With(Ease.OutSine);
        yield return new WaitSeconds(ScatterTime);
        if (!item.TabComplectUsed.IsDestroyed)
        {
            Rect place = item.TabComplectUsed;
            Vector2 target = Object.Require<Rect>().ToLocal(place.ToPixel(place.Centre));
            flying.MoveLocalTo(new Vector3(target, 0), FlyTime).With(Ease.InSine);
            yield return new WaitSeconds(FlyTime);
        }
        icon.Object.Destroy();
        Land(item, isCaught: true);
    }

    private void Land(BackpackItemData item, bool isCaught)
    {
        _inFlight.Remove(item);
        if (_inFlight.Count == 0)
            EventAggregator.Invoke(new ProcessFunction(ProcessFunctionType.Tokens, ProcessFunction.Over));
        TabOf(item)?.HandleBackpackThrowItem(item.AmountView, animated: isCaught, throwChangeEvent: isCaught);
    }

    /// <summary>None once the tab has gone with its scene.</summary>
    private static IBackpackTab? TabOf(BackpackItemData item) =>
        item.TabComplectUsed.IsDestroyed ? null : item.TabComplectUsed.Object.Components.OfType<IBackpackTab>().FirstOrDefault();

    private float Between(float low, float high) => float.Lerp(low, high, Loop.Chance.NextSingle());
}
