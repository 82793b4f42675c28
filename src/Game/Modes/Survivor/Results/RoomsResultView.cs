using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Modes.EndGame;
using Game.Shell.Texts;
using Toolkit.Events;
using Toolkit.Texts;

namespace Game.Modes.Survivor.Results;

/// <summary>How far a run went, what that brings, and where there would have been more.</summary>
public abstract class RoomsResultView : EndBoardView<PhaseEndResult>
{
    private UIReward? _addtionalReward;

    protected abstract bool IsWon { get; }

    protected override bool Fits(PhaseEndResult result) => IsWon == (result.completeRooms == result.totalRooms);

    protected override void Show(PhaseEndResult result)
    {
        Begin(IsWon ? ArenaResults.TitleOf(isWon: true) : "Home again", isWon: true, Math.Ceiling(result.runReward));
        Board.Confetti.ActiveSelf = IsWon;
        Board.Shade.ActiveSelf = false;
        EventAggregator.Invoke(new HeroShown());
        Board.Lines[0].Text = result.runReward > 0 ? "Paid for the waves so far" : "Outrun the first wave to be paid.";
        // The result arrives before the window opens for the first time.
        UIReward more = _addtionalReward ??= Board.Lines[1].Object.Add<UIReward>(reward => reward.Text = Board.Lines[1]);
        more.SetTextsColorVisible(false);
        more.SetData(result);
        bool hasMore = result.HasWonPrize || result.addtionalReward > 0 || result.nextAddtionalRewardAtRoomIndex >= 0;
        Board.Waves.SetFillAmount(
            result.completeRooms,
            result.totalRooms,
            useAnim: true,
            hasMore ? () => more.SetTextsColorVisible(true) : null
        );
    }
}

public sealed class UIGameWinWindow : RoomsResultView
{
    protected override bool IsWon => true;
}

/// <summary>Whoever leaves comes home by this one.</summary>
public sealed class UIGameLoseWindow : RoomsResultView
{
    protected override bool IsWon => false;
}

/// <summary>The reward beside the run's own: earned, or where it waits.</summary>
public sealed class UIReward : Component
{
    private const float ShowDuration = 0.5f;

    public Label Text { get; set; } = null!;

    public void SetTextsColorVisible(bool isVisible)
    {
        Loop.Get<Tweens>().KillAll(this);
        Fade(0);
        if (isVisible)
            Tween.Value(0, 1, ShowDuration, Fade).For(this).InRealTime();
    }

    public void SetData(PhaseEndResult result)
    {
        if (result.HasWonPrize)
            Text.Text = "Prize won!";
        else if (result.addtionalReward > 0)
            Text.Text = $"+ {ValueParser.Parse(MathF.Ceiling(result.addtionalReward), shorts: false)} gold";
        else if (result.nextAddtionalRewardAtRoomIndex >= 0)
            Text.AppendFormat("Beat wave {0} for a prize", (int)result.nextAddtionalRewardAtRoomIndex + 1).End();
    }

    private void Fade(float alpha) => Text.Tint = Text.Tint with { A = alpha };
}
