/*
 * Shows both fighters' cards and health bars during a duel. The template builds one side for each
 * through AddSide, and OnCreated registers for the rival's data and for the health values.
 * OnOpening fills the bars and the cards; from then on each DuelHealth that Running sends moves
 * the bars.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Looks;
using Game.Modes.PvP.Search;
using Game.Profile.Records;
using Game.Profile.Saves;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace Game.Modes.PvP.Run;

/// <summary>What both have left, from 0 to 1.</summary>
public readonly record struct DuelHealth(float Player, float Opponent);

/// <summary>Tells during a duel who fights whom, and how both are doing.</summary>
public sealed class UIGamePVPWindow : UIWindowBase
{
    /// <summary>
    /// The rival as sent to this window, used only if the phase data remembers none.
    /// </summary>
    private RandomUser? _fakeUserData;

    public static readonly Template Layout = Window<UIGamePVPWindow>(
        "Duel",
        (root, window) =>
        {
            (window.MainHeroInfo, window.PlayerHealth) = AddSide(root, "Player", DuelSearchLayout.PlayerCard, -1);
            (window.FakeUserInfo, window.OpponentHealth) = AddSide(root, "Opponent", DuelSearchLayout.RivalCard, 1);
        }
    );

    public PvpHeroInfo MainHeroInfo { get; set; } = null!;
    public PvpHeroInfo FakeUserInfo { get; set; } = null!;
    public Slider PlayerHealth { get; set; } = null!;
    public Slider OpponentHealth { get; set; } = null!;

    /// <summary>
    /// OnOpening already reads the rival, so a RandomUser sent along with the opening has to reach
    /// the listener before it.
    /// </summary>
    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        RegisterDataListener<RandomUser>(user => _fakeUserData = user);
        RegisterDataListener<DuelHealth>(left =>
        {
            PlayerHealth.SetSilently(left.Player);
            OpponentHealth.SetSilently(left.Opponent);
        });
    }

    public override void OnOpening()
    {
        // The window opens before the fight runs, and no health has been sent yet. Both bars start
        // full, also when the window is opened again after an earlier duel.
        PlayerHealth.SetSilently(1);
        OpponentHealth.SetSilently(1);
        MainHeroInfo.SetFakeUserData(
            new RandomUser(null, HeroBuilderService.PortraitOfActiveHero(Loop), "You", 0),
            showAnim: false
        );
        // The rival remembered by the phase data wins over the one sent here. With neither, the
        // error is logged and the card stays as it was.
        if ((DataPhaseMediator.Instance.pvp_LastFakeUser ?? _fakeUserData) is { } rival)
            FakeUserInfo.SetFakeUserData(rival, showAnim: false);
        else
            Log.Error("Fake User Data is null!");
    }

    private static (PvpHeroInfo, Slider) AddSide(SceneObject root, string name, PanelLook look, int side)
    {
        // Side is -1 for the left and 1 for the right. In a tall window that gives -310 and 146:
        // 456 apart for areas 440 wide, which leaves a gap of 16. In a wide one it gives -400 and
        // 400.
        SceneObject area = root.AddArea(name, 440, 200)
            .Stand( // Beside the pause button.
                tall => tall.PinTo(0.5f, 1).At(side * 228 - 82, -40),
                wide => wide.PinTo(0.5f, 1).At(side * 400, -30)
            )
            .Object;
        Slider health = area.AddProgressBar("Health", 440, 64);
        health.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -96);
        // Only the opponent's bar, on the right, is recoloured; the player's keeps the default
        // look.
        if (side > 0)
            health.Fill!.Object.Require<Panel>().Look = Style.Bad with
            {
                Radius = 26,
                Border = 0,
                Lip = 6,
                Gloss = 0.2f,
                Shadow = 0,
            };
        PvpHeroInfo card = PvpHeroInfo.AddTo(area, "Card", look, isShort: true);
        card.Object.Require<Rect>().PinTo(0.5f, 1).At(0, 0);
        return (card, health);
    }
}
