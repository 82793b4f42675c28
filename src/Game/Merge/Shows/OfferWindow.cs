using Engine.Interface;
using Engine.Motion;
using Game.Shell.WorldWindows;
using Toolkit.Animations;

namespace Game.Merge.Shows;

/// <summary>An offer, and what its buttons do. The window leaves closing to them.</summary>
/// <param name="delay">Seconds until the way out is pointed to.</param>
public sealed record RewardBodyItemData(
    Action? OnShow,
    Action? OnGetFree,
    Action? OnClose,
    bool useCloseXButton = false,
    bool changeClaimBtnTitle = false,
    string claimBtnTitle = "",
    double rewardValue = 0,
    float delay = 0
);

/// <summary>Shows something that the player may have. The way out only fades in after a while.</summary>
public abstract class OfferWindow : WorldUIWindowBase
{
    private const float SkipFadeTime = 0.5f;

    private RewardBodyItemData? _screenData;
    private Tween _skipFade;

    public Button GetButton { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;
    public Label Text { get; set; } = null!;
    public Label SkipButtonText { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        base.OnCreated();
        GetButton.Clicked.Add(() => _screenData?.OnGetFree?.Invoke());
        CloseButton.Clicked.Add(Refuse);
        RegisterDataListener<RewardBodyItemData>(data =>
        {
            _screenData = data;
            Follow(data);
        });
    }

    public override void OnOpening()
    {
        base.OnOpening();
        ShowContent();
        _screenData?.OnShow?.Invoke();
        SkipButtonText.FadeTo(0, 0);
        _skipFade = SkipButtonText.FadeTo(1, SkipFadeTime).After(_screenData?.delay ?? 0);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _skipFade.Kill();
        DestroyAllContentItems();
    }

    protected abstract void Follow(RewardBodyItemData data);

    protected abstract void ShowContent();

    protected void Refuse() => _screenData?.OnClose?.Invoke();
}
