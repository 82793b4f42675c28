/*
 * Builds one SelectStyleButton on a bare scene object and checks which events it raises and under
 * which tutorial name it is found. The constructor hooks a callback to each SelectStyleEvents
 * value that writes the event's name into a shared list. The tab asks for its progress through a
 * delegate that reads a field, so a test changes the field and then calls RefreshState. Told joins
 * the list and empties it, so an assertion sees only what came since the last one.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Bar;
using Game.Shell.Tutorials;
using Toolkit.LocalEvents;

namespace Game.Tests.Merge;

public sealed class StyleTabTests
{
    private readonly GameLoop _loop = new();
    private readonly List<string> _told = [];
    private readonly SelectStyleButton _tab;
    private SelectStyleButton.StyleProgress _progress = new(false, 10, 4);

    public StyleTabTests()
    {
        Tweens.Install(_loop);
        SceneObject root = _loop.Lasting.Create("Tab");
        root.Add<Rect>();
        root.Add<Button>();
        LESAggregator events = root.Add<LESAggregator>();
        foreach (SelectStyleEvents happened in Enum.GetValues<SelectStyleEvents>())
            events.AddCallback(happened, () => _told.Add(happened.ToString()));
        TutorialWorldObject anchor = root.Add<TutorialWorldObject>(it =>
            it.activeMode = TutorialWorldObject.Lifecycle.FromScript
        );
        _tab = root.Add<SelectStyleButton>(tab => (tab.LesAggregator, tab.TutorialWorldObject) = (events, anchor));
        _tab.SetStyle(Style(ItemComplectType.Mechanical), _ => _progress);
    }

    [Fact]
    public void A_tab_tells_what_has_changed_and_nothing_else()
    {
        _tab.RefreshState();
        Assert.Equal("OnSetUnrevelated OnHideNotification OnSetInactiveStyle", Told());
        _tab.RefreshState();
        Assert.Equal("", Told());
        (_tab.IsFocused, _progress) = (true, new(true, 10, 10));
        // The notification stays hidden between the two refreshes, so its event is not told again.
        // With animation the focused tab tells OnRunActiveStyle.
        _tab.RefreshState(useAnimation: true);
        Assert.Equal("OnSetRevelated OnSetUnlockedStyle OnRunActiveStyle", Told());
        (_tab.IsFocused, _tab.IsNotificationActive) = (false, true);
        _tab.RefreshState();
        Assert.Equal("OnShowNotification OnSetInactiveStyle", Told());
    }

    [Fact]
    public void Tutorials_find_the_tab_by_its_style()
    {
        Assert.True(TutorialWorldObject.TryGetWObject("style_Mechanical", out Transform? found, out _));
        Assert.Equal(_tab.Transform, found);
        // The new style must replace the old name, not add a second one beside it.
        _tab.SetStyle(Style(ItemComplectType.Monster), _ => _progress);
        Assert.False(TutorialWorldObject.TryGetWObject("style_Mechanical", out _, out _));
        Assert.True(TutorialWorldObject.TryGetWObject("style_Monster", out _, out _));
        // The name is still the same here; switching the object off is enough to make the lookup
        // fail.
        _tab.Object.ActiveSelf = false;
        Assert.False(TutorialWorldObject.TryGetWObject("style_Monster", out _, out _));
    }

    private static ItemComplect Style(ItemComplectType type) => new() { type = type, openCost = new(CurrencyType.TechToken, 10) };

    private string Told()
    {
        string told = string.Join(' ', _told);
        _told.Clear();
        return told;
    }
}
