using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Toolkit.Windows;
using Game.Tutorials;

namespace Game.Screens.World;

/// <summary>How a thing stands in a window; what is left out is its place, its turn or its size at rest.</summary>
/// <param name="localRotation">In degrees.</param>
public readonly record struct PrefabInfo(
    Vector3? localPosition = null,
    Vector3? localRotation = null,
    Vector3? localScale = null
);

/// <summary>A window that shows things in the round: heroes, parts, chests. While one is open the flat windows fade away.</summary>
public abstract class WorldUIWindowBase : UIWindowBase
{
    /// <summary>Of the time in which the window moves.</summary>
    private const float FadeShare = 0.7f;

    private readonly HashSet<SceneObject> _contentItems = [];
    private SceneObject _worldContainer = null!;

    /// <summary>Tutorials that may stay.</summary>
    public List<TutorialScreen> AllowedTutorials { get; } = [];

    /// <summary>Where content stands, and where it is seen from.</summary>
    public Transform ContentAnchor { get; private set; } = null!;
    public Transform CameraAnchor { get; private set; } = null!;

    private WorldUICamera Overlay => WorldUICamera.Of(Loop);

    public override void OnCreated()
    {
        _worldContainer = Object.Scene!.Create($"{Object.Name}'s stage");
        _worldContainer.Transform.Position = Overlay.TakePlace();
        ContentAnchor = _worldContainer.AddChild("Content").Transform;
        CameraAnchor = _worldContainer.AddChild("Eye").Transform;
        CameraAnchor.LocalPosition = new Vector3(0, 1.9f, 13);
        CameraAnchor.LocalRotation = Facing.Towards(new Vector3(0, -0.07f, -1));
        _worldContainer.ActiveSelf = false;
    }

    public override void OnOpening()
    {
        if (Overlay.Open.Add(this) && Overlay.Open.Count == 1)
            FadeFlatWindows(isVisible: false, OpenAnimationTime);
        _worldContainer.ActiveSelf = true;
        Overlay.Show(this, CameraAnchor);
    }

    public override void OnClosing() => BringFlatWindowsBack();

    public override void OnClosed()
    {
        _worldContainer.ActiveSelf = false;
        Overlay.Hide(this);
    }

    /// <summary>Puts a thing on the window's stage, once; it goes with the window.</summary>
    public void SetContent(SceneObject item, in PrefabInfo info = default)
    {
        if (!_contentItems.Add(item))
            return;
        item.SetParent(ContentAnchor.Object, keepWorld: false);
        item.Transform.SetLocal(
            info.localPosition ?? Vector3.Zero,
            Engine.Motion.Angles.ToRotation(info.localRotation ?? Vector3.Zero),
            info.localScale ?? Vector3.One
        );
    }

    public void DestroyContentItem(SceneObject item)
    {
        if (_contentItems.Remove(item))
            item.Destroy();
    }

    public void DestroyAllContentItems()
    {
        foreach (SceneObject item in _contentItems)
            item.Destroy();
        _contentItems.Clear();
    }

    /// <summary>One that goes with its scene was never closed, and must leave neither camera nor darkness behind.</summary>
    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        BringFlatWindowsBack();
        Overlay.Hide(this);
        _worldContainer?.Destroy();
    }

    private void BringFlatWindowsBack()
    {
        if (Overlay.Open.Remove(this) && Overlay.Open.Count == 0)
            FadeFlatWindows(isVisible: true, CloseAnimationTime);
    }

    private void FadeFlatWindows(bool isVisible, float time)
    {
        bool hasTutorials = UIEvents.TryGetUIManager<TutorialScreen>(out _);
        UIEventsEx.SetOverlayWindowsVisible(
            isVisible,
            time * FadeShare,
            hasTutorials ? AllowedTutorials : null,
            isTutorExcludeList: true
        );
    }
}
