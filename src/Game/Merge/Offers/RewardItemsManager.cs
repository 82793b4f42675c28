/*
 * Leaves a bubble with a second copy of a part on the board after a merge of the right level, and
 * hands the copy over once its reward is earned. A merge enters through ShowRewardItem, which
 * stores the part and its model and calls Show; a tap goes through OnClick to OnGetItem, directly
 * or by way of a popup. When the bubble's place is taken, Wait marks the offer as waiting, and
 * EveryFrame shows it again once there is room. The saved count of bubbles for each part decides
 * which level the next merge must reach.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Board;
using Game.Merge.Shows;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Orix.Saves;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Merge.Offers;

/// <summary>How many bubbles each part has had; the next one waits for a better merge.</summary>
[Save("BubbleOffers", SaveFileNames.MainMenu)]
public sealed class BubbleOffers
{
    public Dictionary<PartType, int> Offered { get; init; } = [];
}

/// <summary>Now and then a merge leaves a bubble behind, with a second copy of what it has made. One a visit.</summary>
public sealed class RewardItemsManager : ABoardOffer
{
    private ISavesHelper _records = null!;
    private IBodyPartsDB _bodyItemData = null!;
    private BodyItemRewardRemoteConfig _remoteItemData;
    /// <summary>
    /// Written together with _model when a merge is accepted, and read by all later steps: showing,
    /// waiting, the popup and the reward.
    /// </summary>
    private (PartType Part, int Level) _offered;
    private ModelKey _model;
    /// <summary>
    /// Set by the first merge that is accepted and not cleared again, so this object makes no
    /// second offer.
    /// </summary>
    private bool _isCompleted;
    private bool _isWaiting;

    /// <summary>Counted from 0; the last one holds for all further ones.</summary>
    public IReadOnlyList<int> MergeLevels { get; set; } = [2, 4, 6, 8];

    private Dictionary<PartType, int> Offered => _records.GetDataOrDefault<BubbleOffers>().Offered;

    public void Construct(
        ISavesHelper records,
        IBodyPartsDB bodyItemData,
        SavesService saves,
        PopupsService popups,
        TutorialsService? tutorials = null,
        DataProvider<MenuQueue>? queue = null
    )
    {
        (_records, _bodyItemData) = (records, bodyItemData);
        SetUp(saves, popups, tutorials, queue);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // Without remote settings the default applies: the popup flag is false, so a tap goes
        // straight to OnGetItem.
        _remoteItemData = NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote) ? remote.shopConfig.adsGrid : default;
        Board.DragAndDropController.Rule.Merged += ShowRewardItem;
        Bubble.Tapped += OnClick;
        Bubble.PlaceWasTaken += Wait;
        Bubble.ComesOnlyOnce = true;
    }

    /// <summary>Parts that have waited for room take it first, and the player would never see what the merge has left.</summary>
    protected override void EveryFrame()
    {
        // The flag comes first, so that the board is searched only while an offer waits. The part
        // must also belong to the style that the board shows. Show clears the flag, which ends the
        // search.
        if (_isWaiting && MayCome && Board.CheckComplectType(_offered.Part.ToComplectType()) && TryFindPlace(out Cell? cell))
            Show(cell);
    }

    private void ShowRewardItem(BodyItem made, ACell from)
    {
        // Nothing is stored until all three checks have passed, so a merge that is turned down
        // doesn't use up the one offer.
        if (
            from is not Cell cell
            || !CheckReward(made)
            || !_bodyItemData.TryRead(made.Type, made.Level, out ItemData item, out _)
        )
            return;
        (_isCompleted, _offered, _model) = (true, (made.Type, made.Level), PartFigures.ModelOf(item)!.Value);
        Show(cell);
    }

    /// <summary>Whoever leaves before there is room gets it with the next merge as good as that.</summary>
    private void Wait()
    {
        _isWaiting = true;
        // Takes back what Show has counted. With the default levels, a first bubble raises the
        // count from 0 to 1; losing its place makes it 0 again, and level 2 is still the one to
        // reach.
        Offered[_offered.Part]--;
    }

    private void Show(Cell cell)
    {
        _isWaiting = false;
        // Counts bubbles shown, not copies taken, so an ignored bubble also raises the level for
        // the next one.
        Offered[_offered.Part] = Offered.GetValueOrDefault(_offered.Part) + 1;
        Place(cell, _remoteItemData.stayOnSceneInSecond, PartPictures.Of(Loop).Get(_model));
    }

    /// <summary>The window turns things upright that lean back on the board; this one stands already.</summary>
    private static Template FigureOf(ModelKey model) =>
        new(
            "Copy",
            root =>
            {
                SceneObject figure = root.AddChild("Part");
                figure.Transform.LocalRotation = Angles.ToRotation(new Vector3(-40, 0, 0));
                figure.Add<Statuette>(part => part.Model = model);
            }
        );

    /// <summary>
    /// The level must match exactly. With [2, 4, 6, 8], a part that has had one bubble needs level
    /// 4, and level 5 brings none; after nine bubbles the index is held at 3, which asks for level
    /// 8. MergeLevels must not be empty, or the index becomes -1.
    /// </summary>
    private bool CheckReward(BodyItem made) =>
        !_isCompleted
        && MayCome
        && made.Level == MergeLevels[Math.Min(Offered.GetValueOrDefault(made.Type), MergeLevels.Count - 1)];

    private void OnClick()
    {
        if (!_remoteItemData.onClickShowRewardPopup)
        {
            OnGetItem();
            return;
        }
        // Levels count from 0 in the code and from 1 for the player, so a part of level 2 is
        // announced as 3.
        UIEvents.ShowWindow(
            Screens3D.UIPopUpItemReward,
            new RewardBodyItemData(
                OnShow: static () => AdsManager.trackRewardedOffer(AdConstants.BUBBLE_REWARD),
                OnGetFree: OnGetItem,
                OnClose: Close,
                delay: _remoteItemData.showNoThanksDelay
            ),
            new RewardItemInfo(_offered.Level + 1, useOnlyTextMess: false, ""),
            new RewardItemModel(FigureOf(_model), "One more?")
        );
        UIEventServices.CallOnShowRewardPopUp(true);
    }

    private void OnGetItem() =>
        GetReward(
            AdConstants.BUBBLE_REWARD,
            () =>
            {
                // The cell is looked up when the reward arrives, not at the tap, since the board
                // can change in between.
                if (Bubble.FindPlace() is { } cell)
                    Board.ItemsPool.CreateItem(_offered.Part, _offered.Level, cell, playFX: true, showDelay: 0.3f);
                Bubble.Hide();
                Board.DragAndDropController.Rule.TellWhatIsPossible();
                Gloomhold.Services.CallOnButtonCheckView();
                Close();
            }
        );

    private static void Close()
    {
        UIEvents.HideWindow(Screens3D.UIPopUpItemReward);
        UIEventServices.CallOnShowRewardPopUp(false);
    }
}
