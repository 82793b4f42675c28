/*
 * Hashes its selectors when initialized, then raises each of them in array order through
 * CurrEventService when the Button on the same object is clicked; without a Button it subscribes
 * to nothing.
 */
using Engine.Interface;
using Engine.Scenes;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>Fires events when the object's button is clicked.</summary>
public sealed class LES_ButtonUI : LESCodeEventsListenerBase
{
    public LESDoEventSelector[] DoEvents { get; set; } = [];

    protected override void OnInitialize()
    {
        foreach (LESDoEventSelector selector in DoEvents)
            selector.HashEventCode();
        Object.Get<Button>()?.Clicked.Add(Button_OnClick);
    }

    private void Button_OnClick()
    {
        foreach (LESDoEventSelector selector in DoEvents)
            selector.DoEventByHashCode(CurrEventService);
    }
}
