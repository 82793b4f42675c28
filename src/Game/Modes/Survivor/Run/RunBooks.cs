/*
 * Works out what a wave run pays and turns its end into one event that carries the result to show.
 * Close fixes the pay, changes the record, describes the result, owes the money, and lets
 * ChooseView pick the object whose type decides the view. Earned goes through the same Reward but
 * closes nothing, so it can be asked in the middle of a run. The finished waves and the finds are
 * taken when the object is made, so a later look at the run needs a new object.
 */
using Game.Kinds;
using Game.Modes.EndGame;
using Game.Modes.Survivor.Results;
using Game.Profile.Records;
using Game.Profile.Remote;
using Toolkit.Events;

namespace Game.Modes.Survivor.Run;

/// <summary>
/// Only Won pays by the winning factor. Lost and Left pay alike and differ in the view that
/// ChooseView picks.
/// </summary>
internal enum RunEnding
{
    Lost = 0,
    Won = 1,
    Left = 2,
}

/// <summary>Closes the books of a run: what it pays, and which news it brings.</summary>
internal sealed class RunBooks(GameLoopContext run)
{
    private readonly int _finished = run.WavesFinished;
    /// <summary>
    /// Copied at construction, before Close applies and closes the record, so the result shows the
    /// finds as they were then.
    /// </summary>
    private readonly Finds _found = new(
        [.. run.Record.LvlData.BattlePartsDropList],
        [.. run.Record.LvlData.HeroShardDrop.Select(static shards => new HeroShardPack(shards.Key, shards.Value))]
    );

    /// <summary>What it would pay if it ended now.</summary>
    public CurrencyPack Earned => Reward(isWon: run is { IsCalm: true, IsLastWave: true });

    /// <summary>Changes the record and saves it once, the reward included.</summary>
    public OnLevelEndEvent Close(RunEnding ending)
    {
        bool isWon = ending == RunEnding.Won;
        // A win counts the wave just played by its index from 0, so index 19 gives 20. Otherwise
        // the count from construction holds.
        int finished = isWon ? run.State.waveIndex + 1 : _finished;
        CurrencyPack reward = Reward(isWon);
        if (isWon)
            run.Record.ApplyBattleRewards(applySoftCurrency: true);
        run.Record.CloseRun(isWon);
        run.SavedRun.PhaseIndexUncompleted = -1;
        WaveEnd_Survivor waves = Describe(isWon, finished, reward);
        // Without any pay an empty list is handed over, not a pack of zero.
        run.Currencies.Owe(reward.amount > 0 ? [reward] : []);
        return new OnLevelEndEvent(isWon, waves) { Result = ChooseView(ending, finished, waves) };
    }

    /// <summary>As much as so many parts cost just now. Whoever has finished a wave has as good as begun the next.</summary>
    private CurrencyPack Reward(bool isWon)
    {
        WinLoseConfig factors = WinLoseConfig.Of(run.Loop);
        CurrencyPack reward = run.Economy.GetCharacterPartsCost(
            run.Act.PartsFor(_finished + 1, isWon) * (isWon ? factors.multiplyWin : factors.multiplyLose),
            isMeta: true
        );
        // Rounded up once the hero's income is in: a cost of 101 with an income of 0.25 makes
        // 126.25, so 127 is paid. Without a hero the income counts as 0.
        return reward with { amount = Math.Ceiling(reward.amount * (1 + (run.Player?.GoldIncome ?? 0))) };
    }

    private WaveEnd_Survivor Describe(bool isWon, int finished, CurrencyPack reward)
    {
        WinLoseConfig factors = WinLoseConfig.Of(run.Loop);
        return new WaveEnd_Survivor(
            reward,
            reward * (isWon ? factors.multiplyWinByAd : factors.multiplyLoseByAd),
            WaveComplete: isWon,
            ClaimX1Reward: run.Currencies.Claim,
            ClaimX2Reward: null,
            HideClaimAdReward: true,
            run.Currencies.GetBalance(CurrencyType.GameKills),
            run.Kills + (isWon ? run.Wave.OnWinKillsAmount : 0),
            ActWaveNr: finished,
            run.Act.Waves.Length
        );
    }

