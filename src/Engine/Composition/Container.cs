using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Composition;

/// <summary>
/// Builds the services of a scene and hands them to whoever asks in a constructor or in a method named Construct.
/// Bind first, then <see cref="Build"/>; the services are initialised when the scene has loaded and disposed when it goes.
/// A child container sees all that its parent holds.
/// </summary>
public sealed class Container
{
    private readonly Scene _scene;
    private readonly Container? _parent;
    private readonly List<Container> _children = [];
    private readonly List<Binding> _bindings = [];
    private readonly Dictionary<Type, List<Binding>> _byKey = [];
    private readonly Lifeline _lifeline;
    private readonly RequestChain _chain;
    private int _builtCount;
    private bool _isBuilt;
    private bool _hasEnded;

    public Container(Scene scene, Container? parent = null)
    {
        if (parent is not null && parent._children.Exists(c => c._scene == scene))
            throw new InvalidOperationException($"The scene '{scene.Name}' has its container already.");
        (_scene, _parent) = (scene, parent);
        _lifeline = new Lifeline(scene.Loop);
        _chain = parent?._chain ?? new RequestChain();
        parent?._children.Add(this);
        scene.WhenUnloading(End);
        BindInstance(this, Contracts.Self);
        BindInstance(scene, Contracts.Self);
        BindInstance(scene.Loop, Contracts.Self);
    }

    /// <summary>One instance, made by its fullest constructor.</summary>
    public void Bind<T>(Contracts contracts = Contracts.SelfAndInterfaces)
        where T : class => Add(typeof(T), contracts, _ => Create<T>());

    /// <summary>An instance that exists. Nothing is injected into it; see <see cref="Inject"/>.</summary>
    public void BindInstance<T>(T instance, Contracts contracts = Contracts.SelfAndInterfaces)
        where T : class => BindInstance(instance.GetType(), instance, contracts);

    /// <summary>The same under a wider type than its own, and that type's interfaces.</summary>
    public void BindInstance(Type type, object instance, Contracts contracts = Contracts.SelfAndInterfaces) =>
        Add(type, contracts, _ => instance);

    /// <summary>A component of a new object in the scene, which owns it.</summary>
    public void BindTemplate<T>(Template template, string? name = null, Contracts contracts = Contracts.SelfAndInterfaces)
        where T : class =>
        Add(
            typeof(T),
            contracts,
            binding =>
            {
                SceneObject made = template.Create(
                    _scene,
                    prepare: root =>
                    {
                        root.Name = name ?? root.Name;
                        binding.Instance = FindIn<T>(root);
                        InjectTree(root);
                    }
                );
                return FindIn<T>(made);
            }
        );

    /// <summary>
    /// Says when a class, or all that extend a type, have their turn: lower first, 0 unless told, equal ones as bound.
    /// They are disposed in the reverse order of their initialisation. Call it before they are built.
    /// </summary>
    public void Order<T>(int? initialize = null, int? tick = null, int? fixedTick = null) =>
        Order(typeof(T), initialize, tick, fixedTick);

    public void Order(Type type, int? initialize = null, int? tick = null, int? fixedTick = null) =>
        _lifeline.SetOrder(type, initialize, tick, fixedTick);

    /// <summary>
    /// Makes everything bound so far. Throws when something is missing, naming all who asked for it.
    /// What is bound later is made when it is resolved, at the end of the running initialisation, or by another call.
    /// </summary>
    public void Build()
    {
        BuildRest();
        if (_isBuilt)
            return;
        _isBuilt = true;
        _scene.WhenLoaded(() =>
        {
            if (!_hasEnded)
                _lifeline.Begin(BuildLatecomers);
        });
    }

    public bool HasBinding<T>() => HasBinding(typeof(T));

    public bool HasBinding(Type type) => _byKey.ContainsKey(type) || (_parent?.HasBinding(type) ?? false);

    public T Resolve<T>()
        where T : class => (T)Find(Need.Of<T>.Required)!;

    public T? TryResolve<T>()
        where T : class => (T?)Find(Need.Of<T>.Optional);

    /// <summary>Everything bound under a type, the parent's first.</summary>
    public IReadOnlyList<T> ResolveAll<T>()
        where T : class => (T[])FindAll(typeof(T));

