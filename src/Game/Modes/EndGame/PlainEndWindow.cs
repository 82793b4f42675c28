using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Covers;

namespace Game.Modes.EndGame;

/// <summary>The end of a phase that has nothing to tell but whether it was won.</summary>
public sealed class PlainEndWindow : UIEndGameWithStraelWindow
{
    private DefaultResultScreen _screen = null!;

    public Template Screen { get; set; } = null!;

    public override void OnCreated()
    {
        base.OnCreated();
        _screen = Screen.AddTo(Object).Require<DefaultResultScreen>();
        _screen.Object.Require<Rect>().Stretch();
        // Over the windows of whatever phase was ended.
        _screen.Object.Require<Canvas>().OverridesSorting = true;
        _screen.AddEventListener((_, _) => CloseWithStraelScreen());
    }

    public override void OnOpening() => _screen.Activate([]);

    protected override void OnCloseWithStraelScreen() => CloseWindow();
}
