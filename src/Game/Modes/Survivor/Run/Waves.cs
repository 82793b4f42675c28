/*
 * Drives a run from one sub-wave to the next through three states that share Context.State.
 * SetupNextSubWave moves the indices on and starts the wave and its part; ProcessSubWave waits
 * until the time is up or the boss is gone. It then goes back to the setup, or after the last part
 * to OnWaveComplete, which clears the field and rests. From there the run goes on to the next wave
 * or, after the last one, to GameWin. The indices must be right before a state reads Context.Wave
 * or Context.SubWave, as both are looked up anew.
 */
using System.Collections;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Bonuses;
using Game.Battle.Cameras;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Waves;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Modes.Survivor.Display;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Popups;
using Gloomhold;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Run;

/// <summary>Goes on to the next part of the act, which may begin a new wave.</summary>
internal sealed class SetupNextSubWave : ArenaState
{
    /// <summary>
    /// The preset that was last set here with success. It is null at first, so the first sub-wave
    /// hands its preset to the camera even if Entry has already shown the same one.
    /// </summary>
    private CameraPresetType? _usedCamera;

    public override void Enter()
    {
        // A run that is not yet under way takes its first wave from WaveStartNr, which is above 0
        // when an older run goes on.
        if (!Context.IsUnderWay)
        {
            Context.Pace.GameplayState = GameplayState.Running;
            Context.State.waveIndex = Context.WaveStartNr;
            if (Context.WaveStartNr > 0)
                Context.Growth.AskAgain();
            StartWave();
        }
        else if (++Context.State.subWaveIndex >= Context.Wave.SubWaves.Length)
        {
            // The part index has already been raised: with 3 parts it goes 0, 1, 2, and 3 leads
            // here. The wave index isn't checked against the act, because OnWaveComplete goes to
            // GameWin after the last wave and never comes back here.
            Context.State.waveIndex++;
            StartWave();
        }
        // Must follow the choice of indices above, since it starts whatever part they point to.
        StartSubWave(Context.SubWave!);
        GotoState<ProcessSubWave>();
    }

    /// <summary>
    /// Expects State.waveIndex to point to the new wave already, and puts the part index back to 0
    /// itself.
    /// </summary>
    private void StartWave()
    {
        Context.State.subWaveIndex = 0;
        Context.IsCalm = false;
        Wave wave = Context.Wave;
        int number = Context.State.waveIndex + 1;
        Context.ExpWave.CalculateExpIssuance(wave.ExpAmount, wave.MaxPossibleNumOfSpawnedUnits);
        // Done before StartSubWave raises its event, so the strength is set when the battle hears
        // of the new part.
        SetStrength();
        Context.Events.Single<SetBonusRosterEvent>().Raise().Roster = wave.BonusesRoster ?? Context.Act.DefaultBonusesRoster;
        UIEvents.ShowWindow(
            GameScreen.SurvivorGamePlay,
            new WaveData(
                number,
                Context.Act.Waves.Length,
                wave.TotalTimeInSeconds,
                WaveRunStatus.Starts,
                wave.StartNotification ?? Context.Act.DefaultWaveStartNotification
            )
        );
        WaveIndicator.Instance?.Show();
        WaveIndicator.Instance?.SetStartAllEnemiesCount(wave.MaxPossibleNumOfSpawnedUnits);
        Context.Crystals.Lay(Context.Act, Context.State.waveIndex);
        // One boss in any part makes it a boss wave for traps and crypts, from its first part on.
        bool isBoss = Array.Exists(wave.SubWaves, static part => part.IsBoss);
        Context.Traps.Lay(Context.State.waveIndex, isBoss);
        Context.Crypts.Lay(Context.State.waveIndex, isBoss);
        Context.Analytics.TrackLevelStart(score: 0);
        // Notes this wave as the one to go on from; the rest after it notes the next index
        // instead.
        Context.Keep(Context.State.waveIndex);
    }

    /// <summary>By the table of waves, and with every floor that was ever cleared.</summary>
    private void SetStrength()
    {
        ArenaTuning tuning = ArenaTuning.Of(Context.Loop);
        float strength = tuning.StrengthAfter(Context.Heroes.TotalFloorsCompleteByAllHeroes);
        // The table runs on over all acts: with 20 waves in earlier acts, index 3 of this one
        // reads entry 23.
        WaveConfig wave = Context.WaveModefiers.GetWaveConfig(Context.Level.PrevActsWavesSum + Context.State.waveIndex);
        // Works on a copy of the entry, and must come before the hero's recalculation, which needs
        // the new strength of the enemies.
        Context.WaveModefiers.SetCurrWaveConfig(wave with { unit = wave.unit.Grow(strength), boss = wave.boss.Grow(strength) });
        // How hard they hit is worked into the hero's own sheet.
        Context.Player!.RecalculatePassieSkills();
        // Set anew for each wave; GetOrAdd reuses the component from the wave before. A hero who
        // is gone is passed over.
        if (Context.World.TryUnpack(Context.Player.Entity, out int hero))
            Context.World.Pool<HardestBlow>().GetOrAdd(hero).share = tuning.HardestBlow;
    }

