using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Menu.Footer;
using Game.Menu.Lessons;
using Game.Merge;
using Game.Merge.Board;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>The merge tab: it frames the board, which stands in the world behind it, and names the part that was touched last.</summary>
public sealed class UIMergeWindow : ATabableContent
{
    private const float TimeOnScreen = 2.5f;

    private PartItemToInfoDB _iconsData = null!;
    private Tween _hiding;
    private SceneObject? _selectorBodyInstance;

    /// <summary>What the plate is about, and where it lay then.</summary>
    private (BodyItem Item, ACell Cell)? _told;

    /// <summary>Awake only with this window, if there is one.</summary>
    public Camera? Camera { get; set; }
    public SceneObject SelectedItemInfo { get; set; } = null!;
    public Label ItemName { get; set; } = null!;
    public Label ItemStats { get; set; } = null!;
    public Label ItemDescription { get; set; } = null!;
    public Image ItemIcon { get; set; } = null!;

    /// <summary>Frames the cell of the part that the plate is about.</summary>
    public Template SelectorBody { get; set; } = null!;

    /// <summary>The same for the slots of the hero.</summary>
    public Template SlotSelectorBody { get; set; } = null!;

    public void Construct(PartItemToInfoDB iconsData) => _iconsData = iconsData;

    public override void OnCreated()
    {
        SelectedItemInfo.ActiveSelf = false;
        RegisterDataListener<MergeData>(Follow);
    }

    public override void OnOpening()
    {
        Camera?.Enabled = true;
        RefreshNotificationTab(false);
    }

    public override void OnClosing()
    {
        Hide();
        Camera?.Enabled = false;
    }

    /// <summary>The part may leave its cell before the plate does: for another one, into a merge, or with the whole board.</summary>
    public override void OnUpdate()
    {
        if (_told is { } told && told.Item.Cell != told.Cell)
            Hide();
        // Touching the part makes a lesson's words go that were read, and may be the deed that brings the next ones.
        SelectedItemInfo.ActiveSelf = _told is not null && !IsLessonSpeaking;
    }

    private void Follow(MergeData data)
    {
        Hide();
        BodyItem item = data.SelectedBodyItem;
        // What went into a merge or was sold is nobody's any more.
        if (!data.ItemRelease || item.Cell is null)
            return;
        _told = (item, item.Cell);
        _selectorBodyInstance = (item.Cell is PlayerItemCell ? SlotSelectorBody : SelectorBody).AddTo(item.Cell.Object);
        ItemIcon.Surface = _iconsData.GetIcon(item.Type, item.Level);
        ItemDescription.Text = _iconsData.GetInfo(item.Type).descrition ?? "";
        ItemName.Append(_iconsData.GetInfo(item.Type).itemName ?? "").Append(" ").Append(item.Level + 1).End();
        TextBuilder stats = ItemStats.Append("");
        if (item.HealthValue > 0)
            stats = stats.Append("<sprite=0>+").AppendShortNum(item.HealthValue).Append(" ");
        if (item.DamageValue > 0 || item.HealthValue == 0)
            stats = stats.Append("<sprite=1>+").AppendShortNum(item.DamageValue);
        stats.End();
        // From the same place.
        SelectedItemInfo.ActiveSelf = !IsLessonSpeaking;
        _hiding = Loop.Get<Tweens>().Wait(TimeOnScreen, Hide).For(Object);
    }

    /// <summary>Hints are always open and have no words, and those of a lesson make room once they are read.</summary>
    private static bool IsLessonSpeaking =>
        UIEvents.TryGetUIManager(out UIManagerBase<TutorialScreen>? lessons)
        && lessons.Object.Children.Any(static lesson => lesson.GetInChildren<LessonPlace>() is { IsSpeaking: true });

    private void Hide()
    {
        _hiding.Kill();
        SelectedItemInfo.ActiveSelf = false;
        // The board may have gone, and the frame with it.
        if (_selectorBodyInstance.Exists())
            _selectorBodyInstance.Destroy();
        (_selectorBodyInstance, _told) = (null, null);
    }
}
