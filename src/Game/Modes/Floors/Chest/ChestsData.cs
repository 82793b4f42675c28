/*
 * Describes the chest settings file and turns it into a CasinoChestRewardService. Declare
 * registers the file together with Check, and Read builds the service from the data, casting plain
 * numbers to enum values. Those casts test nothing themselves, so Check holds the rules for star
 * counts and prizes.
 */
using System.Text.Json;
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

    public static void Declare(ContentFolder content) => content.Declare<ChestsData>(File, data => Check(data, content));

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

    private static void Check(ChestsData data, ContentFolder content)
    {
        if (data.Wins.Any(wins => wins < 1))
            throw new JsonException("Every chest takes at least one victory.");
        // The shortest list sets the limit, as a chest with n stars reads column n - 1 of its row.
        // With lengths 4, 4, 4 and 3, only 1 to 3 stars pass; with an empty list, no star count
        // does.
        int columns = new[] { data.GoldInParts.Length, data.PartLevels.Length, data.Skins.Length, data.Pets.Length }.Min();
        if (data.Stars.Any(stars => stars < 1 || stars > columns))
            throw new JsonException($"A chest has 1 to {columns} stars: each needs a column in all four lists.");
        Find(data.Skins, WardrobeEntry.Skins);
        Find(data.Pets, WardrobeEntry.Pets);

        void Find(int[][] prizes, string wardrobe)
        {
            // Compares with the types listed in the wardrobe file and throws at the first prize
            // that is not among them. Empty prize lists pass.
            IEnumerable<int> known = content.Read<WardrobeEntry[]>(wardrobe).Select(item => item.Type);
            foreach (int prize in prizes.SelectMany(list => list).Except(known))
                throw new JsonException($"{wardrobe}.json has no {prize}.");
        }
    }
}
