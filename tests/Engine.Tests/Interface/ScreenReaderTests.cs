/*
 * Checks that ScreenReader finds buttons by their text, without markup or regard to case, or by
 * object name, and answers with a point in the window.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Tests.Interface;

public class ScreenReaderTests
{
    [Fact]
    public void It_finds_what_a_player_could_click_and_nothing_else()
    {
        var screen = new Screen();
        SceneObject fight = screen.Box("FightButton", 0, -400, 300, 100);
        fight.Add<Button>();
        Label label = fight.AddChild("text").Add<Rect>().Stretch().Object.Add<Label>();
        label.Text = "<color=white>Fight!</color>";
        var reader = new ScreenReader(screen.Stage);

        Assert.Equal(["Fight!"], reader.Texts());
        // Stage 0,-400 is 200 pixels below the window's middle at 270,480.
        Assert.Equal(new Vector2(270, 680), reader.Find("FIGHT!"));
        Assert.Equal(new Vector2(270, 680), reader.Find("FightButton"));
        Assert.Null(reader.Find("Fight"));

        // The curtain covers the stage: the button can't be clicked, yet its text still shows.
        screen.Box("curtain", 0, 0, 1080, 1920);
        Assert.Null(reader.Find("Fight!"));
        Assert.True(reader.Shows("Fight!"));

        fight.ActiveSelf = false;
        Assert.False(reader.Shows("Fight!"));
    }
}
