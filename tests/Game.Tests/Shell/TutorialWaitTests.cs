using System.Collections;
using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Tutorials;

namespace Game.Tests.Shell;

public sealed class TutorialWaitTests
{
    private readonly GameLoop _loop = new();

    [Fact]
    public void A_step_goes_on_after_the_first_click()
    {
        Button button = _loop.Lasting.Create("Button").Add<Button>();
        IEnumerator click = TutorialYielders.WaitForClickOnButton(button);
        Assert.True(click.MoveNext());
        button.Click();
        button.Click();
        Assert.False(click.MoveNext());
        Assert.False(TutorialYielders.WaitForClickOnButton(null).MoveNext());
    }

    [Fact]
    public void A_step_goes_on_as_soon_as_its_place_is_there()
    {
        IEnumerator place = TutorialYielders.WaitForWorldObjectActive("door");
        Assert.True(place.MoveNext());
        _loop.Lasting.Create("Door").Add<TutorialWorldObject>(door => door.id = "door");
        Assert.False(place.MoveNext());
    }
}
