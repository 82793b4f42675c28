using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Covers;

/// <summary>A plain end of a phase, won or lost: a title that springs up, and a button that lets the player go on.</summary>
public abstract class DefaultResultScreen : AGameScreen
{
    private const float Seconds = 0.5f;
    private const float ButtonDelay = 0.25f;

    private bool _canLeave;

    public Transform Title { get; set; } = null!;
    public Button ContinueButton { get; set; } = null!;

    public override void Activate(object?[] data)
    {
        _canLeave = false;
        Title.LocalScale = ContinueButton.Transform.LocalScale = default;
        Title.ScaleTo(1, Seconds).With(Ease.OutBack);
        ContinueButton.Transform.ScaleTo(1, Seconds).After(ButtonDelay).WhenDone(() => _canLeave = true);
    }

    protected override void WhenCreated() => ContinueButton.Clicked.Add(Leave);

    private void Leave()
    {
        if (!_canLeave)
            return;
        _canLeave = false;
        ContinueButton.Transform.ScaleTo(0, Seconds).With(Ease.InBack).WhenDone(() => Title.ShakeScale(1).WhenDone(OnDeactivate));
    }
}

public sealed class DefaultWinScreen : DefaultResultScreen;

public sealed class DefaultLoseScreen : DefaultResultScreen;
