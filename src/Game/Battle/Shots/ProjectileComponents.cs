namespace Game.Battle.Shots;

/// <summary>Everything that was shot or thrown.</summary>
public struct ProjectileMarker;

/// <summary>Stops even what goes through others.</summary>
public struct NotPenetratableTag;

/// <summary>Goes on after a hit, until it has hit so many.</summary>
public struct PenetratingBullet
{
    public int penetrationsCount;
}
