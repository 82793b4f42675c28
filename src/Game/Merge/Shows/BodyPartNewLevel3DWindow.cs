/*
 * Presents a merged part in a world window, with its figures, name, level and progress. Data
 * arrives through Take, which stores it while the window is closed; OnOpening then calls TryShow
 * to check and display it. While the window is open, Take lets a newcomer replace what is shown
 * unless another part outranks it. Closing clears the figures and the data and reports the end of
 * the animation.
 */
using System.Globalization;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Hero.Catalogue;
using Game.Merge.Board;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Merge.Shows;

/// <summary>Shows a merge to a level that this part never had: two of the old ones run into each other, and there is the new one.</summary>
public sealed class BodyPartNewLevel3DWindow : WorldUIWindowBase
{
    private const float Apart = 0.75f;
    private const float OldSize = 1.1f;
    private const float NewSize = 1.9f;
    /// <summary>
    /// Seconds, like the two times below: the old pair sets off at 0.2, meets at 0.55, and the new
    /// part has grown by 1.0.
    /// </summary>
    private const float Wait = 0.2f;
    private const float RunTime = 0.35f;
    private const float GrowTime = 0.45f;

    private IBodyPartsDB _bodyItemsData = null!;
    private PartItemToInfoDB _partItemToInfoDB = null!;
    private BodyPartNewLvlData? _windowData;

    public Label ItemNameText { get; set; } = null!;
    public Label ItemLvlText { get; set; } = null!;
    public LevelUpProgression LevelUpProgression { get; set; } = null!;

    public Button CloseWindowButton { get; set; } = null!;

    /// <summary>Played as the new part appears.</summary>
    public Action OnNewPart { get; set; } = static () => { };

    /// <summary>The part at its new level, as it stands there.</summary>
    public ItemModelContainer? NewPart { get; private set; }

    public override bool IsRecieveDataBeforeOpen => true;

    /// <summary>
    /// Levels are compared as indexes from 0. It is false once the window has closed, because
    /// OnClosed drops the data.
    /// </summary>
    public bool IsAbout(BodyItem item) =>
        _windowData is { } shown && (shown.partType, shown.levelIndex) == (item.Type, item.Level);

    public void Construct(IBodyPartsDB bodyItemsData, PartItemToInfoDB partItemToInfoDB) =>
        (_bodyItemsData, _partItemToInfoDB) = (bodyItemsData, partItemToInfoDB);

    public override void OnCreated()
    {
        base.OnCreated();
        CloseWindowButton.Clicked.Add(CloseWindow);
        RegisterDataListener<BodyPartNewLvlData>(Take);
    }

    public override void OnOpening()
    {
        // Checked before the base opens, so a window with nothing to show closes without running
        // the rest of its opening.
        if (!TryShow())
        {
            CloseWindow();
            return;
        }
        base.OnOpening();
    }

    public override void OnClosed()
    {
        base.OnClosed();
        DestroyAllContentItems();
        _windowData = null;
        Gloomhold.Services.CallOnScreenAnimationComplete();
    }

    /// <summary>Merges that run by themselves go on behind the window; it tells of the greatest.</summary>
    private void Take(BodyPartNewLvlData data)
    {
        bool isShown = State is WindowState.Opening or WindowState.Opened;
        // News about the same part replaces the old at once, and a tie goes to the newcomer. Since
        // true ranks above false, a shown (true, 2) stays when another part brings (false, 7).
        if (isShown && _windowData is { } shown && shown.partType != data.partType && RankOf(shown).CompareTo(RankOf(data)) > 0)
            return;
        _windowData = data;
        if (isShown)
            TryShow();
    }

    /// <summary>A level that was promised to bring something comes first, then the highest.</summary>
    private (bool, int) RankOf(BodyPartNewLvlData data) =>
        (UpgradesOf(data).Any(upgrade => upgrade.level == data.levelIndex + 1), data.levelIndex);

    private UpgradeInfo[] UpgradesOf(BodyPartNewLvlData data) => _partItemToInfoDB.GetInfo(data.partType).upgrades ?? [];

    private bool TryShow()
    {
        // Needs a value up front, because at level index 0 the condition below skips the read that
        // would fill it.
        ItemData before = default;
        if (
            _windowData is not { } data
            || !_bodyItemsData.TryRead(data.partType, data.levelIndex, out ItemData item, out PlayerItemData kind)
            || (data.levelIndex > 0 && !_bodyItemsData.TryRead(data.partType, data.levelIndex - 1, out before, out _))
        )
        {
            Log.Warning("BodyPartNewLevel3DWindow - No data passed or it's null. This window will closed.");
            return false;
        }
        // Comes after the checks, so failed reads leave the present figures alone, and before
        // PlayMerge, because an open window may still hold the figures of an earlier merge.
        DestroyAllContentItems();
        // The first level has no lower one to merge from, so it gets no figures here.
        if (data.levelIndex > 0)
            PlayMerge(before, item);
        ItemNameText.Text = kind.itemName is "" ? "No Name" : kind.itemName;
        // The index counts from 0: of five levels, index 4 gives 5 == 5 and reads "MAX", while
        // index 3 reads "Level 4".
        bool isLast = data.levelIndex + 1 == kind.itemsData.data.Count;
        ItemLvlText.Text = isLast ? "MAX" : string.Create(CultureInfo.InvariantCulture, $"Level {data.levelIndex + 1}");
        // Indexes 0 and 1 count as FirstLvl, even when last; a last index of 2 is still LvlUp, and
        // only a later last one is NewTier. The callback receives levels counted from 1 and turns
        // them back into indexes, with null where nothing can be read.
        LevelUpProgression.SetProgress(
            data.levelIndex + 1,
            data.levelIndex <= 1 ? LevelUpProgression.State.FirstLvl
                : isLast && data.levelIndex > 2 ? LevelUpProgression.State.NewTier
                : LevelUpProgression.State.LvlUp,
            level => _bodyItemsData.TryRead(data.partType, level - 1, out ItemData step, out _) ? step : null
        );
        LevelUpProgression.SetUpgrades(data.levelIndex + 1, UpgradesOf(data));
        return true;
    }

    private void PlayMerge(in ItemData before, in ItemData item)
    {
        var middle = new Vector3(0, 0.35f, 0);
        // The two start at (-0.75, 0.75, 0) and (0.75, 0.75, 0), turned by 9 and -9 about the
        // vertical axis.
        foreach (float side in (ReadOnlySpan<float>)[-Apart, Apart])
        {
            SceneObject old = PartFigures.Make(Object.Scene!, before);
            SetContent(
                old,
                new PrefabInfo
                {
                    localPosition = middle + new Vector3(side, 0.4f, 0),
                    localRotation = new Vector3(0, -12 * side, 0),
                    localScale = new Vector3(OldSize),
                }
            );
            old.Transform.MoveLocalTo(middle, RunTime).With(Ease.InBack).After(Wait).WhenDone(() => old.ActiveSelf = false);
        }
        SceneObject made = PartFigures.Make(Object.Scene!, item);
        NewPart = made.Add<ItemModelContainer>();
        SetContent(made, PartFigures.PlaceOf(item));
        made.Transform.ScaleTo(NewSize, GrowTime).With(Ease.OutBack).After(Wait + RunTime);
        // Runs at 0.55 seconds, just as the old pair is hidden and the new part starts to grow.
        Loop.Get<Tweens>().Wait(Wait + RunTime, OnNewPart).For(made);
    }
}
