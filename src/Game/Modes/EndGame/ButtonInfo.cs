using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Modes.EndGame;

/// <summary>A button of a result screen, and what belongs to it.</summary>
/// <param name="BubbleEffect">Asks for attention.</param>
/// <param name="BtnInfo_originMess">What the button says, with {#} for the amount.</param>
public sealed record ButtonInfo(
    Button Btn,
    Label BtnInfo_tField,
    string BtnInfo_originMess,
    CoroutineAnimation? BubbleEffect = null
)
{
    private const float FadeTime = 0.5f;

    /// <summary>A button that can't be pressed turns grey by itself.</summary>
    public void SetButtonState(bool interactable, bool bubble)
    {
        Btn.Interactable = interactable;
        if (interactable && bubble)
            BubbleEffect?.Play();
        else
            BubbleEffect?.ResetAnim();
    }

    /// <param name="amount">None leaves the amount out.</param>
    /// <param name="mess">In place of the usual words.</param>
    public void Say(double? amount, string? mess = null)
    {
        if (amount is { } number)
            BtnInfo_tField
                .AppendFormat(mess ?? BtnInfo_originMess, Math.Floor(number), numFormat: RichTextEx.FormatOf(number), char1: '#')
                .End();
        else
            BtnInfo_tField.AppendFormat(mess ?? BtnInfo_originMess, "", char1: '#').End();
    }

    /// <summary>Lets a button come late, so that the player looks at what stands beside it first.</summary>
    public static void DelayShow(Button button, float delay)
    {
        if (delay <= 0)
            return;
        CanvasGroup group = button.Object.Get<CanvasGroup>() ?? button.Object.Add<CanvasGroup>();
        (group.Alpha, group.Interactable) = (0, false);
        Tween.Value(0, 1, FadeTime, alpha => (group.Alpha, group.Interactable) = (alpha, true)).After(delay).For(group);
    }
}
