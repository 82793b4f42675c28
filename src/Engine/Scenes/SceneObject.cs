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
    private bool _activeSelf = true;

    internal SceneObject(GameLoop? loop, Scene? scene, string name, SceneObject? parent)
    {
        Id = Interlocked.Increment(ref s_lastId);
        (LoopOrNone, Scene, Name, Transform) = (loop, scene, name, new Transform(this));
        Attach(parent, Transform);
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
    internal bool IsAssembling { get; set; }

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

    public bool ActiveInHierarchy { get; private set; }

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
        component.Object = this;
        _components.Add(component);
        Refresh(component);
        return component;
    }

    /// <summary>The first component of a class or interface on this object.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (Component component in _components)
            if (component is T wanted && !component.IsDestroyed)
                return wanted;
        return null;
    }

    public T Require<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"'{Name}' has no {typeof(T).Name}.");

    public T? GetInParents<T>(bool includeSelf = true)
        where T : class
    {
        for (SceneObject? at = includeSelf ? this : Parent; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? GetInChildren<T>(bool includeInactive = true)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (SceneObject child in _children)
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Adds every matching component of this tree to <paramref name="found"/>, parents first.</summary>
    public void Collect<T>(ICollection<T> found, bool includeInactive = true)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        foreach (Component component in _components)
            if (component is T wanted && !component.IsDestroyed)
                found.Add(wanted);
        foreach (SceneObject child in _children)
            child.Collect(found, includeInactive);
    }

    /// <summary>The first object below with this name, parents before children.</summary>
    public SceneObject? Find(string name)
    {
        foreach (SceneObject child in _children)
            if (child.Name == name)
                return child;
        foreach (SceneObject child in _children)
            if (child.Find(name) is { } found)
                return found;
        return null;
    }

    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (IsDestroyed || parent == Parent)
            return;
        for (SceneObject? at = parent; at is not null; at = at.Parent)
            if (at == this)
                throw new InvalidOperationException($"'{Name}' can't hang below itself.");
        (Vector3 position, Quaternion rotation, Vector3 scale) = (Transform.Position, Transform.Rotation, Transform.WorldScale);
        Detach();
        Attach(parent, Transform);
        if (keepWorld)
            (Transform.Rotation, Transform.WorldScale, Transform.Position) = (rotation, scale, position);
        RefreshTree();
    }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    /// <summary>Gone for everyone from now on; the hooks run at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        if (LoopOrNone is { } loop)
            loop.BuryLater(this);
        else
            Bury();
    }

    public void Destroy(Component component)
    {
        if (component.IsDestroyed || component.Object != this)
            return;
        component.IsDestroyed = true;
        Refresh(component);
        if (component.HasCreated)
            LoopOrNone?.Guard(component, static c => c.WhenDestroyed());
        _components.Remove(component);
    }

    private List<SceneObject>? Siblings => Parent?._children ?? Scene?.RootList;

    internal void Bury()
    {
        Detach();
        BuryTree();
    }

    private void BuryTree()
    {
        foreach (Component component in _components)
            component.Object.Refresh(component);
        foreach (Component component in _components)
            if (component.HasCreated)
                LoopOrNone?.Guard(component, static c => c.WhenDestroyed());
        foreach (SceneObject child in _children)
            child.BuryTree();
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (Component component in _components)
            component.IsDestroyed = true;
        foreach (SceneObject child in _children)
            child.MarkDestroyed();
    }

    private void Attach(SceneObject? parent, Transform transform)
    {
        Parent = parent;
        if (parent is not null)
            Scene = parent.Scene;
        Siblings?.Add(this);
        transform.Touch();
        ActiveInHierarchy = IsActiveNow();
    }

    private void Detach()
    {
        Siblings?.Remove(this);
        Parent = null;
    }

    internal void MoveTo(Scene scene)
    {
        Detach();
        SetScene(scene);
        scene.RootList.Add(this);
    }

    private void SetScene(Scene? scene)
    {
        Scene = scene;
        foreach (SceneObject child in _children)
            child.SetScene(scene);
    }

    private bool IsActiveNow() => _activeSelf && Scene is not null && !IsAssembling && (Parent?.ActiveInHierarchy ?? true);

    /// <summary>Carries a change of the active state down the tree. Hooks may change the tree while this runs.</summary>
    internal void RefreshTree()
    {
        bool active = IsActiveNow();
        if (active == ActiveInHierarchy && !IsAssembling && _components.TrueForAll(c => c.IsRunning == c.IsActiveAndEnabled))
            return;
        ActiveInHierarchy = active;
        for (int i = 0; i < _components.Count; i++)
            Refresh(_components[i]);
        for (int i = 0; i < _children.Count; i++)
            _children[i].RefreshTree();
    }

    internal void Refresh(Component component)
    {
        if (LoopOrNone is not { } loop)
            return;
        if (component.IsActiveAndEnabled || (ActiveInHierarchy && !component.IsDestroyed))
            CreateOnce(component, loop);
        bool run = component.IsActiveAndEnabled;
        if (run == component.IsRunning)
            return;
        component.IsRunning = run;
        if (run)
        {
            loop.Join(component);
            loop.Guard(component, static c => c.WhenEnabled());
        }
        else
        {
            loop.Leave(component);
            loop.Guard(component, static c => c.WhenDisabled());
        }
    }

    private static void CreateOnce(Component component, GameLoop loop)
    {
        if (component.HasCreated)
            return;
        component.HasCreated = true;
        loop.Guard(component, static c => c.WhenCreated());
    }
}
