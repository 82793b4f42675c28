using Game.Kinds;
using Game.Menu.Customize;
using Game.Modes.EndGame;
using Game.Modes.Floors.Chest;

namespace Game.Modes.Floors.Rewards;

/// <summary>What a run has come to, for the screen that shows it. All of it is the player's already.</summary>
public sealed record FloorDoneData : IEndResult
{
    /// <summary>The money, the reward for the end included.</summary>
    public required IReadOnlyList<CurrencyPack> RewardCurrencyPack { get; init; }

    /// <summary>What the reward for the end could be raised to.</summary>
    public CurrencyPack RewardCurrencyPack_afterAD { get; init; }
    public IReadOnlyList<HeroShardPack> RewardShardPacks { get; init; } = [];
    public IReadOnlyDictionary<PartType, int> BattlePartsDropList { get; init; } = new Dictionary<PartType, int>();

    /// <summary>The floor that was played, counted from 1 over all heroes.</summary>
    public int CurrentFloorNr { get; init; }
    public bool Win { get; init; }

    /// <summary>There was no new floor after this one; what comes are old ones, harder.</summary>
    public bool IsEndOfRoad { get; init; }
    public bool HideClaimAdReward { get; init; }

    /// <summary>The share of the reward that the win streak has brought.</summary>
    public CurrencyPack StreakReward { get; init; }

    /// <summary>The pet that a won floor brings nearer, and how near it was and is, in percent.</summary>
    public PetType PetReward { get; init; }
    public float PetLoadFrom { get; init; }
    public float PetLoadTo { get; init; }
    public bool IsPetOnItsWay => PetReward != PetType.None && PetLoadTo < 100;

    /// <summary>The skin that a won floor brings nearer.</summary>
    public BodySkinType BodySkinReward { get; init; }
    public CasinoChestRewardData CasinoChestReward { get; init; }

    void IEndResult.ShowOn(AEndGameStraelScreen screen) => screen.Open(GameScreen.Floors_WinLose_3D, this);
}
