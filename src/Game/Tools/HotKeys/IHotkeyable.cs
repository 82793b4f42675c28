namespace Game.Tools.HotKeys;

/// <summary>Keys are kept by these numbers.</summary>
public enum HotFunctionType
{
    SkipBattle = 0,
    SimulateBattle = 1,
    SimulateTokensFly = 2,
    TutorialDisable = 3,
    LaunchBattle = 4,
    KillEnemies = 5,
    ReloadSkillsSettings = 6,
    SpawnDummyEnemy = 7,
    GiveMeMoney = 8,
    SaveTest = 200,
    WinWithBodySkin = 203,
    UnlockAllPets = 204,
    WinWithCustomPet = 205,
    RandomBodyItem = 206,
    CasinoChestSimulate = 207,
    BattleBoosters = 208,
    InterstitialShow = 209,
}

/// <summary>Something that who tunes the game may do to it with one key.</summary>
public interface IHotkeyable
{
    HotFunctionType FuncType { get; }
    string Description { get; }
    bool isDisabled { get; }

    void Execute();
}

/// <summary>One that can be told how.</summary>
public interface IHotkeyable<T> : IHotkeyable
{
    T DefaultData { get; }
}

public abstract class AHotkeyable<T> : IHotkeyable<T>
    where T : struct
{
    public virtual T DefaultData => default;
    public abstract HotFunctionType FuncType { get; }
    public abstract string Description { get; }
    public virtual bool isDisabled => false;
    public T Data => DefaultData;

    public abstract void Execute();
}
