using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Covers;
using Toolkit.Windows;

namespace Game.Modes.EndGame;

/// <summary>
/// The last window of every run: a frame for many views, of which the one made for the result is shown. A phase that has
/// nothing to tell but whether it was won has the plain one.
/// </summary>
public sealed class EndWindow : UIEndGameWithStraelWindow
{
    private DefaultResultScreen _plain = null!;
    private SceneObject? _view;

    public Template Plain { get; set; } = null!;
    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        base.OnCreated();
        _plain = Plain.AddTo(Object).Require<DefaultResultScreen>();
        _plain.Object.Require<Rect>().Stretch();
        // Over the windows of whatever phase was ended.
        _plain.Object.Require<Canvas>().OverridesSorting = true;
        _plain.Object.ActiveSelf = false;
        _plain.AddEventListener((_, _) => CloseWithStraelScreen());
    }

    public override void OnOpening()
    {
        _plain.Object.ActiveSelf = _view is null;
        if (_view is null)
            _plain.Activate([]);
    }

    public override void OnClosed()
    {
        _view?.ActiveSelf = false;
        _view = null;
    }

    /// <summary>The first view that takes a result has it.</summary>
    internal bool TryShow(SceneObject view)
    {
        if (_view is not null)
            return false;
        _view = view;
        view.ActiveSelf = true;
        return true;
    }

    protected override void OnCloseWithStraelScreen() => CloseWindow();
}

/// <summary>How one kind of result is shown. Its template is listed by the mode that ends with it.</summary>
public abstract class EndView<T> : Component, IWindowDataListener
{
    private EndWindow _window = null!;

    public void OnRegisterDataCallbacks(IUIWindow window)
    {
        _window = (EndWindow)window;
        window.RegisterDataListener<T>(result =>
        {
            if (Fits(result) && _window.TryShow(Object))
                Show(result);
        });
    }

    /// <summary>Where several views show the same kind, each takes its own share.</summary>
    protected virtual bool Fits(T result) => true;

    protected abstract void Show(T result);

    /// <summary>The player is done: the menu comes next.</summary>
    protected void Leave()
    {
        _window.CloseWithStraelScreen();
        OnLeave();
    }

    protected virtual void OnLeave() { }
}
