using System.Buffers;
using System.Collections;
using System.Numerics;

namespace Engine.Scenes;

/// <summary>
/// A thing in a scene: a name, a place in the tree, and components. Objects below a <see cref="Template"/>
/// belong to no scene and stay dormant. A destroyed object reads as destroyed at once; its hooks run at the frame's end.
/// </summary>
public sealed class SceneObject
{
    private static int s_lastId;

    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private List<Routine>? _routines;
    private bool _activeSelf = true;
    private bool _isActive;
    private bool _isBuried;

    internal SceneObject(GameLoop? loop, Scene? scene, string name, SceneObject? parent, bool isAssembling = false)
    {
        if (parent is { IsDestroyed: true })
            throw new InvalidOperationException($"'{name}' can't hang below '{parent.Name}', which is destroyed.");
        scene?.RequireOpen();
        Id = Interlocked.Increment(ref s_lastId);
        (LoopOrNone, Scene, Name, Parent, IsAssembling) = (loop, scene, name, parent, isAssembling);
        Transform = new Transform(this);
        Siblings?.Add(this);
        _isActive = ShouldBeActive;
    }

    /// <summary>Positive, never reused while the game runs.</summary>
    public int Id { get; }
    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Transform Transform { get; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>None for objects that belong to a template.</summary>
    public Scene? Scene { get; private set; }
    public GameLoop Loop => LoopOrNone ?? throw new InvalidOperationException($"'{Name}' belongs to a template.");
    public Template? Template { get; internal set; }
    public bool IsDestroyed { get; private set; }
    internal GameLoop? LoopOrNone { get; }

    /// <summary>True while a template's builder is at work: hooks wait until the whole tree stands.</summary>
    internal bool IsAssembling { get; private set; }

    /// <summary>The pool that lends this object out, if any.</summary>
    public ObjectPool? Pool { get; internal set; }

    internal List<SceneObject> ChildList => _children;

    public bool ActiveSelf
    {
        get => _activeSelf;
        set
        {
            if (_activeSelf == value || IsDestroyed)
                return;
            _activeSelf = value;
            RefreshTree();
        }
    }

    public bool ActiveInHierarchy => _isActive && !IsDestroyed;

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (IsDestroyed || Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    private List<SceneObject>? Siblings => Parent?._children ?? Scene?.RootList;

    private bool ShouldBeActive => _activeSelf && Scene is not null && !IsAssembling && (Parent?._isActive ?? true);

    public SceneObject AddChild(string name) => new(LoopOrNone, Scene, name, this);

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>Adds a component that <paramref name="setUp"/> configures before its first hook.</summary>
    public T Add<T>(Action<T> setUp)
        where T : Component, new()
    {
        var component = new T { Object = this };
        setUp(component);
        return Add(component);
    }

    public T Add<T>(T component)
        where T : Component
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"'{Name}' is destroyed.");
        if (component.Life != LifeStage.Loose)
            throw new InvalidOperationException($"{typeof(T).Name} hangs on '{component.Object.Name}' already.");
        component.Object = this;
        component.Life = LifeStage.Added;
        _components.Add(component);
        component.RefreshLife();
        return component;
    }