    private void StartSubWave(SubWave part)
    {
        Context.State.subWaveTimeLeft = part.time;
        Context.State.isWaveTimerPaused = false;
        // True only for the last part of the last wave: with 20 waves and 3 parts there, indices
        // 19 and 2.
        Context.State.isEndWaveAndSubWave =
            Context.State.waveIndex == Context.Act.Waves.Length - 1
            && Context.State.subWaveIndex == Context.Wave.SubWaves.Length - 1;
        UIEvents.SendData(
            GameScreen.SurvivorGamePlay,
            new SubWaveData(part.StartNotification ?? Context.Act.DefaultSubWaveStartNotification, part.IsBoss)
        );
        if (part.IsBoss)
            UIEventServices.CallOnBossActivate();
        Announce(part);
        SetCamera(part.CamPreset ?? Context.Act.DefaultSubWaveCamPreset);
        // Raised last, when state, display and camera already fit the new part. The ref lets the
        // fields be written into the event itself and not into a copy.
        ref SubWaveStartEvent start = ref Context.Events.Single<SubWaveStartEvent>().Raise();
        (start.subWave, start.wave, start.isFirstSubWave) = (part, Context.Wave, Context.State.subWaveIndex == 0);
    }

    /// <summary>Great moments are called out, and a run of ten minutes needs more than one tune.</summary>
    private void Announce(SubWave part)
    {
        // A boss is called out in whichever part he comes. Other parts are silent unless they open
        // the wave, and then the wave's own notification decides between horde and count.
        Effect? call =
            part.IsBoss ? Effect.BossComes
            : Context.State.subWaveIndex > 0 ? null
            : Context.Wave.StartNotification == BattleNotificationPreset.Hord ? Effect.HordeComes
            : Effect.Count;
        if (call is { } heard)
            Context.Loop.TryGet<GameSounds>()?.Play(heard);
        // Whole-number division: of 15 waves the indices 0 to 6 are early, of 20 waves 0 to 9.
        bool isEarly = Context.State.waveIndex < Context.Act.Waves.Length / 2;
        Tune tune =
            part.IsBoss ? Tune.Boss
            : isEarly ? Tune.Battle
            : Tune.Horde;
        // Chosen anew for each part, so the boss's tune gives way again when a part without a boss
        // follows.
        Context.Loop.TryGet<AudioManager>()?.PlayMusic(play: true, tune);
    }

    private void SetCamera(CameraPresetType preset)
    {
        // Parts that share a preset leave the camera alone, so no new move begins between them.
        if (_usedCamera == preset)
            return;
        if (!Context.Cameras.TryGetPreset(preset, out CameraData data))
        {
            // The preset isn't remembered, so the next part that wants it tries again.
            Log.Error($"camera preset not found for {preset}");
            return;
        }
        LookPoint.Instance?.SetData(data, Context.Act.TimeLerpCamDist);
        _usedCamera = preset;
    }
}

/// <summary>A boss must fall; from all others it is enough to get away until their time is up.</summary>
internal sealed class ProcessSubWave : ArenaState
{
    private Filter _bosses = null!;
    /// <summary>
    /// Tells a boss who has not come yet from one who has fallen, as in both cases the filter is
    /// empty.
    /// </summary>
    private bool _isBossAnnounced;

    public override void OnCreated() => _bosses = Context.World.Filter<BossMarker>().Build();

    /// <summary>
    /// Cleared for each part, or a second boss part would end before its boss appears.
    /// </summary>
    public override void Enter() => _isBossAnnounced = false;

    public override void Execute()
    {
        // A pause holds everything here: the time, the check for the boss and a wish to skip.
        if (Context.Pace.IsPaused || Context.SubWave is not { } part)
            return;
        if (Context.SkipCurrWave)
        {
            Context.SkipCurrWave = false;
            // Jumps to the last part, so that the check at the end leads to OnWaveComplete: of 4
            // parts, index 1 becomes 3. The end flag has to be set here, as StartSubWave doesn't
            // run for that part.
            Context.State.subWaveIndex = Context.Wave.SubWaves.Length - 1;
            Context.State.isEndWaveAndSubWave = Context.State.waveIndex == Context.Act.Waves.Length - 1;
        }
        else if (part.IsBoss)
        {
            // The battle learns of the boss in the step after this state was entered.
            bool isThere = _bosses.Count > 0;
            // Once seen, he stays noted. The state waits while he hasn't come, waits while he
            // stands, and goes on in the first step that finds him gone.
            _isBossAnnounced |= isThere;
            if (!_isBossAnnounced || isThere)
                return;
        }
        else if ((Context.State.subWaveTimeLeft -= Context.TimeService.deltaTime) > 0)
        {
            return;
        }
        if (part.IsBoss)
        {
            UIEventServices.CallOnBossDiactivate();
            // Passes how far the act has come: index 4 of 20 waves gives 0.25. Without the cast
            // the division would give 0 until the last wave.
            Context.Growth.AddAbility((float)(Context.State.waveIndex + 1) / Context.Act.Waves.Length);
        }
        Context.Events.Single<SubWaveEndEvent>().Raise();
        if (Context.State.subWaveIndex < Context.Wave.SubWaves.Length - 1)
            GotoState<SetupNextSubWave>();
        else
            GotoState<OnWaveComplete>();
    }
}

