using System.Collections;
using System.Globalization;
using Engine.Input;
using Engine.Scenes;

namespace Game.Shell.Popups.CountDowner;

/// <summary>Counts the seconds down in its text, also while the game is paused, and declines at the end.</summary>
public abstract class ACountDownerModel : AQuestionModel
{
    private const string SecondsLeft = "{c0}";

    public virtual void Show(in CountDownerConfirmationData data)
    {
        StopTimer();
        Shake();
        SetTexts(data.title, data.message);
        Ask(data.confirmTitle, data.declineTitle, data.onConfirm, data.onDecline);
        StartRoutine(CountDown(data.message, data.TimeLife));
    }

    public override void PrepareModel()
    {
        Object.ActiveSelf = true;
        base.PrepareModel();
    }

    public void StopTimer() => StopRoutines();

    /// <summary>Hides it; the question goes unanswered, as another takes its place.</summary>
    public void Close()
    {
        StopTimer();
        Object.ActiveSelf = false;
    }

    /// <summary>Whoever asked waits for an answer, even if the popup was closed over the player's head.</summary>
    public override void OnLeft() => Refuse();

    private IEnumerator CountDown(string message, int seconds)
    {
        var second = new WaitRealSeconds(1);
        for (int left = seconds; ; left--)
        {
            MessField?.Text = message.Replace(SecondsLeft, left.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
            if (left <= 0)
                break;
            yield return second;
            // Who has turned to another window can't answer. Back again, he has all the time anew: none may have been left.
            while (Loop.TryGet<InputState>() is { HasFocus: false })
            {
                left = seconds + 1;
                yield return null;
            }
        }
        Refuse();
    }
}

public sealed class Revive : ACountDownerModel;
