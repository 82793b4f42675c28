using Engine.Interface;
using Toolkit.Observer;

namespace Game.Shell.Covers;

/// <summary>A screen that is left by one of two buttons, which say whether the player goes on or tries again.</summary>
public abstract class AScreen : EBehaviour
{
    private const int TryAgain = 0;
    private const int Continue = 1;

    public Button? ContinueButton { get; set; }
    public Button? TryAgainButton { get; set; }

    public virtual void Activate(object?[] data) => Object.ActiveSelf = true;

    public virtual void Deactivate() => Object.ActiveSelf = false;

    /// <summary>The player has taken the reward and goes on.</summary>
    public virtual void NextlevelAfterReward() => Deactivate();

    /// <summary>For screens that have something to celebrate.</summary>
    public virtual void ShowFX() { }

    protected override void WhenCreated()
    {
        ContinueButton?.Clicked.Add(() => Leave(Continue));
        TryAgainButton?.Clicked.Add(() => Leave(TryAgain));
        Object.ActiveSelf = false;
    }

    private void Leave(int how)
    {
        DispatchEvent(new ERespond(DispatchedType.Process_End_Finish, how));
        Deactivate();
    }
}