    /// <summary>Makes an object that the container doesn't keep.</summary>
    public T Create<T>()
        where T : class
    {
        using RequestChain.Link link = _chain.Enter(typeof(T));
        var blueprint = Blueprint.Of(typeof(T));
        object made = blueprint.Create(Find);
        blueprint.Inject(made, Find);
        return (T)made;
    }

    /// <summary>Creates from a template; the services are injected before any hook runs.</summary>
    public SceneObject Create(
        Template template,
        SceneObject? parent = null,
        Vector3 position = default,
        Quaternion? rotation = null
    ) => template.Create(_scene, parent, position, rotation, InjectTree);

    /// <summary>Calls the object's methods named Construct with what they ask for.</summary>
    public void Inject(object target)
    {
        using RequestChain.Link link = _chain.Enter(target.GetType());
        Blueprint.Of(target.GetType()).Inject(target, Find);
    }

    /// <summary>Injects into every component of a tree, inactive ones too.</summary>
    public void InjectTree(SceneObject root)
    {
        var components = new List<Component>();
        root.Collect(components);
        components.ForEach(Inject);
    }

    private void End()
    {
        if (_hasEnded)
            return;
        _hasEnded = true;
        while (_children.Count > 0)
            _children[^1].End();
        _lifeline.End();
        _parent?._children.Remove(this);
    }

    private static T FindIn<T>(SceneObject root)
        where T : class =>
        root.GetInChildren<T>() ?? throw new InvalidOperationException($"'{root.Name}' has no {typeof(T).Name}.");

    private void Add(Type type, Contracts contracts, Func<Binding, object> make)
    {
        _scene.RequireOpen();
        var binding = new Binding(type, contracts, _bindings.Count, make);
        _bindings.Add(binding);
        foreach (Type key in binding.Keys)
        {
            if (!_byKey.TryGetValue(key, out List<Binding>? sharing))
                _byKey[key] = sharing = [];
            sharing.Add(binding);
        }
    }

    private void BuildRest()
    {
        while (_builtCount < _bindings.Count)
            InstanceOf(_bindings[_builtCount++]);
    }

    /// <summary>What a service binds while it initialises is built and initialised before the next one's turn.</summary>
    private void BuildLatecomers()
    {
        while (_builtCount < _bindings.Count)
        {
            try
            {
                BuildRest();
            }
            catch (Exception e)
            {
                Log.Error("A service that was bound late could not be built.", e);
            }
        }
    }

    private object InstanceOf(Binding binding)
    {
        if (binding.Instance is { } ready)
            return ready;
        if (binding.IsBeingMade)
            throw _chain.Circle(binding.Type);
        object made = binding.Make();
        if (binding.IsLookedAfter)
            _lifeline.Add(made, binding.Place);
        return made;
    }

    private object? Find(Need need)
    {
        for (Container? at = this; at is not null; at = at._parent)
        {
            if (!at._byKey.TryGetValue(need.Type, out List<Binding>? found))
                continue;
            return found.Count == 1 ? at.InstanceOf(found[0]) : throw _chain.Several(need.Type, found.Select(b => b.Type));
        }
        if (ListedBy(need.Type) is { } element)
            return FindAll(element);
        return need.IsOptional ? need.Default : throw _chain.Missing(need.Type);
    }

    private static Type? ListedBy(Type type)
    {
        if (type.IsSZArray)
            return type.GetElementType();
        return
            type.IsGenericType
            && (
                type.GetGenericTypeDefinition() == typeof(IReadOnlyList<>)
                || type.GetGenericTypeDefinition() == typeof(IEnumerable<>)
            )
            ? type.GenericTypeArguments[0]
            : null;
    }

    private Array FindAll(Type type)
    {
        var found = new List<object>();
        CollectAll(type, found);
        var all = Array.CreateInstance(type, found.Count);
        ((System.Collections.ICollection)found).CopyTo(all, 0);
        return all;
    }

    private void CollectAll(Type type, List<object> found)
    {
        _parent?.CollectAll(type, found);
        if (_byKey.TryGetValue(type, out List<Binding>? bindings))
            foreach (Binding binding in bindings.ToArray())
                found.Add(InstanceOf(binding));
    }
}
