/*
 * Brings passive abilities from places in the level to whoever collects them.
 * SpawnPassiveAbilitiesSystem answers a request by laying down entities that each hold one
 * ability. CollectPassiveAbilitiesSystem takes those whose interaction timer has ended, and either
 * gives the ability at once or puts an advertisement before it.
 * SetupPassiveAbilityFromPresetSystem is a way of its own, for abilities that
 * PassiveAbilitiesService hands out by event. Both ways end in the provider's AddToEntitySafe.
 */
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Players;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Kinds;
using Game.Shell.Mediation;
using Toolkit.Features;
using Toolkit.Windows;

namespace Game.Battle.Passives;

/// <summary>Where the view of an ability on offer tells what it is.</summary>
public struct PassiveAbilityCollectableView
{
    public WorldText? headerText;
    public WorldText? descriptionText;
}

/// <summary>Lays one ability down at each place.</summary>
public struct SpawnPassiveAbilitiesRequest
{
    public Transform[]? points;
}

/// <summary>The ability that lies here.</summary>
public struct PassiveAbilityCollectable
{
    public IPassiveAbilityComponentProvider? ability;
}

/// <summary>Tells a window which ability may be had for an advertisement, and how to get it.</summary>
public sealed record PassiveAbilityRewardOffer(
    Action<Entity, Entity, Action<bool>?> ShowRewardAction,
    IPassiveAbilityComponentProvider abilityProvider,
    Entity whoCollected,
    Entity ability
)
{
    /// <summary>The callback hears whether the ability was earned.</summary>
    public void ShowReward(Action<bool>? callback) => ShowRewardAction(ability, whoCollected, callback);
}

public sealed class SetupPassiveAbilityFromPresetSystem(World world, EventBus events) : ISystem
{
    private readonly Pool<DestroyTag> _dying = world.Pool<DestroyTag>();

    public void Run()
    {
        // The target is unpacked only now, as it may have gone since the event was raised. One
        // that is gone or dying gets nothing.
        foreach (ref SetupPassiveAbilityEvent gift in events.Take<SetupPassiveAbilityEvent>())
            if (world.TryUnpack(gift.target, out int target) && !_dying.Has(target))
                gift.provider?.AddToEntitySafe(world, target);
    }
}

public sealed class SpawnPassiveAbilitiesSystem(
    World world,
    WorldObjectAspect objects,
    EntityTemplates templates,
    PassiveAbilitiesService? passiveAbilitiesService = null,
    FeaturesService? features = null,
    Level3DAbilitiesChoiceAsset? choice = null
) : ISystem
{
    /// <summary>A mode may have it for itself.</summary>
    private readonly bool _featureIsEnabled = choice is not null || features?.Has<Level3DAbilitiesChoiceAsset>() == true;
    /// <summary>
    /// Shared by all requests, and GetRandomAbilities only appends, so it has to be cleared before
    /// each one.
    /// </summary>
    private readonly List<IPassiveAbilityComponentProvider> _abilitiesBuffer = [];
    private readonly Pool<SpawnPassiveAbilitiesRequest> _requests = world.Pool<SpawnPassiveAbilitiesRequest>();
    private readonly Pool<PassiveAbilityCollectable> _collectables = world.Pool<PassiveAbilityCollectable>();
    private readonly Pool<PassiveAbilityCollectableView> _signs = world.Pool<PassiveAbilityCollectableView>();
    private readonly Filter _asking = world.Filter<SpawnPassiveAbilitiesRequest>().Without<DestroyTag>().Build();

    public void Run()
    {
        // Requests are left on their entities in this case, not used up.
        if (passiveAbilitiesService is null || !_featureIsEnabled)
            return;
        foreach (int entity in _asking)
        {
            Transform[] points = _requests.Get(entity).points ?? [];
            // Taken off before anything is laid down, so a request is answered once, even if no
            // ability can be found for it.
            _requests.Remove(entity);
            _abilitiesBuffer.Clear();
            // Half the places are for free abilities, rounded down: 5 points ask for 2 free and 3
            // rewarded. If only 1 free one is found, 4 rewarded ones are sought, so the sum never
            // goes past the number of points.
            int count = passiveAbilitiesService.GetRandomAbilities(
                _abilitiesBuffer,
                points.Length / 2,
                points.Length - points.Length / 2
            );
            // The free ones come first in the buffer and so take the first points. With fewer
            // abilities than points, the last points stay empty.
            for (int i = 0; i < count; i++)
                SpawnAbility(_abilitiesBuffer[i], points[i]);
        }
    }

    private void SpawnAbility(IPassiveAbilityComponentProvider ability, Transform point)
    {
        // Checked before an entity is created: an ability without a template leaves its point
        // empty, and the others are still laid down.
        if (ability.VisualInfo.collectable is not { } name || templates.Find(name) is not { } view)
        {
            Log.Error($"View is null for ability {ability.VisualInfo.name}");
            return;
        }
        int entity = world.Create();
        if (objects.CreateView(entity, view, point.Position, point.Rotation) is null)
            return;
        _collectables.GetOrAdd(entity).ability = ability;
        // The ability is already in place by now, so a view without a sign can be picked up all
        // the same.
        if (!_signs.Has(entity))
            return;
        PassiveAbilityCollectableView sign = _signs.Get(entity);
        Write(sign.headerText, ability.VisualInfo.name, 3.8f);
        Write(sign.descriptionText, ability.VisualInfo.desc, 2.7f);

        // To be read from high above.
        static void Write(WorldText? sign, string words, float size)
        {
            // For a missing text the whole assignment is skipped, its right side too, so Look is
            // not read from null.
            sign?.Look = sign.Look with { Size = size };
            sign?.SetText(words);
        }
    }
}

