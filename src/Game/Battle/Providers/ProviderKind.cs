namespace Game.Battle.Providers;

/// <summary>What becomes of a component when its list is applied.</summary>
public enum ProviderKind
{
    /// <summary>It stays on the entity.</summary>
    Plain,

    /// <summary>It stays until a system has done what it asks for.</summary>
    Request,

    /// <summary>It gives the player an ability.</summary>
    Passive,

    /// <summary>It is sent to the systems.</summary>
    Event,

    /// <summary>It changes another component.</summary>
    Override,

    /// <summary>It stays and holds a list for later.</summary>
    Container,
}
