namespace Game.Shell.Mediation;

/// <summary>Who may show advertisements.</summary>
public enum NetworkMediatorType
{
    Dummy = 0,

    /// <summary>The game's own rules over a port.</summary>
    Ported = 1,
}

/// <summary>Where the tunable records may come from.</summary>
public enum RemoteDataMediatorType
{
    /// <summary>Only the built-in values.</summary>
    Dummy = 0,

    /// <summary>A file in the player's folder.</summary>
    Local = 1,
}

/// <summary>The services to use, the favourite of each kind first.</summary>
public sealed record SDKConfig(
    IReadOnlyList<RemoteDataMediatorType>? remoteDataMediatorTypes,
    IReadOnlyList<NetworkMediatorType>? networkMediatorTypes
)
{
    /// <summary>The lower the sooner; what isn't listed comes last.</summary>
    public int GetPriority(RemoteDataMediatorType type) => PlaceIn(remoteDataMediatorTypes, type);

    /// <inheritdoc cref="GetPriority(RemoteDataMediatorType)"/>
    public int GetPriority(NetworkMediatorType type) => PlaceIn(networkMediatorTypes, type);

    private static int PlaceIn<T>(IReadOnlyList<T>? types, T type)
    {
        for (int i = 0; i < types?.Count; i++)
            if (EqualityComparer<T>.Default.Equals(types[i], type))
                return i;
        return int.MaxValue;
    }
}
