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
        where T : struct, Enum
    {
        while (UIEvents.IsWindowOpen(screenType) != isOpen)
            yield return null;
    }

    public static IEnumerator WaitForWorldObjectActive(string id)
    {
        while (!TutorialWorldObject.TryGetWObject(id, out _, out _))
            yield return null;
    }

    public static IEnumerator WaitForClickOnButton(Button? button)
    {
        if (button is null)
            yield break;
        bool isClicked = false;
        button.Clicked.Add(OnClick);
        while (!isClicked)
            yield return null;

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
        while (!hasCome)
            yield return null;
    }

    public static void StopWaiting<T>() => EventAggregator.RemoveListener<T>(_listenerObj);
}
