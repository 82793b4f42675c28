using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Shell.Mediation;

namespace Game.Shell.Popups.Rewards;

/// <summary>One of the abilities that are offered. The free one is golden, the others come with a bow.</summary>
public sealed class BoosterItem : Component
{
    private BoosterItemData? _offered;

    /// <summary>The player has taken it.</summary>
    public event Action<BoosterItem>? Claimed;

    public Panel Card { get; set; } = null!;
    public Button Button { get; set; } = null!;
    public Image BoosterIcon { get; set; } = null!;
    public Label Title { get; set; } = null!;
    public Label Description { get; set; } = null!;
    public SceneObject Bow { get; set; } = null!;
    public SceneObject Tick { get; set; } = null!;
    public CanvasGroup Group { get; set; } = null!;

    public PanelLook FreeLook { get; set; } = Style.Main;
    public PanelLook OtherLook { get; set; } = Style.Tool;

    public void Build(BoosterItemData offered)
    {
        _offered = offered;
        (Title.Text, Description.Text) = (offered.Name, offered.Description);
        Card.Look = offered.IsFree ? FreeLook : OtherLook;
        (Bow.ActiveSelf, Tick.ActiveSelf) = (!offered.IsFree, false);
        (Button.Interactable, Group.Alpha, Group.BlocksPointer) = (true, 1, true);
        if (offered.Icon is { } model)
            BoosterIcon.Surface = PartPictures.Of(Loop).Get(new ModelKey(model));
    }

    /// <summary>Unless one was taken.</summary>
    public void TakeFree()
    {
        if (_offered is { IsFree: true } offered)
            Take(offered);
    }

    /// <summary>Another one was taken.</summary>
    public void DeactivateButtons()
    {
        _offered = null;
        // The one that was taken keeps its colours.
        Button.Interactable = Tick.ActiveSelf;
        if (!Tick.ActiveSelf)
            Group.Alpha = 0.45f;
        // With nothing left to press here, a gamepad's hand that has taken it goes on from the same spot.
        Group.BlocksPointer = false;
    }

    protected override void WhenCreated() => Button.Clicked.Add(Claim);

    private void Claim()
    {
        if (_offered is not { } offered)
            return;
        if (offered.IsFree)
            Take(offered);
        else if (AdsManager.isRewardedAvailable(AdConstants.PASSIVE_SKILL_OBTAIN))
            AdsManager.showRewarded(
                AdConstants.PASSIVE_SKILL_OBTAIN,
                isEarned =>
                {
                    if (isEarned && _offered == offered && !IsDestroyed)
                        Take(offered);
                }
            );
    }

    private void Take(BoosterItemData offered)
    {
        _offered = null;
        Tick.ActiveSelf = true;
        Transform.PunchScale();
        offered.OnClaim();
        Claimed?.Invoke(this);
    }
}
