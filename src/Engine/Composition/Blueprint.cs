/*
 * Reads by reflection what a type's constructor and Construct methods ask for, and calls them with
 * arguments from a lookup that the container passes in. A new object goes through Create and then
 * Inject; one that exists already only through Inject. The lookup decides what happens when an
 * argument is missing, going by the Need that describes it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Composition;

/// <summary>What a type needs to be built: its fullest constructor and its methods named Construct. Read once per type.</summary>
internal sealed class Blueprint
{
    private static readonly ConcurrentDictionary<Type, Blueprint> s_known = new();

    private readonly Type _type;
    private readonly ConstructorInfo? _constructor;
    private readonly Need[] _constructorNeeds;
    private readonly (MethodInfo Method, Need[] Needs)[] _methods;

    private Blueprint(Type type)
    {
        _type = type;
        // Only public constructors count, and the first wins among equally long ones. Without any
        // this is null, which is no error yet: such a type can still be injected into, and only
        // Create throws.
        _constructor = type.GetConstructors().MaxBy(c => c.GetParameters().Length);
        var nullability = new NullabilityInfoContext();
        _constructorNeeds = _constructor is null ? [] : ReadNeeds(_constructor, nullability);
        _methods = [.. FindConstructMethods(type).Select(m => (m, ReadNeeds(m, nullability)))];
    }

    public static Blueprint Of(Type type) => s_known.GetOrAdd(type, static t => new Blueprint(t));

    public object Create(Func<Need, object?> find)
    {
        if (_constructor is null || _type.IsAbstract)
            throw new InvalidOperationException($"{_type.Name} has no public constructor.");
        // Every argument is found before the constructor runs. Unwrapped exceptions let the caller
        // catch what the constructor threw, not a TargetInvocationException.
        return _constructor.Invoke(
            BindingFlags.DoNotWrapExceptions,
            null,
            Array.ConvertAll(_constructorNeeds, n => find(n)),
            null
        );
    }

    public void Inject(object target, Func<Need, object?> find)
    {
        foreach ((MethodInfo method, Need[] needs) in _methods)
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, Array.ConvertAll(needs, n => find(n)), null);
    }

    /// <summary>Those of base classes first; an overridden one runs once.</summary>
    private static IEnumerable<MethodInfo> FindConstructMethods(Type type)
    {
        // Each class is asked only for its own methods, because a derived type doesn't report the
        // private ones of its bases.
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var line = new Stack<Type>();
        for (Type? at = type; at is not null; at = at.BaseType)
            line.Push(at);
        // The stack yields the topmost base first. If A declares a virtual Construct and B
        // overrides it, only A's entry passes the test, and invoking it on a B runs B's body once.
        return line.SelectMany(t => t.GetMethods(Own)).Where(m => m.Name == "Construct" && m.GetBaseDefinition() == m);
    }

    private static Need[] ReadNeeds(MethodBase method, NullabilityInfoContext nullability) =>
        [.. method.GetParameters().Select(p => Need.Read(p, nullability))];
}

/// <summary>One argument. An optional one is left at its default when nothing provides it.</summary>
internal sealed record Need(Type Type, bool IsOptional, object? Default)
{
    /// <summary>Asked for by name, as happens in the middle of a fight.</summary>
    public static class Of<T>
    {
        public static readonly Need Required = new(typeof(T), false, null);
        public static readonly Need Optional = new(typeof(T), true, null);
    }

    public static Need Read(ParameterInfo parameter, NullabilityInfoContext nullability)
    {
        // A nullable parameter without a default counts as optional too, and gets null when
        // nothing provides it.
        bool isNullable = nullability.Create(parameter).WriteState == NullabilityState.Nullable;
        return new Need(
            parameter.ParameterType,
            isNullable || parameter.HasDefaultValue,
            parameter.HasDefaultValue ? parameter.DefaultValue : null
        );
    }
}
