using Engine.Diagnostics;
using Engine.Interface;

namespace Game.Shell.Popups;

public sealed record ButtonData(Button Btn, Label TField);

/// <summary>A message with two answers, of which the player gives exactly one.</summary>
public abstract class AQuestionModel : AMessageModel
{
    private Action? _onConfirm;
    private Action? _onDecline;

    public ButtonData? Confirm { get; set; }
    public ButtonData? Decline { get; set; }

    protected bool IsOpen { get; private set; }

    public override void Init()
    {
        base.Init();
        Confirm?.Btn.Clicked.Add(() => Answer(_onConfirm));
        Decline?.Btn.Clicked.Add(Refuse);
    }

    protected void Ask(string confirmTitle, string declineTitle, Action? onConfirm, Action? onDecline)
    {
        Confirm?.TField.Text = confirmTitle;
        Decline?.TField.Text = declineTitle;
        (_onConfirm, _onDecline, IsOpen) = (onConfirm, onDecline, true);
    }

    protected void Refuse() => Answer(_onDecline);

    /// <summary>Closes first: the answer may well ask the next question, in this very popup.</summary>
    private void Answer(Action? action)
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        OnDone?.Invoke();
        Faults.CallEach(action);
    }
}
