using System.Collections;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Events;
using Toolkit.Routines;
using Toolkit.Windows;

namespace Game.Shell.Tutorials;

/// <summary>What the routines of a step wait for.</summary>
public static class TutorialYielders
{
    // One for all: at most one wait for an event may be under way, a second takes its place.
    private static readonly object _listenerObj = new();

    public static WaitSeconds DefaultDelay => Yielders.WaitForSeconds(0.1f);

    public static IEnumerator WaitForScreenState<T>(T screenType, bool isOpen)
        where T : struct, Enum => WaitUntil(() => UIEvents.IsWindowOpen(screenType) == isOpen);

    public static IEnumerator WaitForWorldObjectActive(string id) =>
        WaitUntil(() => TutorialWorldObject.TryGetWObject(id, out _, out _));

    /// <summary>None has nothing to wait for.</summary>
    public static IEnumerator WaitForClickOnButton(Button? button)
    {
        bool isClicked = button is null;
        button?.Clicked.Add(OnClick);
        return WaitUntil(() => isClicked);

        void OnClick()
        {
            button.Clicked.Remove(OnClick);
            isClicked = true;
        }
    }

    /// <summary>Whoever leaves its step early calls <see cref="StopWaiting{T}"/>.</summary>
    public static IEnumerator WaitForEvent<T>()
    {
        bool hasCome = false;
        EventAggregator.AddListener<T>(
            _listenerObj,
            _ =>
            {
                StopWaiting<T>();
                hasCome = true;
            }
        );
        return WaitUntil(() => hasCome);
    }

    public static void StopWaiting<T>() => EventAggregator.RemoveListener<T>(_listenerObj);

    public static IEnumerator WaitUntil(Func<bool> holds)
    {
        while (!holds())
            yield return null;
    }
}