/// <summary>Everybody falls over, and what lies about flies to the hero. Then a moment of calm.</summary>
internal sealed class OnWaveComplete : ArenaState
{
    /// <summary>Parts and shards that the hero has picked up.</summary>
    private double Finds => Context.Record.LvlData.BattlePartsDropList.Count + Context.Record.LvlData.HeroShardDrop.Values.Sum();

    public override void Enter()
    {
        Context.State.isWaveTimerPaused = true;
        // Must be set before Earned is read below, which pays a win only in the calm after the
        // last wave.
        Context.IsCalm = true;
        Context.Analytics.TrackLevelEnd(isCompleted: true, score: 0);
        // With a best of 5 waves, index 5 is the sixth, so this is the first wave that beats it.
        if (Context.State.waveIndex >= Context.BestBefore)
        {
            Context.Heroes.OnWaveComplete(simulated: false);
            Context.SavedRun.ActProgress.ActWaveNrNewRecord = true;
        }
        // The call is made even if the flag is already set, and a prize from an earlier wave stays
        // noted.
        if (Context.Wave.QuestRewards.Length > 0)
            Context.SavedRun.ActProgress.ActQuestReceive |= Context.Record.OnWaveQuestReward(
                Context.Level.ActGUID,
                Context.State.waveIndex
            );
        Context.Loop.TryGet<GameSounds>()?.Play(Effect.LevelUp);
        Context.Events.KillAllUnits();
        WaveIndicator.Instance?.Hide();
        CurrencyPack earned = new RunBooks(Context).Earned;
        UIEventServices.CallOnUpdateBalance((float)earned.amount, earned.type);
        if (Context.IsLastWave)
        {
            Context.Growth.OfferOnlyPay();
            UIEvents.SendData(
                GameScreen.SurvivorGamePlay,
                new SubWaveData(BattleNotificationPreset.CongratulationsSurvival, IsBoss: false)
            );
        }
        UIEvents.SendData(GameScreen.SurvivorGamePlay, default(WaveEnded));
        // The rest runs on over many steps, while Enter returns at once.
        RunEnumerator(Rest());
    }

    private IEnumerator Rest()
    {
        (int, bool, bool, double) kept = (Context.Growth.Choices, false, Context.Crystals.AreOnOffer, Finds);
        // The fallen leave their sparks in the next step.
        yield return null;
        yield return null;
        DrawIn();
        // Whoever is thrown out in the calm has this wave behind him.
        Context.Keep(Context.State.waveIndex + 1);
        // After the last part of the act there is no fight left to heal for, so no offer is made.
        if (!Context.State.isEndWaveAndSubWave)
            Context.Growth.AddOffer(Context.HealOffer.TryShowReward);
        float left = Context.Level.StateWaveChill;
        while ((left -= Context.TimeService.deltaTime) > 0)
        {
            // Over a choice or a pause the game may be closed, and what came to the hero won't come again. A choice, once made, is his.
            (int, bool, bool, double) now = (Context.Growth.Choices, Context.Pace.IsPaused, Context.Crystals.AreOnOffer, Finds);
            // Saves only when one of the four values has changed, not in each step. The first
            // comparison is with the values from before the loot was drawn in, so finds gained
            // since then count.
            if (now != kept)
                Context.Keep(Context.State.waveIndex + 1);
            kept = now;
            yield return null;
        }
        if (Context.IsLastWave)
            GotoState<GameWin>();
        else
            GotoState<SetupNextSubWave>();
    }

    /// <summary>A hero on the run leaves most of it behind, and only so much can lie about at once.</summary>
    private void DrawIn()
    {
        if (!Context.World.TryUnpack(Context.Player!.Entity, out int player))
            return;
        // Reaches only as far as the wave's radius, or the act's if the wave has none. Parts and
        // shards are collected below without any radius.
        Context.Events.New<PickUpCollectablesInAreaEvent>() = new PickUpCollectablesInAreaEvent
        {
            entity = Context.Player.Entity,
            center = Context.World.Pool<TRS>().Get(player).pos,
            triggerRadius = Context.Wave.SuckRadius ?? Context.Act.DefaultSuckOrbsRadiusOnEnd,
        };
        Context.Events.CollectAll<BodyItemDrop>(Context.Player.Entity);
        Context.Events.CollectAll<HeroShard>(Context.Player.Entity);
    }
}
