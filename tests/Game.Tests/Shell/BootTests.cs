/*
 * Starts the boot scene with a mediation and a first scene of the test's choosing, and checks that
 * the game gets past a slow or broken mediation and admits a broken first scene. Boot registers
 * the asset and both scenes before it loads the boot scene, then runs frames of a tenth of a
 * second. The other tests look at the loading bar: its stages, its farewell and the scale of a
 * scene's progress.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Shell.Covers;
using Game.Start;
using Orix.Addressed;

namespace Game.Tests.Shell;

public sealed class BootTests
{
    private readonly GameLoop _loop = new();

    public BootTests()
    {
        _loop.Install(new ModelLibrary([]));
        Tweens.Install(_loop);
    }

    private void Boot(Func<Task> mediation, Action<Scene> initial, float seconds)
    {
        _loop.GetOrCreate<AssetCatalogue>().Add("screen", () => LoadScreens.First);
        _loop.Scenes.Register("first", initial);
        _loop.Scenes.Register(
            "boot",
            scene =>
                scene
                    .Create("Boot")
                    .Add<Bootstrap>(b =>
                        (b.SdkInstaller, b.InitialScene, b.FirstLoadSceenRef) = (mediation, "first", new("screen"))
                    )
        );
        _loop.Scenes.Load("boot");
        for (int i = 0; i < seconds * 10; i++)
            _loop.RunFrame(0.1f);
    }

    [Fact]
    public void The_first_scene_waits_for_the_mediation_but_not_for_ever()
    {
        bool hasBegun = false;
        // This task never completes. At 5 seconds the first scene still waits, and after 6 more it
        // has begun without the mediation.
        Boot(() => new TaskCompletionSource().Task, _ => hasBegun = true, 5);
        Assert.False(hasBegun);
        for (int i = 0; i < 60; i++)
            _loop.RunFrame(0.1f);
        Assert.True(hasBegun);
    }

    [Fact]
    public void A_mediation_that_fails_is_done_without()
    {
        bool hasBegun = false;
        Boot(() => throw new InvalidOperationException("no"), _ => hasBegun = true, 1);
        Assert.True(hasBegun);
    }

    [Fact]
    public void A_first_scene_that_fails_is_admitted()
    {
        Boot(() => Task.CompletedTask, _ => throw new InvalidOperationException("no"), 1);
        Assert.True(new ScreenReader(Stage.Of(_loop)).Shows("Close the game"));
    }

    [Fact]
    public void The_bar_keeps_to_its_stages_and_never_goes_back()
    {
        FirstLoadScreen screen = LoadScreens.First.Create(_loop.Lasting).Require<FirstLoadScreen>();
        int farewells = 0;
        FirstLoadScreen.OnDestroyed += () => farewells++;
        Assert.Equal(0, screen.Shown);
        (float Value, int Stage, float Shown)[] reports =
        [
            (0.5f, FirstLoadScreen.InitialScene, 0.5f),
            (0.2f, FirstLoadScreen.InitialScene, 0.5f),
            (1, FirstLoadScreen.InitialScene, 2 / 3f),
        ];
        // A report of 0.2 after 0.5 leaves the bar at 0.5, and a full report stops at 2/3, where
        // this stage ends.
        foreach ((float value, int stage, float shown) in reports)
        {
            screen.OnPercentLoad(value, stage);
            Assert.Equal(shown, screen.Shown, 0.001f);
        }
        // Twenty seconds without a report must not carry the bar past its stage.
        for (int i = 0; i < 200; i++)
            _loop.RunFrame(0.1f);
        Assert.Equal(2 / 3f, screen.Shown, 0.001f);

        FirstLoadScreen.Destroy();
        Assert.False(FirstLoadScreen.HasInstance);
        // With no instance left the second call does nothing, so the farewell is counted once.
        FirstLoadScreen.Destroy();
        for (int i = 0; i < 10; i++)
            _loop.RunFrame(0.1f);
        Assert.True(screen.IsDestroyed);
        Assert.Equal(1, farewells);
    }

    /// <summary>
    /// Progress up to 0.9 fills the first half and the last tenth the second: 0.45 / 0.9 / 2 =
    /// 0.25, and 0.5 + 0.05 / 0.1 / 2 = 0.75. Values outside 0 to 1 are clamped.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0.45, 0.25)]
    [InlineData(0.9, 0.5)]
    [InlineData(0.95, 0.75)]
    [InlineData(2, 1)]
    public void A_scene_coming_to_life_fills_half_of_the_bar(float loaded, float shown) =>
        Assert.Equal(shown, LoadSceneEx.ConvertValue(loaded), 0.0001f);
}
