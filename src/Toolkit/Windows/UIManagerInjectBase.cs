/*
 * Lets a container build the windows and can tie the layer's canvas to the main camera. Construct
 * stores the container that InstantiateWindow uses, so it has to run before the first window is
 * created; without it, creation takes the base class's way. WhenDestroyed ends the camera
 * subscription that Construct began.
 */
using Engine.Composition;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Utils;

namespace Toolkit.Windows;

/// <summary>A manager whose windows get their services from the scene's container.</summary>
public abstract class UIManagerInjectBase<TId> : UIManagerBase<TId>, IInitializable
    where TId : struct, Enum
{
    private readonly HashSet<TId> _windowsListBuffer = [];
    private Container? _sceneContext;
    /// <summary>
    /// Set only when the camera is injected, so it also tells WhenDestroyed whether there is a
    /// subscription to end.
    /// </summary>
    private DataProvider<Camera>? _mainCameraProvider;

    /// <summary>Paints this layer right over the main camera's picture, below what later cameras show.</summary>
    public virtual bool AutoInjectMainCamera => false;

    public void Construct(Container container, DataProvider<Camera> mainCamera)
    {
        _sceneContext = container;
        if (!AutoInjectMainCamera)
            return;
        _mainCameraProvider = mainCamera;
        mainCamera.OnValueChanged += TakeCamera;
        // Takes the present camera at once instead of waiting for the next change.
        TakeCamera(mainCamera.Value);
    }

    /// <summary>Changes the listed windows at once, or all but them.</summary>
    public void SetWindowsAplha(IEnumerable<TId> ids, float alpha, bool isExcludeList)
    {
        _windowsListBuffer.Clear();
        _windowsListBuffer.UnionWith(ids);
        foreach ((TId id, UIWindowBase window) in Windows)
            if (_windowsListBuffer.Contains(id) != isExcludeList && window.Object.Get<CanvasGroup>() is { } group)
                group.Alpha = alpha;
    }

    protected override UIWindowBase InstantiateWindow(Template template, SceneObject container) =>
        _sceneContext is null
            ? base.InstantiateWindow(template, container)
            : _sceneContext.Create(template, container).Require<UIWindowBase>();

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        if (_mainCameraProvider is not null)
            _mainCameraProvider.OnValueChanged -= TakeCamera;
    }

    private void TakeCamera(Camera? camera)
    {
        if (Object.Get<Canvas>() is { } canvas)
            canvas.RenderCamera = camera;
    }
}
