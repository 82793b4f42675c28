using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>What was bought so far, from which the next prices grow.</summary>
[Serializable]
[StoredAs("GameEconomyData")]
public sealed class GameEconomyData
{
    public PartsShopData partsShopData;
    public ClickerData clickerData;
}

[Serializable]
[StoredAs("PartsShopData")]
public struct PartsShopData
{
    public int battle_PartsPurchased;
    public int meta_PartsPurchased;
}

[Serializable]
[StoredAs("ClickerData")]
public struct ClickerData
{
    public int incUpgradeLvl;
}
