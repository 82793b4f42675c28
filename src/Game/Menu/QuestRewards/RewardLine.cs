using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Mediation;
using Game.Shell.Popups;

namespace Game.Menu.QuestRewards;

/// <summary>A wave and its prize, with the buttons that take it.</summary>
public sealed class RewardLine : Component
{
    private const int Reached = 1;
    private const int Claimed = 2;
    private const string Placement = AdConstants.ACT_QUESTREWARD_X2;

    private readonly List<RewardItem> _rewardItems = [];
    private Action<int>? _claimAction;

    public Button ClaimBtn { get; set; } = null!;

    /// <summary>Pays twice for a present. None while presents never fail: it would only make the plain one silly.</summary>
    public Button? ClaimX2Btn { get; set; }
    public SceneObject DoneGo { get; set; } = null!;

    /// <summary>Lights up behind what can be taken.</summary>
    public SceneObject ViewStateActive { get; set; } = null!;
    public Label WaveNrTField { get; set; } = null!;
    public Rect ContentContainer { get; set; } = null!;

    /// <summary>The line was emptied.</summary>
    public Action? OnClaim { get; set; }

    public void BuildLine(RewardLineData data)
    {
        RewardItem.Fill(_rewardItems, ContentContainer.Object, data.Items, isShown: true);
        _claimAction = data.OnClaim;
        WaveNrTField.Text = $"Beat wave {data.WaveIndex + 1}";
        ClaimBtn.Object.Name = $"Prize of wave {data.WaveIndex + 1}";
        BuildButton(data.StateAccess);
        Object.ActiveSelf = true;
    }

    public void BuildButton(int stateAccess)
    {
        if (stateAccess == Reached && ClaimX2Btn is not null)
            AdsManager.trackRewardedOffer(Placement);
        foreach (Button? button in (Button?[])[ClaimBtn, ClaimX2Btn])
        {
            if (button is null)
                continue;
            button.Interactable = stateAccess == Reached;
            button.Object.ActiveSelf = stateAccess != Claimed;
        }
        DoneGo.ActiveSelf = stateAccess == Claimed;
        // What a prize is worth grows with the player: nobody knows any more what this one was.
        ContentContainer.Object.ActiveSelf = stateAccess != Claimed;
        ViewStateActive.ActiveSelf = stateAccess == Reached;
    }

    public void ClaimRewards() => Claim(1);

    public void ClaimRewards_x2()
    {
        if (!AdsManager.isRewardedAvailable(Placement))
        {
            PopupsService.ShowAutoNotification("This bonus is not available right now.", 1.8f);
            return;
        }
        AdsManager.showRewarded(
            Placement,
            isEarned =>
            {
                if (isEarned)
                    Claim(2);
            }
        );
    }

    protected override void WhenEnabled()
    {
        ClaimBtn.Clicked.Add(ClaimRewards);
        ClaimX2Btn?.Clicked.Add(ClaimRewards_x2);
    }

    protected override void WhenDisabled()
    {
        ClaimBtn.Clicked.Clear();
        ClaimX2Btn?.Clicked.Clear();
    }

    private void Claim(int multiplier)
    {
        Action<int>? claim = _claimAction;
        _claimAction = null;
        claim?.Invoke(multiplier);
        BuildButton(Claimed);
        // What is done goes to the end of the list.
        Object.SiblingIndex = Object.Parent!.Children.Count - 1;
        OnClaim?.Invoke();
    }
}