    /// <summary>The type of a result names the view that shows it.</summary>
    private object ChooseView(RunEnding ending, int finished, WaveEnd_Survivor waves)
    {
        // Leaving is checked first, so it has its own view even with a record or a prize.
        if (ending == RunEnding.Left)
            return new PhaseEndResult(
                finished,
                waves.ActMaxWavesNr,
                (float)waves.RewardCurrencyPack.amount,
                0,
                NextPrize(finished)
            )
            {
                HasWonPrize = run.SavedRun.ActProgress.ActQuestReceive,
            };
        if (finished == 0)
            return waves;
        // The saved flag counts too, since OnWaveComplete sets it as soon as a wave passes the old
        // best.
        bool isRecord = finished > run.BestBefore || run.SavedRun.ActProgress.ActWaveNrNewRecord;
        bool isNews = isRecord || run.SavedRun.ActProgress.ActQuestReceive;
        // Lent parts are shown only when there is no news; a record or a prize goes before them.
        if (!isNews && run.Record.LvlData.GameBodyPartsUsed is { Count: > 0 } lent)
            return GiveBack(lent, finished, waves);
        if (!isNews && ending == RunEnding.Lost)
            return waves;
        // Reached by a win or by news. NextPrize counts from 0, so the 1 added makes index 4 wave
        // 5, and -1 for no prize becomes 0.
        return new PhaseEndResult_Survivor(
            actIndex: 0,
            waves.RewardCurrencyPack,
            ActWon: ending == RunEnding.Won,
            ActWaveNr: finished,
            ActWaveNrRecord: Math.Max(finished, run.BestBefore),
            waves.ActMaxWavesNr,
            NextPrize(finished) + 1,
            ClaimX2Reward: null,
            new Profile.Records.ActDataProgress
            {
                ActQuestReceive = run.SavedRun.ActProgress.ActQuestReceive,
                ActWaveNrNewRecord = isRecord,
                TotalKills = waves.TotalWaveKills,
            }
        )
        {
            Found = waves.WaveComplete ? _found : Finds.None,
        };
    }

    /// <summary>Each part that was lent has its share of the pay, which is owed already.</summary>
    private PhaseEndResult_PartsMeta GiveBack(List<PartType> lent, int finished, WaveEnd_Survivor waves)
    {
        CurrencyPack pay = waves.RewardCurrencyPack;
        // Rounded down, with the rest going to the last part: 100 over 3 parts gives 33, 33 and
        // 34. The shares always add up to the pay, so the pack beside them is set to 0.
        double share = Math.Floor(pay.amount / lent.Count);
        return new PhaseEndResult_PartsMeta(
            actNum: 1,
            [.. lent.Select((part, index) => new PartLootData(() => Return(part), part, pay with { amount = ShareOf(index) }))],
            pay with
            {
                amount = 0,
            },
            new PhaseRoomsProgress(finished, run.BestBefore, waves.ActMaxWavesNr)
        )
        {
            Found = waves.WaveComplete ? _found : Finds.None,
        };

        // Runs when the callback of a part is called, not while the result is built.
        static void Return(PartType part) => EventAggregator.Invoke(new PartReturned(part));

        // The last one brings what is left over.
        double ShareOf(int index) => index < lent.Count - 1 ? share : pay.amount - share * index;
    }

    /// <summary>The next wave that brings more than money, from 0; -1 if there is none. Each brings it once.</summary>
    private int NextPrize(int finished)
    {
        // The count of finished waves is also the index of the first unfinished one. After the
        // last wave the loop has nothing to look at and the answer is -1.
        for (int wave = finished; wave < run.Act.Waves.Length; wave++)
            if (
                run.Act.Waves[wave].QuestRewards.Length > 0
                && run.Record.Get_QuestReward_StateAccess(run.Level.ActGUID, wave) == 0
            )
                return wave;
        return -1;
    }
}
