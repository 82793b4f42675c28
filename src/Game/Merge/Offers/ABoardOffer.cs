using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Game.Shell.Effects.Buttons;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Toolkit.Utils;

namespace Game.Merge.Offers;

/// <summary>What the gifts on the board share: when they may come, and whose board they belong to.</summary>
public abstract class ABoardOffer : Component
{
    /// <summary>Nobody who is still learning to merge is distracted.</summary>
    private const int WinsBeforeOffers = 2;

    private SavesService _saves = null!;
    private TutorialsService? _tutorials;
    private DataProvider<MenuQueue>? _queue;
    private PopupsService _popups = null!;
    private ItemComplectType _savedType;

    public MergeController Board { get; set; } = null!;
    public RewardBubble Bubble { get; set; } = null!;

    /// <summary>Says that there was nothing after all.</summary>
    public NoAds? Nothing { get; set; }

    protected bool IsShown => Bubble.Object.ActiveSelf;

    protected bool MayCome =>
        _saves.ActualData.SurvivorData.ActWinLoseAmount.WinAmount >= WinsBeforeOffers
        && _tutorials?.IsAnyTutorialActive(TutorialPriority.High | TutorialPriority.Critical) != true
        && _queue?.Value?.IsShowing != true;

    protected void SetUp(SavesService saves, PopupsService popups, TutorialsService? tutorials, DataProvider<MenuQueue>? queue) =>
        (_saves, _popups, _tutorials, _queue) = (saves, popups, tutorials, queue);

    protected override void WhenStarted() => Board.StyleShown += OnSwitchGridStyle;

    protected override void WhenDestroyed() => Board.StyleShown -= OnSwitchGridStyle;

    /// <summary>As far as possible from where bought parts land. Whoever merges on a full board may only ever free the first cell.</summary>
    protected bool TryFindPlace([NotNullWhen(true)] out Cell? cell) =>
        Board.Grid.GetLastEmptyCell(out cell, isWanted: Bubble.FitsOver) || (cell = Bubble.FindPlace()) is not null;

    protected void Place(Cell cell, float seconds, Engine.Drawing.Surface content)
    {
        _savedType = Board.CurrentComplectType;
        Bubble.Show(cell, seconds, content);
    }

    /// <summary>Gives it for a present. Nothing is lost when there is none.</summary>
    protected void GetReward(string place, Action grant)
    {
        _popups.AskForPresent(
            place,
            isEarned =>
            {
                // However often it reports back, it is given once.
                if (isEarned && IsShown)
                {
                    grant();
                    _saves.SaveCachedData();
                }
                else if (!isEarned)
                    Nothing?.Show();
            }
        );
    }

    private void OnSwitchGridStyle(ItemComplect style, bool isOpen)
    {
        if (IsShown)
            Bubble.IsPaused = style.type != _savedType;
    }
}
