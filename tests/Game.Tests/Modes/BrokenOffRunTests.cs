/*
 * Checks that a run broken off behind a skipped wave comes back with the same hero and record. The
 * test loads the hero with passives, chosen offers and collectables on their way, then takes two
 * snapshots as sets of text lines: one inside the callback given to GoOnAfterKill, one after that
 * call returns. A line found in just one of the sets fails the test and is printed. Reflection
 * walks the world's pools, the raised single events and the fields of the hero's records, so a new
 * component or field enters the comparison without an edit here.
 */
using System.Collections;
using System.Reflection;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Passives;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Modes.Survivor.Growth;

namespace Game.Tests.Modes;

/// <summary>Finds by itself what there is to get, and what the hero has of it: whatever is new has to be saved too.</summary>
public sealed class BrokenOffRunTests : IDisposable
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly ArenaGame _arena = new();

    /// <summary>
    /// The pools are read from a private field by its name, so renaming that field breaks this at
    /// run time and not at compile time.
    /// </summary>
    private List<Pool> Pools => (List<Pool>)Read(_arena.World, "_pools")!;
    private EventBus Events => _arena.Services.Resolve<EventBus>();

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void Whoever_is_thrown_out_behind_a_wave_goes_on_with_all_that_he_had_and_that_flew_to_him()
    {
        _arena.Enter(7);
        _arena.Play(() => _arena.Run.GameplayState == GameplayState.Running);
        _arena.StandStill();
        TakeAll();
        // ToArray takes the list of types before the loop, since an event of a new kind may add to
        // what is being enumerated.
        foreach (Type component in Pools.Select(static pool => pool.GetType().GenericTypeArguments[0]).ToArray())
            if (component.IsGenericType && component.GetGenericTypeDefinition() == typeof(CollectableContainer<>))
                LetFly((dynamic)MakeOne(component.GenericTypeArguments[0]));
        _arena.Run.SkipCurrWave();
        _arena.Game.Run(0.3f);
        HashSet<string> differences = [];
        _arena.GoOnAfterKill(otherwise: () =>
        {
            // The snapshot has to wait for the wave index to reach 1; taken earlier, it would
            // describe the state before the next wave.
            _arena.Game.RunUntil(() => _arena.Run.State.waveIndex == 1);
            differences = Describe();
        });
        // Leaves the lines that one side lacks. A part at level 3 before and 4 after shows up as
        // two lines, one from each side.
        differences.SymmetricExceptWith(Describe());
        Assert.True(differences.Count == 0, string.Join('\n', differences.Order()));
    }

    private void TakeAll()
    {
        foreach (IPassiveAbilityComponentProvider gift in _arena.Services.Resolve<PassiveAbilitiesAsset>().presets)
            _arena.Services.Resolve<PassiveAbilitiesService>().ApplyAbilityToPlayer(gift);
        _arena.Game.Run(0.1f);
        // More often than there is something left to choose.
        for (int i = 0; i < 99; i++)
        {
            Offer(_arena.Services.Resolve<ChoisePassiveSkillService>().OnShowScreen);
            Offer(_arena.Services.Resolve<ChoiseBodyPartService>().Show);
            Offer(() => _arena.Services.Resolve<AbillityRestoreManager>().Show(progress: 1));
        }
        // The offers above are merely queued; this takes them one after another until Choose
        // returns false.
        _arena.Game.RunUntil(() => !_arena.Choose(), atMost: 999);

        void Offer(Func<bool> open) => _arena.Services.Resolve<LevelUpRunner>().AddOffer(_ => open());
    }

    /// <summary>
    /// MakeOne hands over a boxed object, so the caller's cast to dynamic is what lets T be found
    /// at run time from the value's real type.
    /// </summary>
    private void LetFly<T>(T thing)
        where T : struct
    {
        ref SpawnCollectableEvent<T> spawn = ref Events.New<SpawnCollectableEvent<T>>();
        spawn.prefab = _arena.Services.Resolve<CollectableData>().OrbData.orbTiers[0].prefab;
        (spawn.data, spawn.pickUpAnimation) = (thing, true);
        // Comes after the spawn event is filled, so that there is a T to be drawn to the hero.
        Events.CollectAll<T>(_arena.Hero.Entity);
    }

    /// <summary>With a 1 wherever a number or a choice stands.</summary>
    private static object MakeOne(Type type)
    {
        if (type.IsEnum)
            return Enum.ToObject(type, 1);
        if (type.IsPrimitive)
            return Convert.ChangeType(1, type, null);
        // The struct stays boxed while its fields are set; unboxing it first would fill a copy.
        // Fields of reference types keep their null.
        object made = Activator.CreateInstance(type)!;
        foreach (FieldInfo field in type.GetFields(Any).Where(static field => field.FieldType.IsValueType))
            field.SetValue(made, MakeOne(field.FieldType));
        return made;
    }

    /// <summary>What the hero has on him, what holds for all enemies, and what the record says of the run.</summary>
    private HashSet<string> Describe()
    {
        // Both snapshots begin with the same halt and the same 0.1 seconds, so that movement makes
        // no difference between them.
        _arena.StandStill();
        _arena.Game.Run(0.1f);
        int hero = _arena.Hero.Entity.Id;
        return
        [
            .. from pool in Pools
            where pool.Has(hero)
            select $"{pool} {Say(pool.GetType().GetMethod("Get")!.Invoke(pool, [hero]))}",
            .. from order in ((IDictionary)Read(Events, "_singles")!).Values.Cast<object>()
            where Read(order, "<IsRaised>k__BackingField") is true
            select $"{order} {Say(Read(order, "_value"))}",
            .. from part in _arena.Hero.BodyConstructorDirect.BodyItems select $"{part.Type} {part.Level}",
            .. SayEach(_arena.Hero.PassiveSkills!),
            .. SayEach(_arena.Hero.RogueLike!),
            .. SayEach(_arena.Player.LvlData),
        ];
    }

    /// <summary>
    /// Finds private fields of the object's own class but not those of its base classes, and throws
    /// if the name is unknown.
    /// </summary>
    private static object? Read(object from, string field) => from.GetType().GetField(field, Any)!.GetValue(from);

    /// <summary>Without what belongs to the moment: clocks, the arrow that points at him, and a count of the menu's.</summary>
    private static IEnumerable<string> SayEach(object thing) =>
        from field in thing.GetType().GetFields(Any)
        where field.Name is not ("timeLeft" or "restLeft" or "nextDamageTimeLeft" or "arrowEntity" or "WaveCompletedCount")
        select $"{field.Name}: {Say(field.GetValue(thing))}";

    /// <summary>Values in full, and of objects only what they are.</summary>
    private static string Say(object? value) =>
        value switch
        {
            IEnumerable list => $"[{string.Join(", ", list.Cast<object>().Select(Say))}]",
            ValueType and not Enum when !value.GetType().IsPrimitive => $"({string.Join(", ", SayEach(value))})",
            ValueType or null => $"{value}",
            _ => value.GetType().Name,
        };
}
