namespace Engine.Composition;

/// <summary>One instance of a container, announced first and made when it is needed.</summary>
internal sealed class Binding(Type type, Contracts contracts, int place, Func<Binding, object> make)
{
    public Type Type => type;

    /// <summary>Its number in the order of binding.</summary>
    public int Place => place;

    /// <summary>May be set while it is still being made, so that parts of one object can ask for each other.</summary>
    public object? Instance { get; set; }

    public bool IsBeingMade { get; private set; }

    /// <summary>What is bound only under its own type is looked after by someone else.</summary>
    public bool IsLookedAfter => contracts.HasFlag(Contracts.Interfaces);

    public IEnumerable<Type> Keys =>
        (contracts.HasFlag(Contracts.Self) ? [type] : Type.EmptyTypes).Concat(IsLookedAfter ? type.GetInterfaces() : []);

    public object Make()
    {
        IsBeingMade = true;
        try
        {
            return Instance = make(this);
        }
        catch
        {
            Instance = null;
            throw;
        }
        finally
        {
            IsBeingMade = false;
        }
    }
}
