/*
 * Runs the break from advertisements as a cycle of three states. UnpausedInts counts until the
 * limit, OfferIntPause leaves a question with the service, which asks it at the menu's turn, and
 * PausedInts lets the time run out and goes back to counting. They share the static skip flag of
 * AdsManager: counting clears it on entry, the other two set it.
 */
using Game.Kinds;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Menu.QuietWhile;

/// <summary>Counts what was shown, until there is a break to offer.</summary>
internal sealed class UnpausedInts : StateBase<InterstitialPauseableService, ContextData>
{
    private int _shown;

    public override void Enter()
    {
        AdsManager.SkipInterstitials_timeable = false;
        _shown = 0;
        // With a limit of 0 or less nothing is counted, so this state is never left for an offer.
        if (Context.IntsAmountToLaunchPause > 0)
            AdsManager.OnInterstitialShown += Count;
    }

    public override void Exit() => AdsManager.OnInterstitialShown -= Count;

    public override void Dispose()
    {
        // The event is static and would hold on to this state after its machine is gone. Removing
        // a handler that isn't there does nothing, so doing it after Exit does no harm.
        AdsManager.OnInterstitialShown -= Count;
        base.Dispose();
    }

    /// <summary>Requests that found nothing to show have cost the player nothing.</summary>
    private void Count()
    {
        // The order matters: the count goes up only if an advertisement was ready. With a limit of
        // 3, the third one shown leads to the offer.
        if (AdsManager.WasInterstitialReady && ++_shown >= Context.IntsAmountToLaunchPause)
            GotoState<OfferIntPause>();
    }
}

internal sealed class OfferIntPause : StateBase<InterstitialPauseableService, ContextData>
{
    private bool _hasFailed;

    public override void Enter()
    {
        // Advertisements are held back from here on, while the question still waits for its turn.
        AdsManager.SkipInterstitials_timeable = true;
        _hasFailed = false;
        Owner.Question = Offer;
    }

    public override void Exit() => Owner.Question = null;

    /// <summary>
    /// A refusal goes back to counting from 0. The cast drops any fraction of a second.
    /// </summary>
    private void Offer() =>
        Owner.PopupService.ShowConfirmation(
            ConfirmationPreset.InterstitialsPause,
            Confirm,
            GotoState<UnpausedInts>,
            new IntsPauseTime((int)Context.TimePauseAmount)
        );

    /// <summary>
    /// If no advertisement is ready, the question is left with the service once more. That holds
    /// because the service empties Question before it calls Offer. A second failure ends the offer.
    /// </summary>
    private void Confirm()
    {
        if (AdsManager.isRewardedAvailable(AdConstants.PAUSE_INTS))
        {
            AdsManager.showRewarded(AdConstants.PAUSE_INTS, End);
            return;
        }
        Owner.PopupService.TellNotReady();
        // Asked a third time, nobody would get away from it.
        if (_hasFailed)
            GotoState<UnpausedInts>();
        else
            (_hasFailed, Owner.Question) = (true, Offer);
    }

    private void End(bool isEarned)
    {
        if (isEarned)
            GotoState<PausedInts>();
        else
            GotoState<UnpausedInts>();
    }
}

/// <summary>The break runs on while the player looks at other windows, so it is the clock that counts.</summary>
internal sealed class PausedInts : StateBase<InterstitialPauseableService, ContextData>
{
    private long _start;
    /// <summary>
    /// The last whole second sent out; -1 makes the first update send in any case.
    /// </summary>
    private int _told;

    public override void Enter()
    {
        AdsManager.SkipInterstitials_timeable = true;
        (_start, _told) = (Context.Time.GetTimestamp(), -1);
    }

    public override void Execute()
    {
        double left = Context.TimePauseAmount - Context.Time.GetElapsedTime(_start).TotalSeconds;
        // Sends only when the whole second changes, not at each update: 12.9 and 12.1 left both
        // count as 12.
        if (left > 0 && (int)left != _told)
            Tell((int)left);
        else if (left <= 0)
            GotoState<UnpausedInts>();
    }

    /// <summary>
    /// -1 is never sent while time is left, so listeners can tell by it that the break is over.
    /// </summary>
    public override void Exit() => Tell(-1);

    private void Tell(int seconds)
    {
        _told = seconds;
        UIEvents.SendData(MainMenu.MainMerge, new IntsPauseTime(seconds));
    }
}
