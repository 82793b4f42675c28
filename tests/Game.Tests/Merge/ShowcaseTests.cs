using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Game.Hero;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Shows;

namespace Game.Tests.Merge;

public sealed class ShowcaseTests : IDisposable
{
    private readonly BoardGame _game = new();
    private readonly SceneObject _screen;
    private readonly Button _close;

    public ShowcaseTests()
    {
        Scene scene = _game.Loop.Lasting;
        _screen = scene.Create("Screen");
        _screen.ActiveSelf = false;
        _close = scene.Create("Close").Add<Button>();
        SceneObject words = scene.Create("Words");
        MergeScreenInfo info = words.Add<MergeScreenInfo>(made => made.Values = words.Add<CanvasGroup>());
        scene
            .Create("Showcase")
            .Add<MergeManager>(made =>
            {
                (made.ScreenInfo, made.MergeScreen, made.Button) = (info, _screen, _close);
                made.PlayerModelAnchor = scene.Create("Anchor").Transform;
                made.Construct(new HeroBuilderService(scene));
            });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Each_level_of_a_part_is_shown_once_and_cannot_be_missed()
    {
        _game.Put(5, PartType.Hands_Hander, 2);
        BodyItem made = _game.Cells[5].Item!;
        Gloomhold.Services.CallOnCreateNewItemAfterMerge(made);
        Assert.Equal((true, 2), (_screen.ActiveSelf, _game.Loop.Get<Preferences>().GetInt("Hands_Hander", -1)));
        _close.Click();
        _game.Run(0.9f);
        Assert.True(_screen.ActiveSelf);
        _game.Run(0.2f);
        _close.Click();
        _game.Run(1);
        Assert.False(_screen.ActiveSelf);

        Gloomhold.Services.CallOnCreateNewItemAfterMerge(made);
        Assert.False(_screen.ActiveSelf);
        _game.Put(6, PartType.Hands_Hander, 3);
        Gloomhold.Services.CallOnCreateNewItemAfterMerge(_game.Cells[6].Item!);
        Assert.True(_screen.ActiveSelf);
    }
}
