/*
 * Turns presence on the ground into enter and exit callbacks: each run asks the physics who is
 * within a trigger's radius and compares the answer with isCatch, the state kept from the run
 * before.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Space;
using Toolkit.Utils;

namespace Game.Battle.Puzzles;

/// <summary>Somewhere on the ground that notices who comes and goes.</summary>
public struct CallbackOnTrigger
{
    public Transform? transform;

    [System.Text.Json.Serialization.JsonIgnore]
    public Action? onTriggerEnterEvent;

    [System.Text.Json.Serialization.JsonIgnore]
    public Action? onTriggerExitEvent;

    /// <summary>Somebody stands on it.</summary>
    public bool isCatch;
    public float triggerRadius;
    public PhysicsLayer targetLayers;
}

public sealed class ColorButtonSystem(World world, EcsPhysics physics) : ISystem
{
    private readonly Pool<CallbackOnTrigger> _buttons = world.Pool<CallbackOnTrigger>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _standing = world.Filter<CallbackOnTrigger>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _standing)
        {
            // Taken by ref because isCatch is written below; on a copy the change would be lost
            // and the enter callback would come again on every run.
            ref CallbackOnTrigger button = ref _buttons.Get(entity);
            Vector3 place = _places.Get(entity).pos;
            physics.GetNearestsByDist(button.targetLayers, place.ToVector2XZ(), button.triggerRadius, 1, out int found);
            // Lets only changes through: from nobody to somebody calls enter, staying calls
            // nothing, and leaving calls exit once.
            if (found > 0 == button.isCatch)
                continue;
            button.isCatch = found > 0;
            (button.isCatch ? button.onTriggerEnterEvent : button.onTriggerExitEvent)?.Invoke();
        }
    }
}
