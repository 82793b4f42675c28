/*
 * Turns a request for a choice of chests into spawn events, then watches the chests until enough
 * have been opened. The converter takes the request off its entity, the chooser, raises one event
 * per usable chest and puts ChoiceChestToOpen on the chooser. The second system starts once the
 * chooser also has SpawnEntitiesResult, the list of its chests. It counts those about to open and,
 * at the limit, removes the rest along with the chooser.
 */
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Battle.Units;

namespace Game.Battle.Loot;

public sealed class ChoiceChestToOpenConverterSystem(World world, EventBus events) : ISystem
{
    private readonly Pool<ChoiceChestToOpenRequest> _requests = world.Pool<ChoiceChestToOpenRequest>();
    private readonly Pool<ChoiceChestToOpen> _choosers = world.Pool<ChoiceChestToOpen>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _asking = world.Filter<ChoiceChestToOpenRequest>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int chooser in _asking)
        {
            // Copied, not referenced, because the component is removed on the next line while its
            // lists are still needed.
            ChoiceChestToOpenRequest request = _requests.Get(chooser);
            _requests.Remove(chooser);
            int spawned = 0;
            // The places set the number of chests. With three places and two prefabs the third is
            // logged and skipped, and the other two still spawn.
            for (int i = 0; i < (request.spawnChests?.Length ?? 0); i++)
                if (At(request.prefabs, i)?.Value is null)
                    Log.Error($"[{i}] Chest prefab is null");
                else
                    spawned += Spawn(chooser, request, i);
            // Without a single chest the chooser gets no ChoiceChestToOpen, so it is not watched.
            if (spawned > 0)
                _choosers.Set(chooser, request.settings);
            else
                Log.Error($"[{chooser}] No chests to spawn");
        }
    }

    private int Spawn(int chooser, in ChoiceChestToOpenRequest request, int i)
    {
        // Null is ruled out by the caller's check of the prefab and by its loop over the places.
        // The chooser is named as the entity the result is written to.
        events.New<SpawnBakedEntityEvent>() = new SpawnBakedEntityEvent
        {
            prefab = request.prefabs![i]!.Value,
            writeResultToEntity = world.Pack(chooser),
            parentTRS = _places.Get(chooser),
            position = request.spawnChests![i].position,
            rotation = request.spawnChests[i].rotation,
            overrideProvider = At(request.overrideProviders, i),
            dropData = At(request.dropDatas, i),
        };
        return 1;
    }

    /// <summary>
    /// A null list makes the comparison false, so a missing list and one that is too short both
    /// give the default.
    /// </summary>
    private static T? At<T>(T[]? list, int index) => index < list?.Length ? list[index] : default;
}

/// <summary>Counts the chests that are opened in this step, and takes the others away when it is enough.</summary>
public sealed class ChoiceChestToOpenSystem(World world, TimeService time, DestroyAspect destroy) : ISystem
{
    private readonly Pool<ChoiceChestToOpen> _choosers = world.Pool<ChoiceChestToOpen>();
    private readonly Pool<SpawnEntitiesResult> _results = world.Pool<SpawnEntitiesResult>();
    private readonly Pool<InteractableTimerTimeLeft> _timers = world.Pool<InteractableTimerTimeLeft>();
    private readonly Filter _watching = world
        .Filter<ChoiceChestToOpen>()
        .With<SpawnEntitiesResult>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int chooser in _watching)
        {
            ref ChoiceChestToOpen choice = ref _choosers.Get(chooser);
            ref SpawnEntitiesResult chests = ref _results.Get(chooser);
            // Goes backwards because opened chests are removed on the way, which would otherwise
            // shift the ones not yet looked at.
            for (int i = (chests.entities?.Count ?? 0) - 1; i >= 0; i--)
            {
                Entity chest = chests.entities![i];
                if (!IsOpening(chest))
                    continue;
                // Chests beyond the limit stay in the list and are closed with the rest. If two
                // finish in the same step and the limit is 1, the later one in the list counts and
                // the earlier one is taken away.
                if (choice.openChestsCount >= choice.maxOpenChestsCount)
                    break;
                choice.openChestsCount++;
                chests.Remove(chest);
            }
            if (choice.openChestsCount >= choice.maxOpenChestsCount)
                Close(chooser, chests);
        }
    }

    /// <summary>
    /// Looks one step ahead: with 0.01 seconds left and a step of 0.02, a chest someone is at
    /// counts as opening already. One that no longer exists or has no running timer doesn't count.
    /// </summary>
    private bool IsOpening(Entity chest) =>
        world.TryUnpack(chest, out int entity)
        && _timers.Has(entity)
        && _timers.Get(entity) is { isSomeoneInteracting: true, timeLeft: var left }
        && !(left - time.deltaTime > 0);

    /// <summary>
    /// Chests that were counted have left the list by now, so only the ones not chosen are hit.
    /// </summary>
    private void Close(int chooser, in SpawnEntitiesResult chests)
    {
        foreach (Entity packed in chests.entities ?? [])
            if (world.TryUnpack(packed, out int chest))
            {
                _timers.Remove(chest);
                // Without a word: only the one that was opened bursts.
                destroy.DestroyTag.GetOrAdd(chest);
            }
        destroy.SoftKill(chooser);
    }
}
