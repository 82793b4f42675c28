using Engine.Scenes;
using Engine.Storage;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Profile.Records;
using Game.Profile.Saves;
using Toolkit.Windows;

namespace Game.Menu.BossChests;

/// <summary>
/// A boss leaves keys behind. Each opens a chest in the menu; every sixth chest holds the main prize.
/// What a chest holds is paid and saved with the tap.
/// </summary>
public sealed class ChestManager(
    GameLoop loop,
    SavesService saves,
    SavesServiceV2 records,
    CurrenciesService currencies,
    GameEconomyService economy,
    CustomizeService wardrobe,
    HeroesService heroes,
    IBodyPartsDB parts,
    PetsService? pets = null
)
{
    private const string MainRewards = "MainRewardCount";
    private const float TotalInParts = 8;
    private const int LevelsBelowBest = 2;

    private static readonly PetType[] s_pets = [PetType.AmogusNocap, PetType.AmogusSus];

    // The larger the total, the more there is to be lucky about.
    private static readonly Distribution[] s_distributions = [new(0, 0.2f, 0.4f), new(80, 0.3f, 0.6f), new(400, 0.4f, 0.75f)];

    private List<double> _currencyList = [];

    public BossChestData Saved => records.GetDataOrDefault<BossChestData>();
    public bool HasKeys => Saved.Keys > 0;

    /// <summary>Stands until it is taken or declined, also over the end of the game.</summary>
    public bool OffersMoreKeys => !HasKeys && Saved.IsOfferedMore;

    /// <summary>The friend that the main prize brings; none once both are there.</summary>
    public PetItemData? NextPet =>
        s_pets
            .Where(pet => !wardrobe.IsUnlocked(pet))
            .Select(pet => wardrobe.TryGetItemData(pet, out IItemData? item) ? item : null)
            .FirstOrDefault() as PetItemData;

    public void ShowChestScreen()
    {
        double total = economy.GetCharacterPartsCost(TotalInParts, isMeta: true).amount;
        _currencyList = ChestShares.CalcCurrency(total, s_distributions, loop.Chance);
        UIEvents.ShowWindow(MainMenu.BossChests, this);
    }

    /// <summary>What was in the chest; nothing without a key.</summary>
    public ChestContent? Open()
    {
        BossChestData saved = Saved;
        if (saved.Keys <= 0 || _currencyList.Count == 0)
            return null;
        saved.Keys--;
        // Further keys would bring a friend before there is a place for friends.
        saved.IsOfferedMore =
            saved.Keys == 0 && !saved.HasHadMore && !saves.ActualData.SurvivorData.LockedGameFunctions.LockCustomizer;
        saved.HasHadMore &= saved.Keys > 0;
        saved.OpensToMainRewardLeft--;
        ChestContent content;
        if (saved.OpensToMainRewardLeft <= 0)
        {
            saved.OpensToMainRewardLeft = BossChestData.OpensToMainReward;
            content = GiveMainReward();
        }
        else
        {
            content = new ChestContent(_currencyList[0], null, "");
            _currencyList.RemoveAt(0);
            currencies.Transfer(CurrencyType.GameSoft, content.Coins);
        }
        saves.SaveCachedData();
        return content;
    }

    public void AddKeys(int count)
    {
        Saved.Keys += count;
        Saved.HasHadMore = true;
        EndOffer();
    }

    public void EndOffer()
    {
        Saved.IsOfferedMore = false;
        saves.SaveCachedData();
    }

    private ChestContent GiveMainReward()
    {
        Preferences preferences = loop.Get<Preferences>();
        preferences.SetInt(MainRewards, preferences.GetInt(MainRewards) + 1);
        if (NextPet is { } pet)
        {
            wardrobe.SetUnlockState(pet.type, isUnlocked: true);
            wardrobe.TrySelectItem(pet.type, Introduce);
            return new ChestContent(0, pet.Icon, pet.Title, pet);
        }
        return GivePart() ?? GiveCoins();
    }

    /// <summary>It stands beside the hero as soon as the chests are put away.</summary>
    private void Introduce(IItemData item, CustomizeService.ItemSaveData state)
    {
        if (state.isEnabled)
            pets?.OnItemActivated(item);
        else
            pets?.OnItemDeactivated(item);
    }

    /// <summary>A little weaker than the best that the player has. None if that isn't of his strongest style: he has outgrown it.</summary>
    private ChestContent? GivePart()
    {
        SurvivorUserData player = saves.ActualData.SurvivorData;
        ItemComplectType? style = heroes.FindStrongestPart(parts)?.ToComplectType();
        if (style is null || !player.Heroes.TryGetGridSaveForCurrentHero(style.Value, out GridSave? board))
            return null;
        SurvivorUserData.CellItemSave[] owned =
        [
            .. board.GridItems,
            .. player.Heroes.TryGetCurrentHeroData(out HeroData? hero) ? hero.EquipedItems : [],
        ];
        if (owned.Length == 0)
            return null;
        SurvivorUserData.CellItemSave best = owned.MaxBy(item => item.level);
        int level = Math.Max(best.level - LevelsBelowBest, 0);
        if (!parts.HasItem(best.type, level) || best.type.ToComplectType() != style)
            return null;
        board.ReservItems.Add(new SurvivorUserData.CellItemSave(best.type, level, 0));
        return new ChestContent(0, Game.Hero.Catalogue.PartInfosContent.Of(loop).GetIcon(best.type, level), $"Level {level + 1}");
    }

    private ChestContent GiveCoins()
    {
        double coins = Math.Ceiling(economy.GetCharacterPartsCost(TotalInParts, isMeta: true).amount);
        currencies.Transfer(CurrencyType.GameSoft, coins);
        return new ChestContent(coins, null, "");
    }
}

/// <param name="MainReward">In place of coins.</param>
/// <param name="Friend">Deserves a welcome of its own.</param>
public sealed record ChestContent(double Coins, Engine.Drawing.Surface? MainReward, string Name, PetItemData? Friend = null);
