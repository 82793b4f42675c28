/*
 * Gives a window a stage in the round, made once from a template and kept inactive until the
 * window opens. Opening switches the stage on, turns to the overlay camera and fades the flat
 * windows out. Closing brings the flat windows back at its start, while the stage is put away only
 * in OnClosed. The overlay's Open set is shared between such windows, so the fading depends on the
 * first to open and the last to leave. Things placed by SetContent are remembered, to be destroyed
 * singly or together.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.WorldWindows;

/// <summary>A window that shows things in the round: heroes, parts, chests. While one is open the flat windows fade away.</summary>
public abstract class WorldUIWindowBase : UIWindowBase
{
    /// <summary>Of the time in which the window moves.</summary>
    private const float FadeShare = 0.7f;

    /// <summary>
    /// What was placed by SetContent and not yet destroyed through this window. Membership keeps a
    /// thing from being placed twice, and limits the destroy methods to the window's own content.
    /// </summary>
    private readonly HashSet<SceneObject> _contentItems = [];

    /// <summary>The stage is made from it, once. Its root has a <see cref="WorldUIComponentsContainer"/>.</summary>
    public Template? WorldContainerPrefab { get; set; } = WorldUIComponentsContainer.Plain;

    /// <summary>Tutorials that may stay.</summary>
    public List<TutorialScreen> AllowedTutorials { get; } = [];

    /// <summary>None before the window is created.</summary>
    public WorldUIComponentsContainer? WorldContainer { get; private set; }

    private WorldUICamera Overlay => WorldUICamera.Of(Loop);

    public override void OnCreated()
    {
        // Without a template WorldContainer stays null; the methods below test for that and place
        // nothing.
        if (WorldContainerPrefab is null)
        {
            Log.Error("WorldUIComponentsContainer prefab is null");
            return;
        }
        WorldContainer = WorldContainerPrefab.Create(Loop.Lasting).Require<WorldUIComponentsContainer>();
        // A position of zero counts as not chosen, so such a stage is given a place by the
        // overlay.
        if (WorldContainer.ContainerWorldPos == default)
            WorldContainer.ContainerWorldPos = Overlay.TakePlace();
        RegisterInterfacesRecursively(WorldContainer);
        SetContainerState(isActive: false);
        if (WorldContainer.BGCanvas is { } background)
            PutBehind(background, WorldContainer.BgCanvasPlaneDistance);
    }

    public override void OnOpening()
    {
        // Add is false for a window already in the set, and only the step from 0 to 1 fades. A
        // second window opening over the first changes nothing.
        if (Overlay.Open.Add(this) && Overlay.Open.Count == 1)
            FadeFlatWindows(isVisible: false, OpenAnimationTime);
        SetContainerState(isActive: true);
        if (WorldContainer is not null)
            Overlay.SetActive(true, this);
    }

    /// <summary>
    /// Starts the flat windows' return while the stage is still active, so it stays there through
    /// the closing animation.
    /// </summary>
    public override void OnClosing() => BringFlatWindowsBack();

    public override void OnClosed()
    {
        SetContainerState(isActive: false);
        Overlay.SetActive(false, this);
    }

    /// <summary>Puts a thing on the window's stage, once; it stays until it is destroyed, or the window is.</summary>
    /// <returns>What stands there: the thing itself, or its copy.</returns>
    [return: NotNullIfNotNull(nameof(item))]
    public T? SetContent<T>(T? item, in PrefabInfo info = default)
        where T : Component
    {
        if (item is null || _contentItems.Contains(item.Object))
            return item;
        T placed = info.isPrefab ? Copy(item) : item;
        SetContent(placed.Object, info);
        return placed;
    }

    public void SetContent(SceneObject item, in PrefabInfo info = default)
    {
        // The container is tested first, so that nothing is remembered that could not be placed.
        if (WorldContainer is null || !_contentItems.Add(item))
            return;
        // A missing index, or one without an anchor, falls back to the common content anchor.
        Transform parent =
            info.customAnchorIndex is { } index && GetCustomContentAnchor(index, out Transform? anchor)
                ? anchor
                : WorldContainer.ContentAnchor;
        item.SetParent(parent.Object, keepWorld: false);
        item.Transform.SetLocal(
            info.localPosition ?? Vector3.Zero,
            Angles.ToRotation(info.localRotation ?? Vector3.Zero),
            info.localScale ?? Vector3.One
        );
    }

    /// <summary>Only what stands on this window's stage.</summary>
    public void DestroyContentItem(Component item) => DestroyContentItem(item.Object);

    public void DestroyContentItem(SceneObject item)
    {
        // Removing comes first: a thing that isn't in the set is left alone.
        if (_contentItems.Remove(item))
            item.Destroy();
    }

    public void DestroyAllContentItems()
    {
        foreach (SceneObject item in _contentItems)
            item.Destroy();
        _contentItems.Clear();
    }

    public bool GetCustomContentAnchor(int index, [NotNullWhen(true)] out Transform? anchor)
    {
        // A negative or too large index gives null here, as does a window without a stage, so the
        // result is false and nothing is thrown.
        anchor = WorldContainer?.CustomContentAnchors.ElementAtOrDefault(index);
        return anchor is not null;
    }

    /// <summary>One that goes with its scene was never closed, and must leave neither camera nor darkness behind.</summary>
    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // Does nothing if the window was closed properly, since it has then left the Open set
        // already.
        BringFlatWindowsBack();
        Overlay.SetActive(false, this);
        // The stage was created under Loop.Lasting, not under this window, so it must be destroyed
        // by hand.
        WorldContainer?.Object.Destroy();
    }

    private T Copy<T>(T item)
        where T : Component
    {
        Template template =
            item.Object.Template ?? throw new ArgumentException($"'{item.Object.Name}' is no template.", nameof(item));
        return template.Create(Loop.Lasting).Require<T>();
    }

    private void PutBehind(Canvas background, int distance)
    {
        background.Object.SetParent(Object, keepWorld: false);
        // Higher distances give lower orders: the default 100 becomes -100, and 200 would lie
        // below it at -200.
        background.Object.Get<Rect>()?.Stretch();
        (background.OverridesSorting, background.Order) = (true, -distance);
    }

    private void SetContainerState(bool isActive)
    {
        if (WorldContainer is not { Object: { } stage })
            return;
        // Detached first, so that the local scale of one is also its scale in the world.
        stage.SetParent(null);
        (stage.Transform.Position, stage.Transform.LocalScale) = (WorldContainer.ContainerWorldPos, Vector3.One);
        stage.ActiveSelf = isActive;
    }

    private void BringFlatWindowsBack()
    {
        if (Overlay.Open.Remove(this) && Overlay.Open.Count == 0)
            FadeFlatWindows(isVisible: true, CloseAnimationTime);
    }

    private void FadeFlatWindows(bool isVisible, float time)
    {
        // The allowed tutorials are passed only if a manager for tutorials exists. The fade takes
        // 0.7 of the given time, so a move of 1 s fades in 0.7 s.
        bool hasTutorials = UIEvents.TryGetUIManager<TutorialScreen>(out _);
        UIEventsEx.SetOverlayWindowsVisible(
            isVisible,
            time * FadeShare,
            hasTutorials ? AllowedTutorials : null,
            isTutorExcludeList: true
        );
    }
}
