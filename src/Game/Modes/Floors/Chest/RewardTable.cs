using System.Globalization;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Menu.Customize;

namespace Game.Modes.Floors.Chest;

/// <summary>How much there is of each kind, by stars. Each row holds its own type of value, a column for each number of stars.</summary>
public sealed class RewardTable
{
    private readonly object?[][] _rows;

    /// <param name="gold">In parts.</param>
    /// <param name="partLevels">Counted from 0.</param>
    /// <param name="skins">Candidates; the first that the player doesn't have is given.</param>
    /// <param name="pets">The same.</param>
    public RewardTable(float[] gold, int[] partLevels, BodySkinType[][] skins, PetType[][] pets) =>
        _rows = [
            [.. gold.Cast<object>()],
            [.. partLevels.Cast<object>()],
            [.. skins],
            [.. pets],
        ];

    public T? GetCellValue<T>(ChestMagnitudeType chestType, RewardsType rewardType)
    {
        if (rewardType == RewardsType.None)
        {
            Log.Error("None type is not supported in the reward table");
            return default;
        }
        (int row, int col) = ((int)rewardType - 1, (int)chestType - 1);
        if ((uint)row >= (uint)_rows.Length || (uint)col >= (uint)_rows[row].Length)
        {
            Log.Error(string.Create(CultureInfo.InvariantCulture, $"Invalid indices: row={row}, col={col}"));
            return default;
        }
        if (_rows[row][col] is T value)
            return value;
        Log.Error($"Type mismatch. Expected {typeof(T)}, got {_rows[row][col]?.GetType()}");
        return default;
    }
}
