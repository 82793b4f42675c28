using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Players;
using Game.Battle.Stats;

namespace Game.Battle.Passives;

/// <summary>Picks abilities at random, and gives them to the player.</summary>
public sealed class PassiveAbilitiesService(PassiveAbilitiesAsset asset, World world, EventBus events, Chance chance)
{
    private readonly Filter _playersFilter = world.Filter<PlayerMarker>().Without<DestroyTag>().Build();
    private readonly HashSet<IPassiveAbilityComponentProvider> _given = [];
    private readonly int[] _randomIndexes = [.. Enumerable.Range(0, asset.presets.Length)];

    /// <summary>What helps on this floor.</summary>
    public UsefulFor Wanted { get; set; } = UsefulFor.Any;

    /// <summary>Adds free ones first, and makes up for missing ones with rewarded ones. None comes twice.</summary>
    public int GetRandomAbilities(ICollection<IPassiveAbilityComponentProvider> found, int freeCount, int rewardedCount)
    {
        int free = Add(found, freeCount, RedeemType.Free);
        return free + Add(found, freeCount + rewardedCount - free, RedeemType.Rewarded);
    }

    /// <summary>The player has it now.</summary>
    public void Note(IPassiveAbilityComponentProvider ability)
    {
        if (!ability.Metadata.runsOut)
            _given.Add(ability);
    }

    /// <summary>The names of all that the player has and that doesn't run out.</summary>
    public IEnumerable<string> Given => _given.Select(static ability => ability.VisualInfo.name);

    /// <summary>Those that run out, while something is left of them. Lives are counted apart.</summary>
    public IEnumerable<string> LeftOn(int player) =>
        from ability in asset.presets
        where ability.Metadata.runsOut && ability is not PassiveAbilityComponentProvider<ExtraLife> && ability.IsOn(world, player)
        select ability.VisualInfo.name;

    public void GiveBack(IReadOnlyCollection<string> names)
    {
        foreach (IPassiveAbilityComponentProvider ability in asset.presets)
            if (names.Contains(ability.VisualInfo.name))
                ApplyAbilityToPlayer(ability);
    }

    public void ApplyAbilityToPlayer(IPassiveAbilityComponentProvider? ability)
    {
        if (ability is null)
        {
            Log.Error("Ability is null");
            return;
        }
        Note(ability);
        if (_playersFilter.TryGetFirst(out int player))
            events.New<SetupPassiveAbilityEvent>() = new SetupPassiveAbilityEvent
            {
                target = world.Pack(player),
                provider = ability,
            };
    }

    private int Add(ICollection<IPassiveAbilityComponentProvider> found, int count, RedeemType redeemType)
    {
        int added = 0;
        chance.Shuffle(_randomIndexes);
        foreach (int index in _randomIndexes)
        {
            if (added >= count)
                break;
            IPassiveAbilityComponentProvider ability = asset.presets[index];
            if (
                ability.Metadata.redeemType != redeemType
                || (ability.Metadata.usefulFor & Wanted) == 0
                || _given.Contains(ability)
            )
                continue;
            found.Add(ability);
            added++;
        }
        return added;
    }
}
