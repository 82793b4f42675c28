/*
 * Fills the board that closes an arena run, with a title, the waves beaten, kill counts and what
 * was won. Views holds the templates to choose from, and the three classes below write their texts
 * in Show. The full board takes a PhaseEndResult_Survivor. The two others share WaveEnd_Survivor,
 * so their Fits patterns have to part the results between them. Show calls Begin before it writes
 * to the board.
 */
using Engine.Scenes;
using Game.Modes.EndGame;
using Toolkit.Texts;

namespace Game.Modes.Survivor.Results;

/// <summary>How the ends of a run in the arena are shown.</summary>
internal static class ArenaResults
{
    /// <summary>
    /// The line counts match what each Show here writes: 4 for indexes 0 to 3, 1 for index 0 alone,
    /// 2 for 0 and 1. Whoever writes one more line has to raise the number too.
    /// </summary>
    public static readonly Template[] Views =
    [
        UI_WinLoseWindow.Template<UI_WinLoseWindow>(lines: 4),
        UI_WinLoseWindow_short.Template<UI_WinLoseWindow_short>(lines: 1),
        UI_WinLoseWindow_clickerVersion.Template<UI_WinLoseWindow_clickerVersion>(lines: 2),
        RoomsResultView.Template<UIGameWinWindow>(lines: 2),
        RoomsResultView.Template<UIGameLoseWindow>(lines: 2),
        GivingBackView.Template<UIGameWinWindow_PartsMeta>(lines: 3),
        GivingBackView.Template<UIGameLoseWindow_PartsMeta>(lines: 3),
    ];

    public static string TitleOf(bool isWon) => isWon ? "Victory!" : "Squashed!";
}

/// <summary>A run with news: a record, a prize, or the act won.</summary>
public sealed class UI_WinLoseWindow : EndBoardView<PhaseEndResult_Survivor>
{
    protected override void Show(PhaseEndResult_Survivor result)
    {
        Begin(ArenaResults.TitleOf(result.ActWon), result.ActWon, result.rewardCurrencyPack.amount);
        Board.Shade.ActiveSelf = false;
        ShowWaves(result.ActWaveNr, result.ActMaxWavesNr);
        // The act is counted from 0 and shown from 1, so actIndex 0 reads "Act 1". The wave number
        // goes in as it is.
        Board.Lines[0].AppendFormat("Act {0}, waves beaten: {1}", result.actIndex + 1, result.ActWaveNr).End();
        // A record of 0 means there is none yet.
        if (result.ActWaveNrRecord > 0)
            Board.Lines[1].AppendFormat("This hero's best: {0}", result.ActWaveNrRecord).End();
        else
            Board.Lines[1].Text = "Best: --";
        // The callback may get a fraction while the number is counted, so it is floored: 12.7
        // reads as 12.
        Count(
            result.SavedProgress.TotalKills,
            kills => Board.Lines[2].Append("Monsters: ").AppendShortNum(Math.Floor(kills)).End()
        );
        // A prize already won goes before the hint about the next one. With neither, this method
        // leaves the line alone.
        if (result.SavedProgress.ActQuestReceive)
            Board.Lines[3].Text = "Prize won!";
        else if (result.NextQRWaveNr > 0)
            Board.Lines[3].AppendFormat("Beat wave {0} for a prize", result.NextQRWaveNr).End();
        ShowFound(result.Found);
        if (result.SavedProgress.ActWaveNrNewRecord)
            ShowBadge();
    }
}

/// <summary>A run that ended before it had begun.</summary>
public sealed class UI_WinLoseWindow_short : EndBoardView<WaveEnd_Survivor>
{
    /// <summary>
    /// Only a lost run with wave number 0 comes here. Lost at wave 3, or won, it belongs to the
    /// clicker version, so both patterns must change together.
    /// </summary>
    protected override bool Fits(WaveEnd_Survivor result) => result is { WaveComplete: false, ActWaveNr: 0 };

    protected override void Show(WaveEnd_Survivor result)
    {
        Begin(ArenaResults.TitleOf(result.WaveComplete), result.WaveComplete, result.RewardCurrencyPack.amount);
        Board.Shade.ActiveSelf = false;
        // Fits lets no other wave number through, so 0 is what the result holds.
        ShowWaves(0, result.ActMaxWavesNr);
        Board.Lines[0].Text = "Outrun the first wave to be paid.";
    }
}

/// <summary>A run like many others.</summary>
public sealed class UI_WinLoseWindow_clickerVersion : EndBoardView<WaveEnd_Survivor>
{
    protected override bool Fits(WaveEnd_Survivor result) => result is { WaveComplete: true } or { ActWaveNr: > 0 };

    protected override void Show(WaveEnd_Survivor result)
    {
        Begin(ArenaResults.TitleOf(result.WaveComplete), result.WaveComplete, result.RewardCurrencyPack.amount);
        Board.Shade.ActiveSelf = false;
        ShowWaves(result.ActWaveNr, result.ActMaxWavesNr);
        Count(result.TotalWaveKills, kills => Board.Lines[0].Append("Monsters: ").AppendShortNum(Math.Floor(kills)).End());
        Count(result.TotalKills, kills => Board.Lines[1].Append("Of all runs: ").AppendShortNum(Math.Floor(kills)).End());
    }
}
