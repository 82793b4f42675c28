/*
 * Stages the result of a finished duel in a world window. The template fills the labels, the
 * confetti and the button, and OnCreated hooks up the button and the data listener. An arriving
 * PvpDoneData runs Show, which builds a display hero, writes the verdict, announces the next
 * battle's data and asks for a save. The button runs Claim, which calls for an ad and closes the
 * window; OnClosing then reports the close and destroys the hero.
 */
using System.Collections;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Modes.EndGame;
using Game.Modes.PvP;
using Game.Modes.PvP.Search;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Mediation;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Texts;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace PvP;

/// <summary>A duel's result with the player's hero in the round, for whoever hands the end screen a <see cref="PvpDoneData"/>.</summary>
public sealed class WinLose3D : WorldUIWindowBase
{
    /// <summary>
    /// In real seconds, so the wait also passes while the game clock stands still.
    /// </summary>
    private const float BeforeCount = 0.25f;

    private HeroesService _heroesService = null!;
    private HeroBuilderService _heroBuilderService = null!;
    /// <summary>
    /// Owned by this window: Show creates it and OnClosing destroys it. Null before a result has
    /// come and again after closing.
    /// </summary>
    private PlayerHero? _hero;
    private Colour _hash_rankColor;

    public static readonly Template Layout = PopUp<WinLose3D>(
        0.85f,
        (body, window) =>
        {
            window.Cheer = body.AddChild("Cheer").Add<Rect>().Stretch().Object;
            window.Cheer.Add<Confetti>();
            window.GameEndStatus = body.AddLabel("", Style.Shout, 1000, 160);
            window.GameEndStatus.Object.Require<Rect>().StandBeside(650, 240);
            window.Rank = body.AddLabel("", Style.Title, 700, 110);
            window.Rank.Object.Add<RatingSymbol>();
            window.Rank.Object.Require<Rect>().StandBeside(500, 60);
            Button claim = body.AddTextButton("Continue", Style.Main, Style.Title, 520, 170);
            claim.Object.Add<BackKey>();
            claim.Object.Add<ConfirmKey>();
            claim.Object.Require<Rect>().StandBeside(-700, -250);
            window.X1ClaimBtn = new ButtonInfo(claim, claim.Object.GetInChildren<Label>()!, "Continue");
        }
    );

    public Vector3 HeroLocalPosition { get; set; }

    /// <summary>In degrees.</summary>
    public Vector3 HeroLocalRotation { get; set; }
    public Vector3 HeroLocalScale { get; set; } = Vector3.One;
    public Label GameEndStatus { get; set; } = null!;
    public string OnWinMess { get; set; } = "You win!";
    public string OnLoseMess { get; set; } = "Knocked out!";

    /// <summary>For winners only.</summary>
    public SceneObject Cheer { get; set; } = null!;
    public Label Rank { get; set; } = null!;
    public string RankMess { get; set; } = "{#} <sprite=0>";
    public ButtonInfo X1ClaimBtn { get; set; } = null!;
    /// <summary>
    /// False also before a result has come, so it tells of a defeat only once Show has run.
    /// </summary>
    public bool IsWinMode { get; private set; }

    public void Construct(HeroesService heroesService, HeroBuilderService heroBuilderService) =>
        (_heroesService, _heroBuilderService) = (heroesService, heroBuilderService);

    public override void OnCreated()
    {
        base.OnCreated();
        X1ClaimBtn.Btn.Clicked.Add(Claim);
        // Taken before the listener below can start LerpValue, which fades away from this colour
        // and has to come back to exactly it.
        _hash_rankColor = Rank.Tint;
        RegisterDataListener<PvpDoneData>(Show);
    }

    public override void OnClosing()
    {
        base.OnClosing();
        UIEvents.SendData(GameScreen.PvP_WinLose_3D, new WinLose3DCloseData());
        // There is no hero if the window closes before a result came. Clearing the field keeps a
        // later close from destroying the same one again.
        if (_hero is not null)
            DestroyContentItem(_hero);
        _hero = null;
    }

    public void CloseMe() => CloseWindow();

    /// <summary>Counts a rating; the colour swells to the pulse and back meanwhile. In real time: the battle has stopped.</summary>
    public IEnumerator LerpValue(Label viewer, string mess, char sign, Action? done, float from, float to, Colour pulse)
    {
        yield return new WaitRealSeconds(BeforeCount);
        for (float time = 0; time < 1; time += Clock.RealDelta)
        {
            // The pulse's weight climbs to 1 at half time and falls back: time 0.25 gives 0.5, 0.5
            // gives 1, and 0.75 gives 0.5 again.
            viewer.Tint = Colour.Lerp(_hash_rankColor, pulse, 1 - MathF.Abs(time * 2 - 1));
            Write(float.Lerp(from, to, time));
            yield return null;
        }
        // The loop ends once time reaches 1, so its last frame may fall short of the target.
        // Counting from 100 to 103, a last time of 0.98 shows 102, and only this call writes 103.
        Write(to);
        viewer.Tint = _hash_rankColor;
        done?.Invoke();

        void Write(float value) =>
            viewer.AppendFormat(mess, Math.Truncate(value), numFormat: ShortNumFormat.Truncate, char1: sign).End();
    }

    private void Show(PvpDoneData done)
    {
        IsWinMode = done.Win;
        // Data is read only if a current hero is known; otherwise the display hero is built
        // without equipment.
        bool isKnown = _heroesService.TryGetCurrentHeroData(out _, out HeroData? data, out HeroesType type);
        _hero = _heroBuilderService.CreateFakeHero(type, isKnown ? data!.EquipedItems : []).Value;
        SetContent(
            _hero,
            new PrefabInfo
            {
                localPosition = HeroLocalPosition,
                localRotation = HeroLocalRotation,
                localScale = HeroLocalScale,
            }
        );
        GameEndStatus.Text = done.Win ? OnWinMess : OnLoseMess;
        Colour mood = Colour.FromRgb(done.Win ? Palette.Sun : Palette.Pink);
        GameEndStatus.Look = GameEndStatus.Look with { Colour = mood };
        // Both ends of the count are this one rating, so the number stands still and just the
        // colour pulses towards the mood.
        int rating = _heroesService.ActiveHeroPvpRate;
        StartRoutine(LerpValue(Rank, RankMess, '#', null, rating, rating, mood));
        Cheer.ActiveSelf = done.Win;
        HeroBattleWaveAmountData next = _heroesService.GetBattleAmountData(refreshStreakData: false);
        // A win moves the number on by one and keeps the bar, a defeat does neither: 4 becomes 5
        // or stays 4. The listeners get it only after both changes.
        next.nextNrToBattle += done.Win ? 1 : 0;
        next.HideChunkBar = !done.Win;
        EventAggregator.Invoke(next);
        _heroesService.BattleProgressor = false;
        DataPhaseMediator.Instance.RequiredSave();
        X1ClaimBtn.SetButtonState(interactable: true, bubble: true);
    }

    private void Claim()
    {
        // Locked before the ad and the closing, so that a second press meanwhile doesn't claim
        // again.
        X1ClaimBtn.SetButtonState(interactable: false, bubble: false);
        AdsManager.showInterstitial(AdConstants.END_PVP_BATTLE);
        CloseMe();
    }
}
