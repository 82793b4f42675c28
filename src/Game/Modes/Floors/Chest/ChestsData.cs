using Engine.Storage;
using Game.Kinds;
using Game.Menu.Customize;

namespace Game.Modes.Floors.Chest;

/// <summary>content/floors/chests.json.</summary>
/// <param name="Wins">The victories that each chest takes; the last number holds for all further ones.</param>
/// <param name="Kinds">What is in one chest after the other, round and round; and so the stars.</param>
internal sealed record ChestsData(
    int[] Wins,
    int Taps,
    RewardsType[] Kinds,
    int[] Stars,
    float[] GoldInParts,
    int[] PartLevels,
    int[][] Skins,
    int[][] Pets
)
{
    private const string File = "floors/chests";

    public static void Declare(ContentFolder content) => content.Declare<ChestsData>(File);

    public static CasinoChestRewardService Read(ContentFolder content)
    {
        ChestsData data = content.Read<ChestsData>(File);
        return new CasinoChestRewardService
        {
            IsEnabled = true,
            winStepToOpen = data.Wins,
            TapsAmount = data.Taps,
            RewardsRoster = data.Kinds,
            ChestMagnitudeRoster = [.. data.Stars.Select(stars => (ChestMagnitudeType)stars)],
            TableRewards = new RewardTable(
                data.GoldInParts,
                data.PartLevels,
                [.. data.Skins.Select(list => list.Select(skin => (BodySkinType)skin).ToArray())],
                [.. data.Pets.Select(list => list.Select(pet => (PetType)pet).ToArray())]
            ),
        };
    }
}