    /// <summary>Hangs this object below another, in whatever scene that is, or makes it a root of its own scene.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (IsDestroyed || parent == Parent)
            return;
        if (parent is { IsDestroyed: true })
            throw new InvalidOperationException($"'{Name}' can't hang below '{parent.Name}', which is destroyed.");
        if (parent is not null && parent.LoopOrNone != LoopOrNone)
            throw new InvalidOperationException(
                $"'{Name}' and '{parent.Name}' can't mix: one belongs to a template or another game."
            );
        for (SceneObject? at = parent; at is not null; at = at.Parent)
            if (at == this)
                throw new InvalidOperationException($"'{Name}' can't hang below itself.");
        Move(parent?.Scene ?? Scene, parent, keepWorld);
    }

    /// <summary>Makes this object a root of another scene, where it stands. <see cref="GameLoop.Lasting"/> outlives scene changes.</summary>
    public void MoveTo(Scene scene)
    {
        if (IsDestroyed || (Parent is null && Scene == scene))
            return;
        if (LoopOrNone != scene.Loop)
            throw new InvalidOperationException($"'{Name}' belongs to a template or another game.");
        scene.RequireOpen();
        Move(scene, null, keepWorld: true);
    }

    /// <summary>Gone for everyone from now on; the hooks run at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        if (LoopOrNone is { } loop)
            loop.Graveyard.BuryLater(this);
        else
            Bury();
    }

    /// <summary>Destroys after some game time, unless something else does first.</summary>
    public void Destroy(float afterSeconds) => Loop.Graveyard.DestroyLater(this, afterSeconds);

    /// <summary>Gone at once, hooks included.</summary>
    public void DestroyNow()
    {
        if (!IsDestroyed)
            MarkDestroyed();
        Bury();
    }

    /// <summary>Removes one component; as with objects, it reads as destroyed at once and its hooks run at the frame's end.</summary>
    public void Destroy(Component component)
    {
        if (component.IsDestroyed || component.Object != this)
            return;
        component.IsDestroyed = true;
        if (LoopOrNone is { } loop)
            loop.Graveyard.BuryLater(component);
        else
            _components.Remove(component);
    }

    public Routine StartRoutine(IEnumerator steps) => StartRoutine(steps, null);

    /// <summary>Stops every routine on this object, whichever component started it.</summary>
    public void StopRoutines() => StopRoutines(null);

    internal Routine StartRoutine(IEnumerator steps, Component? host)
    {
        var routine = new Routine(this, host, steps);
        if (!ActiveInHierarchy || host is { IsDestroyed: true })
        {
            Diagnostics.Log.Error($"No routine can start on '{Name}' while it is inactive.");
            routine.Stop();
            return routine;
        }
        (_routines ??= []).Add(routine);
        Loop.Routines.Begin(routine);
        return routine;
    }

    internal void StopRoutines(Component? host)
    {
        for (int i = (_routines?.Count ?? 0) - 1; i >= 0; i--)
            if (i < _routines!.Count && (host is null || _routines[i].Host == host))
                _routines[i].Stop();
    }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    /// <summary>Lets the hooks of a finished template tree run.</summary>
    internal void FinishAssembling()
    {
        IsAssembling = false;
        RefreshTree();
    }

    internal void Bury()
    {
        if (_isBuried)
            return;
        // A destroyed parent may be walking through its children right now, and drops them all anyway.
        if (Parent is not { IsDestroyed: true })
            Siblings?.Remove(this);
        DisableTree();
        BuryTree();
    }

    /// <summary>Buries one component of an object that lives on.</summary>
    internal void BuryAlone(Component component)
    {
        if (_isBuried || !_components.Contains(component))
            return;
        StopRoutines(component);
        component.SetRunning(false);
        component.EndLife();
        _components.Remove(component);
    }

    private void Move(Scene? scene, SceneObject? parent, bool keepWorld)
    {
        (Vector3 position, Quaternion rotation, Vector3 scale) = keepWorld
            ? (Transform.Position, Transform.Rotation, Transform.WorldScale)
            : default;
        Siblings?.Remove(this);
        Parent = parent;
        if (scene != Scene)
            SetScene(scene);
        Siblings?.Add(this);
        Transform.Touch();
        if (keepWorld)
            (Transform.Rotation, Transform.WorldScale, Transform.Position) = (rotation, scale, position);
        for (int i = 0; i < _components.Count; i++)
            GameLoop.Guard(
                _components[i],
                keepWorld ? static c => c.WhenParentChanged(true) : static c => c.WhenParentChanged(false)
            );
        RefreshTree();
    }

    private void SetScene(Scene? scene)
    {
        Scene = scene;
        foreach (SceneObject child in _children)
            child.SetScene(scene);
    }

    /// <summary>
    /// Carries a change of the active state down the tree. Every hook may change the tree again, so each visit looks afresh
    /// at what should be; the children are copied first because hooks may move them about.
    /// </summary>
    private void RefreshTree()
    {
        if (IsDestroyed || ShouldBeActive == _isActive)
            return;
        _isActive = !_isActive;
        if (!_isActive)
            StopRoutines(null);
        for (int i = 0; i < _components.Count; i++)
            _components[i].RefreshLife();

        int count = _children.Count;
        if (count == 0)
            return;
        SceneObject[] children = ArrayPool<SceneObject>.Shared.Rent(count);
        _children.CopyTo(children);
        for (int i = 0; i < count; i++)
            if (children[i].Parent == this)
                children[i].RefreshTree();
        Array.Clear(children, 0, count);
        ArrayPool<SceneObject>.Shared.Return(children);
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        Pool?.Forget(this);
        foreach (Component component in _components)
            component.IsDestroyed = true;
        foreach (SceneObject child in _children)
            if (!child.IsDestroyed)
                child.MarkDestroyed();
    }

    private void DisableTree()
    {
        StopRoutines(null);
        foreach (Component component in _components)
            component.SetRunning(false);
        foreach (SceneObject child in _children)
            child.DisableTree();
    }

    private void BuryTree()
    {
        if (_isBuried)
            return;
        _isBuried = true;
        foreach (Component component in _components)
            component.EndLife();
        foreach (SceneObject child in _children)
            child.BuryTree();
    }
}
