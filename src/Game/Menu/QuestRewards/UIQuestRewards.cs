/*
 * Fills the prize window from the data sent to it and opens the overlay when a prize was claimed.
 * Lines are kept and reused between builds. A claimed line moves itself to the end of the list on
 * screen, so the window notes that and puts its own list back in step when it closes.
 */
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Windows;

namespace Game.Menu.QuestRewards;

/// <summary>The arena's prizes, wave by wave: first what can be taken, then what is still to be reached, then what is done.</summary>
public sealed class UIQuestRewards : UIWindowBase
{
    /// <summary>
    /// The place of a state in this array is its rank: 1 comes first, then 0, then 2.
    /// </summary>
    private static readonly int[] s_order = [1, 0, 2];

    private readonly List<RewardLine> _rewardLines = [];
    /// <summary>
    /// Set once a line was claimed: _rewardLines then no longer has the order seen on screen.
    /// </summary>
    private bool _isOrderStale;

    public Button BtnClose { get; set; } = null!;
    public Button BtnBackFon { get; set; } = null!;
    public Template OriginLineItem { get; set; } = null!;
    public ScrollView List { get; set; } = null!;
    public ClaimedRewards ClaimedRewards { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    private SceneObject Content => List.Content!.Object;

    public override void OnCreated()
    {
        BtnClose.Clicked.Add(CloseWindow);
        BtnBackFon.Clicked.Add(CloseWindow);
        ClaimedRewards.Hide();
        RegisterDataListener<QuestRewardActData>(data => BuildContent(data.QRLines));
        RegisterDataListener<QuestRewardClaimed>(claimed =>
            ClaimedRewards.ShowRewards(claimed.Items, claimed.Multiplier, claimed.MustWait)
        );
    }

    public override void OnClosing()
    {
        ClaimedRewards.Hide();
        if (!_isOrderStale)
            return;
        _isOrderStale = false;
        _rewardLines.Clear();
        // With lines A, B, C and A claimed, the screen shows B, C, A. Taking that order over lets
        // the next build fill from the top down. It needs a RewardLine on each child of the
        // content.
        _rewardLines.AddRange(Content.Children.Select(child => child.Require<RewardLine>()));
    }

    private void BuildContent(IReadOnlyList<RewardLineData> lines)
    {
        int used = 0;
        // OrderBy is stable, so lines of equal state keep the order they came in.
        foreach (RewardLineData line in lines.OrderBy(line => Array.IndexOf(s_order, line.StateAccess)))
        {
            if (used == _rewardLines.Count)
            {
                RewardLine made = OriginLineItem.AddTo(Content).Require<RewardLine>();
                made.OnClaim = () => _isOrderStale = true;
                _rewardLines.Add(made);
            }
            _rewardLines[used++].BuildLine(line);
        }
        foreach (RewardLine left in _rewardLines.Skip(used))
            left.Object.ActiveSelf = false;
        List.Place = System.Numerics.Vector2.Zero;
    }
}
