using Engine.Scenes;

namespace Toolkit.Windows;

/// <summary>
/// A part of a window that wants to hear of its life. All parts hear of all that happens;
/// only the per-frame calls pass over those that are switched off.
/// </summary>
public interface IWindowComponent
{
    bool isActiveAndEnabled => this is not Component component || component.IsActiveAndEnabled;
}

public interface IWindowCreatedHandler : IWindowComponent
{
    void OnCreated();
}

public interface IWindowDataListener : IWindowComponent
{
    void OnRegisterDataCallbacks(IUIWindow window);
}

public interface IWindowOpeningHandler : IWindowComponent
{
    void OnOpening();
}

public interface IWindowOpenedHandler : IWindowComponent
{
    void OnOpened();
}

public interface IWindowClosingHandler : IWindowComponent
{
    void OnClosing();
}

public interface IWindowClosedHandler : IWindowComponent
{
    void OnClosed();
}

public interface IWindowUpdateHandler : IWindowComponent
{
    void OnUpdate();
}

public interface IWindowLateUpdateHandler : IWindowComponent
{
    void OnLateUpdate();
}

public interface IWindowFixedUpdateHandler : IWindowComponent
{
    void OnFixedUpdate();
}

public interface IWindowLifeCircleHandler
    : IWindowCreatedHandler,
        IWindowOpeningHandler,
        IWindowOpenedHandler,
        IWindowClosingHandler,
        IWindowClosedHandler;
