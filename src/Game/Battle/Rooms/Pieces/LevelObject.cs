using Engine.Scenes;

namespace Game.Battle.Rooms.Pieces;

/// <summary>Something that was put into a level, with all that notices who comes near.</summary>
public sealed class LevelObject : Component
{
    public List<TriggerBall> Colliders { get; } = [];

    /// <summary>Far from the hero none of it needs to look out for him.</summary>
    public void SetAwake(bool isAwake)
    {
        foreach (TriggerBall collider in Colliders)
            collider.Enabled = isAwake;
    }
}
