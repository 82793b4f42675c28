namespace Game.Shell.Phases;

/// <summary>How a scene module ends its phase.</summary>
public enum EndModuleType
{
    None = 0,

    /// <summary>Progress is saved, then comes the next phase.</summary>
    Pass = 1,

    /// <summary>The lose screen stands alone, then the same phase comes again unless another is named.</summary>
    Lose = 2,

    /// <summary>The lose screen lies over the running scene.</summary>
    LoseShowModal = 3,

    /// <summary>The win screen stands alone, then comes the next phase.</summary>
    Win = 4,

    /// <summary>The win screen lies over the running scene.</summary>
    WinShowModal = 5,

    /// <summary>The same phase again, with progress as it was last saved.</summary>
    Restart = 6,

    /// <summary>A named phase; otherwise like a pass.</summary>
    LaunchPhase = 7,
}

/// <summary>What a module tells the framework.</summary>
public enum PostType
{
    SaveCustomData = 0,
    SoundOn = 1,
    VibroOn = 2,
}

/// <summary>What a module asks the framework.</summary>
public enum GetDataType
{
    SoundOn = 0,
    VibroOn = 1,
    AllPhases = 2,
    PhaserObject = 3,
    PrevPhaseObject = 4,
}

public enum SwitcherType
{
    On = 0,
    Off = 1,
}
