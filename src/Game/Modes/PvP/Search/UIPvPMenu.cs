/*
 * Shows the duel rating of the active hero and leads from the launch button to a fight. Opening
 * turns the menu camera to the duel view and writes the rating; the button is wired once the tab
 * is open and cleared when it closes. A launch first checks the hero, then prepares an enemy and
 * opens the search window with two callbacks: one starts the phase, the other drops the enemy and
 * brings the menu back.
 */
using Engine.Interface;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Footer;
using Game.Profile.Records;
using Game.Shell.Composition;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Texts;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Modes.PvP.Search;

/// <summary>The tab of duels: what the player's hero is worth, and the button that finds him a rival.</summary>
public sealed class UIPvPMenu : ATabableContent
{
    private HeroesService _heroesService = null!;
    private DataProvider<AIPlayerService> _aiPlayerService = null!;
    private DataProvider<MenuCameraController> _cameras = null!;
    /// <summary>
    /// The format until the texts arrive. The label is written only in OnOpening, so a format that
    /// comes later shows at the next opening.
    /// </summary>
    private string _hash_ratingContent = "{#}";

    public Label Title { get; set; } = null!;
    public Label Description { get; set; } = null!;
    public Label RatingTitle { get; set; } = null!;
    public Label RatingContent { get; set; } = null!;
    public Button LaunchButton { get; set; } = null!;
    public Label LaunchTitle { get; set; } = null!;

    public void Construct(
        HeroesService heroesService,
        DataProvider<AIPlayerService> aiPlayerService,
        DataProvider<MenuCameraController> cameras
    ) => (_heroesService, _aiPlayerService, _cameras) = (heroesService, aiPlayerService, cameras);

    public override void OnCreated() =>
        RegisterDataListener<PvpMenuBuiltInData>(texts =>
        {
            (Title.Text, Description.Text) = (texts.pvp_title, texts.pvp_description);
            (RatingTitle.Text, LaunchTitle.Text) = (texts.pvp_ratingTitle, texts.pvp_btnTitle);
            _hash_ratingContent = texts.pvp_ratingContent;
        });

    public override void OnOpening()
    {
        Look(CameraSetupType.Duel);
        RatingContent.AppendFormat(_hash_ratingContent, _heroesService.ActiveHeroPvpRate, char1: '#').End();
        RefreshNotificationTab(false);
    }

    public override void OnOpened()
    {
        ShowLaunchButton(true);
        LaunchButton.Clicked.Add(LaunchPvpBattle);
    }

    /// <summary>
    /// Undoes the Add in OnOpened; without it each reopening would add another launch to a single
    /// press.
    /// </summary>
    public override void OnClosing() => LaunchButton.Clicked.Clear();

    public override void OnClosed() => Look(CameraSetupType.Default);

    public void LaunchPvpBattle()
    {
        // A negative index stands for a hero without duels. CallStartPvpBattle relies on this
        // check when it passes the index on.
        if (_heroesService.GetPvpPhaseIndexHero() < 0)
        {
            PopupsService.ShowNotification("Duels", "No duels for this hero yet.");
            return;
        }
        if (!_heroesService.TryGetCurrentHeroData(out _, out HeroData? data, out _) || data.EquipedItems.Count == 0)
        {
            PopupsService.ShowNotification("Duels", "Wear something first.<br>Bare hands won't do.");
            return;
        }
        // Has to come before the window opens: the search screen takes the rival's portrait and
        // hero from this enemy.
        _aiPlayerService.Value?.GenerateNextPvPEnemy();
        ShowLaunchButton(false);
        UIEvents.SendData(MainMenu.DefaultOverlay, new MenuTabsAnimatedHideEvent(TimeAnimation: 0));
        UIEvents.ShowWindow(Screens3D.PVPSearch, new OnSearchCompleted(CallStartPvpBattle, GiveUpSearch));
    }

    private void CallStartPvpBattle() => EventAggregator.Invoke(new RunPhaseEvent(_heroesService.GetPvpPhaseIndexHero()));

    /// <summary>The player is back where he was.</summary>
    private void GiveUpSearch()
    {
        // Takes the launch back step by step: the prepared enemy is dropped, the overlay whose
        // tabs were hidden is shown afresh, and the button returns.
        _aiPlayerService.Value?.ClearNextEnemyInfo();
        UIEvents.HideWindow(MainMenu.DefaultOverlay);
        UIEvents.ShowWindow(MainMenu.DefaultOverlay);
        ShowLaunchButton(true);
    }

    private void ShowLaunchButton(bool isShown) => LaunchButton.Interactable = LaunchButton.Object.ActiveSelf = isShown;

    /// <summary>The menu may be gone before this window is.</summary>
    private void Look(CameraSetupType type)
    {
        // The pattern fails for a missing camera controller as well as for a destroyed one, and
        // then nothing is done.
        if (_cameras.Value is { IsDestroyed: false } cameras)
            cameras.SetCamera(type);
    }
}
