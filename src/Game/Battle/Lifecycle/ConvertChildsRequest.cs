/*
 * Turns listed child views into entities, once per request. For each view that qualifies, Convert
 * creates an entity, copies the view's local or world place, applies both and records the parent
 * as Owner. The request is removed afterwards, so it isn't carried out again in the next step.
 */
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Views;

namespace Game.Battle.Lifecycle;

/// <summary>Makes entities of the views inside an entity's own view: the doors of a room, the blades of a trap.</summary>
public struct ConvertChildsRequest
{
    public bool ignoreDisabledGOs;
    /// <summary>
    /// The Owner is set either way; this only leaves out the tag by which DestroyIfOwnerDeadSystem
    /// ends the child.
    /// </summary>
    public bool disableDestroyOnOwnerDead;

    /// <summary>They stay below their parent in the scene, whose place theirs counts from.</summary>
    public bool useLocalCoords;
    public EntityView[]? entities;
}

public sealed class ConvertChildsRequestSystem(World world, WorldObjectAspect objects) : ISystem
{
    private readonly Pool<ConvertChildsRequest> _requests = world.Pool<ConvertChildsRequest>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<DestroyIfOwnerDeadTag> _mortal = world.Pool<DestroyIfOwnerDeadTag>();
    private readonly Filter _parents = world.Filter<ConvertChildsRequest>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int parent in _parents)
        {
            // A copy, so what is read here doesn't hang on the pool while new entities are made.
            ConvertChildsRequest request = _requests.Get(parent);
            // A null list counts as empty, and the request is still used up.
            foreach (EntityView view in request.entities ?? [])
                if (!view.IsDestroyed && (!request.ignoreDisabledGOs || view.Object.ActiveInHierarchy))
                    Convert(view, parent, request);
            _requests.Remove(parent);
        }
    }

    private void Convert(EntityView view, int parent, in ConvertChildsRequest request)
    {
        view.ComponentsProvider.Init();
        int entity = world.Create();
        TRS place = default;
        if (request.useLocalCoords)
        {
            place.CopyFromLocal(view.Transform);
        }
        else
        {
            // The tag and the copied numbers must agree: a world place goes with UseWorldCoords, a
            // local one without it.
            objects.UseWorldCoords.Add(entity);
            place.CopyFromWorld(view.Transform);
        }
        objects.ApplyToInstance(entity, view, place.pos, place.rot, place.scale);
        _owners.GetOrAdd(entity).value = world.Pack(parent);
        if (!request.disableDestroyOnOwnerDead)
            _mortal.GetOrAdd(entity);
    }
}