/// <summary>Gives an ability to whoever stood by it long enough, or offers it for an advertisement.</summary>
public sealed class CollectPassiveAbilitiesSystem(
    World world,
    FeaturesService? features = null,
    Level3DAbilitiesChoiceAsset? choice = null,
    PassiveAbilitiesService? passiveAbilitiesService = null
) : ISystem
{
    /// <summary>Whoever has turned an offer down has so many seconds to get away before it comes again.</summary>
    private const float AfterOffer = 4;

    /// <summary>
    /// Those whose advertisement is running. It holds collectors, not pick-ups, so each has one
    /// advertisement at a time, whatever they stand by.
    /// </summary>
    private readonly HashSet<Entity> _entitiesInPickupProcess = [];
    private readonly Pool<PassiveAbilityCollectable> _abilities = world.Pool<PassiveAbilityCollectable>();
    private readonly Pool<InteractTimerEndRequest> _ends = world.Pool<InteractTimerEndRequest>();
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();
    private readonly Filter _chosen = world
        .Filter<PassiveAbilityCollectable>()
        .With<InteractTimerEndRequest>()
        .Without<DestroyTag>()
        .Without<DestroyRequest>()
        .Build();
    private readonly Pool<InteractableTimerTimeLeft> _times = world.Pool<InteractableTimerTimeLeft>();
    /// <summary>
    /// An asset passed in directly goes before the one among the features. With neither, everything
    /// is free.
    /// </summary>
    private readonly PickupRule _rule =
        choice is not null ? choice.PickupRule
        : features is not null && features.TryGetFeature(out Level3DAbilitiesChoiceAsset? asset) ? asset.PickupRule
        : PickupRule.MakeAllFree;

    public void Run()
    {
        foreach (int entity in _chosen)
            if (_abilities.Get(entity).ability is { } ability)
                OnCollectAbility(ability, world.Pack(entity), _ends.Get(entity).whoInteracted);
    }

    private void OnCollectAbility(IPassiveAbilityComponentProvider ability, Entity pickUp, Entity collector)
    {
        // This holds back free abilities as well while an advertisement runs. ShowReward has a
        // check of its own, because the offer window calls it without coming through here.
        if (_entitiesInPickupProcess.Contains(collector))
            return;
        // Only an ability marked Rewarded can cost an advertisement, and only if the rule isn't
        // MakeAllFree.
        if (_rule == PickupRule.MakeAllFree || ability.Metadata.redeemType != RedeemType.Rewarded)
            ApplyBonusToAbility(pickUp, collector);
        else if (_rule == PickupRule.ShowPopupWithRewardOffer)
        {
            if (world.TryUnpack(pickUp, out int entity) && _times.Has(entity))
                _times.Get(entity).timeLeft = AfterOffer;
            // An open window doesn't hold the collector: that begins in ShowReward, when the offer
            // is accepted.
            UIEvents.ShowWindow(
                GameScreen.PassiveAbilityRewardOffer,
                new PassiveAbilityRewardOffer(ShowReward, ability, collector, pickUp)
            );
        }
        else
            ShowReward(pickUp, collector, callback: null);
    }

    private void ShowReward(Entity pickUp, Entity collector, Action<bool>? callback)
    {
        // A second tap must not start a second advertisement.
        if (!_entitiesInPickupProcess.Add(collector))
            return;
        AdsManager.showRewarded(
            AdConstants.PASSIVE_SKILL_OBTAIN,
            isEarned =>
            {
                // Comes first and whatever the outcome, so that the collector can pick up again,
                // and so that the callback may already start another advertisement.
                _entitiesInPickupProcess.Remove(collector);
                if (isEarned)
                    ApplyBonusToAbility(pickUp, collector);
                callback?.Invoke(isEarned);
            }
        );
    }

    /// <summary>The battle may have ended while the advertisement ran.</summary>
    private void ApplyBonusToAbility(Entity pickUp, Entity collector)
    {
        // Both were packed before the wait, so they are looked up afresh. If either is gone,
        // nothing is given.
        if (!world.TryUnpack(pickUp, out int entity) || !world.TryUnpack(collector, out int player) || !_abilities.Has(entity))
            return;
        // This also keeps the pick-up out of _chosen, which leaves out whatever has a
        // DestroyRequest, so it isn't collected again while it waits to go.
        _requests.GetOrAdd(entity);
        if (_abilities.Get(entity).ability is not { } ability)
            return;
        ability.AddToEntitySafe(world, player);
        // ApplyAbilityToPlayer does this for gifts sent by event, but this path goes round it.
        // Without the note, GetRandomAbilities could offer an ability again that doesn't run out.
        passiveAbilitiesService?.Note(ability);
        // A collector that isn't a player keeps the ability; only the showing of it is left out.
        if (_players.Has(player))
            _players.Get(player).playerHero?.ShowGift(ability.VisualInfo.name, ability.VisualInfo.desc);
    }
}
