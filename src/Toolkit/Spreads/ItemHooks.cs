namespace Orix.ItemsSpread;

/// <summary>An item that is about to be made. Whoever starts a spread may pick another one, give it a worth or call it off.</summary>
public readonly record struct ItemPreCreateData(
    SpreadItem? Prefab,
    bool CancelSpawn,
    ulong SpreadID,
    int CurrencyType,
    float CurrencyAmount,
    object? Context
);

/// <summary>An item that sets off, and the effect it does so with.</summary>
public readonly record struct ItemOnPathStartData(SpreadItem Item, bool IsSpawnParticle, float ParticleScaleMult);

/// <summary>An item that has arrived or was stopped, and the effect it goes with.</summary>
public readonly record struct ItemOnPathEndData(SpreadItem Item, bool IsSpawnParticle, float ParticleScaleMult);
