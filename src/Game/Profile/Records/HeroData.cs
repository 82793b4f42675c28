/*
 * Holds one hero's saved progress as plain fields, which HeroesProgression looks up by hero and
 * changes in place. The merge grids aren't here, since heroes share them; a hero only remembers
 * which style it opened last. The helpers at the end read and edit the flags.
 */
using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>One hero's progress.</summary>
[Serializable]
[StoredAs("HeroData")]
public sealed class HeroData
{
    public HeroFlags HeroFlagsCollection;
    public List<SurvivorUserData.CellItemSave> EquipedItems = [];
    public ItemComplectType lastOpenedGrid;
    public int nextFloorIndex;
    public int nextWaveIndex;
    public bool isUnlocked;
    public bool isDefaultHero;
    public int chunkLength;
    public int wavesCompleted;
    public int floorsCompleted;
    public int floorsTotalAmount;
    public int pvp_winAmount;
    public int pvp_loseAmount;
    public int pvp_rate;
    public int shards_amount;
    public int shards_toUnlock;

    /// <summary>The hero fights in its end-game phase instead of its floors.</summary>
    public bool endGameIsActivated;
    /// <summary>
    /// -1 stands for no linked phase; LinkToPhaseIndex overwrites all three together.
    /// </summary>
    public int linkedPhaseIndex_floors = -1;
    public int linkedPhaseIndex_endGame = -1;
    public int linkedPhaseIndex_pvp = -1;
    public bool informedGameMode;
}

[Flags]
[StoredAs("HeroFlags")]
public enum HeroFlags
{
    None = 0,
    StartSetWasEquiped = 1,
    IsUnlockAnnounced = 2,
}

public static class HeroFlagsExtensions
{
    /// <summary>
    /// Needs all bits of value: flags 1 asked for 3 gives false. Asked for None it is true for any
    /// flags, so use IsNone there.
    /// </summary>
    public static bool Has(this HeroFlags flags, HeroFlags value) => (flags & value) == value;

    public static void Add(this ref HeroFlags flags, HeroFlags value) => flags |= value;

    public static void Remove(this ref HeroFlags flags, HeroFlags value) => flags &= ~value;

    public static bool IsNone(this HeroFlags flags) => flags == HeroFlags.None;
}
