namespace Game.Profile.Records;

/// <summary>What was bought so far, from which the next prices grow.</summary>
[Serializable]
public sealed class GameEconomyData
{
    public PartsShopData partsShopData;
    public ClickerData clickerData;
}

[Serializable]
public struct PartsShopData
{
    public int battle_PartsPurchased;
    public int meta_PartsPurchased;
}

[Serializable]
public struct ClickerData
{
    public int incUpgradeLvl;
}
