/*
 * Keeps one outline in the crowd for an entity, along with the AgentsAPI that it was handed to.
 * Both public Create overloads have ObstacleDef draw the outline, and the private one stores and
 * registers it. Release takes it out and clears both fields together, so a second Release or
 * Dispose does nothing.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Diagnostics;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Space;

namespace Game.Battle.Navigation;

/// <summary>Something that the crowd walks round: a wall, a chest, a door that can open.</summary>
public struct NavObstacle : IDisposeableComponent
{
    public Outline? value;
    private AgentsAPI? _agentsAPI;

    public void Dispose() => Release();

    /// <summary>Switches it on and off, as a door does.</summary>
    public readonly void SetActive(bool isActive)
    {
        if (value is not null)
            _agentsAPI?.SetObstacleActive(value, isActive);
    }

    public void Release()
    {
        if (value is not null)
            _agentsAPI?.RemoveObstacle(value);
        (value, _agentsAPI) = (null, null);
    }

    public void Create(AgentsAPI agentsAPI, in Bounds box, float height, bool inverse, NavOccupationLayer? navLayer = null) =>
        Create(agentsAPI, ObstacleDef.FromBounds(box, height, inverse, navLayer));

    public void Create(
        AgentsAPI agentsAPI,
        in TRS place,
        ReadOnlySpan<Vector3> points,
        float height,
        bool inverse,
        NavOccupationLayer? navLayer = null
    ) => Create(agentsAPI, ObstacleDef.FromLocalPoints(place, points, height, inverse, navLayer));

    public readonly FlatBox GetAABB2DBounds()
    {
        if (value is not null)
            return value.Bounds;
        // Logged rather than thrown: GetHalfSize and other callers go on with a default box.
        Log.Error("NavObstacle is null or empty");
        return default;
    }

    public readonly Vector2 GetHalfSize() => GetAABB2DBounds().HalfSize;

    private void Create(AgentsAPI agentsAPI, Outline outline)
    {
        // Without this, a second Create would overwrite the reference to the first outline, and
        // nothing here could remove it from the crowd.
        Release();
        (value, _agentsAPI) = (outline, agentsAPI);
        agentsAPI.CreateObstacle(outline);
    }
}
