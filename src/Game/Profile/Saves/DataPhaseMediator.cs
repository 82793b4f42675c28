using Engine.Scenes;
using Game.Profile.Records;
using Game.Shell.Phases;
using Toolkit.Utils;

namespace Game.Profile.Saves;

/// <summary>
/// What scene code knows of the running phase, and how it asks for saves: at once, when a window closes,
/// or together with others at the end of a countdown.
/// </summary>
public sealed class DataPhaseMediator : SingletonBehavior<DataPhaseMediator>
{
    private float _countdown;
    private bool _isSaveRequired;
    private bool _isSaveQueued;

    public ABasePhaseData? Data { get; set; }
    public ASceneModule? Module { get; set; }

    /// <summary>-1 until a phase runs.</summary>
    public int LevelIndex { get; set; } = -1;

    /// <summary>Lets the running phase begin; called by what the player has to finish first.</summary>
    public Action? StartModule { get; set; }

    /// <summary>Whom the player was matched with last.</summary>
    public RandomUser? pvp_LastFakeUser { get; set; }

    /// <summary>From the last run to the menu.</summary>
    public BackpackContent? bag_content_transported { get; set; }

    /// <summary>A tutorial is walking the player through the part shop.</summary>
    public bool Tutorial_PartShop { get; set; }

    public LocationCalledData LocationData { get; } = new();

    /// <summary>Requests are gathered into one save at the end of a countdown, instead of saving at once.</summary>
    public bool UseAutoSave { get; set; }

    /// <summary>Seconds from one such save to the next.</summary>
    public float AutoSaveDelay { get; set; }

    /// <summary>The live record. Ask each time: it is replaced by every reload.</summary>
    public SurvivorUserData SurvivorDataSaved =>
        StraelMaster.GetUserSaveData()?.SurvivorData
        ?? throw new InvalidOperationException("The player's record isn't read yet.");

    public Master StraelMaster => field ??= Object.Require<Master>();

    /// <summary>A module tells that its phase is the running one now.</summary>
    public void Enter(int levelIndex, ABasePhaseData data, ASceneModule module)
    {
        (LevelIndex, Data, Module) = (levelIndex, data, module);
        StartModule = module.OnReady;
    }

    public void RequiredSave()
    {
        if (UseAutoSave)
            _isSaveRequired = true;
        else
            StraelMaster.Save();
    }

    /// <param name="placeInQueue">True to save later; false to do it now, if anything was queued.</param>
    public void RequiredSave(bool placeInQueue)
    {
        if (!placeInQueue && _isSaveQueued)
            StraelMaster.Save();
        _isSaveQueued = placeInQueue;
    }

    public void ForceSave() => StraelMaster.Save();

    /// <summary>The player of the running act gets another most health, and all of it.</summary>
    public void ChangePlayerMaxHpValue(float max) => SurvivorDataSaved.LvlData.LaunchedPhaseData.PlayerHealth.SetMaxHealth(max);

    /// <summary>0 where the running phase isn't played room by room.</summary>
    public int GetPhaseRoomsAmount() => (Data as GloomholdGameData)?.TotalRooms ?? 0;

    /// <summary>0 for what is no survivor act.</summary>
    public int GetPhaseWavesAmount(int phaseIndex) =>
        StraelMaster.GetPhaseData(phaseIndex, out SurvivorGameData? act) ? act.TotalWaves : 0;

    protected override void EveryFrame()
    {
        if (!UseAutoSave)
            return;
        _countdown += Clock.Delta;
        if (_countdown < AutoSaveDelay)
            return;
        _countdown = 0;
        SavePending();
    }

    protected override void WhenQuitting()
    {
        _isSaveRequired |= _isSaveQueued;
        SavePending();
    }

    private void SavePending()
    {
        if (!_isSaveRequired)
            return;
        _isSaveRequired = false;
        StraelMaster.Save();
    }
}
