using Toolkit.Binary;

namespace Game.Profile.Saves;

/// <summary>Where the player is in the order of phases.</summary>
[Serializable]
[StoredAs("StraelFramework.Managers.DataManaging.PhaseData")]
public sealed class PhaseData
{
    public int IndexOfCurrectLevel;

    /// <summary>-1 after each start of the program.</summary>
    public int IndexOfPrevLevel;
    public int GameLaunchCount;
    public string AppVersion = "";
    public PhaseDataFlags __Flags;
}

[Flags]
[StoredAs("StraelFramework.Managers.DataManaging.PhaseDataFlags")]
public enum PhaseDataFlags
{
    None = 0,

    /// <summary>The record was made, or kept, while old versions' saves were being cleared.</summary>
    PrevSaveDeleted = 1,
}

public static class PhaseDataFlagsExtensions
{
    public static void Add(this ref PhaseDataFlags flags, PhaseDataFlags value) => flags |= value;

    public static void Remove(this ref PhaseDataFlags flags, PhaseDataFlags value) => flags &= ~value;

    public static bool Has(this PhaseDataFlags flags, PhaseDataFlags value) => (flags & value) == value;

    public static bool IsNone(this PhaseDataFlags flags) => flags == PhaseDataFlags.None;
}
