/*
 * Shows the result of a duel: the title for victory or defeat, both players with their ratings
 * counting from old to new, and the coins. WhenCreated hooks up the button, Show fills the objects
 * for the result it is given, and LerpValue does the counting for either side. Claim is the way
 * out, through an ad.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Looks;
using Game.Modes.EndGame;
using Game.Shell.Mediation;
using Toolkit.Texts;

namespace Game.Modes.PvP.Results;

/// <param name="Rating_baseMess">A # stands for the rating.</param>
public sealed record PlayerInfo(Image Avatar_img, Label Name_tField, Label Rating_tField, string Rating_baseMess);

/// <summary>What a duel has made of both ratings. Everything is booked already; here it is only shown.</summary>
public sealed class UI_WinLoseWindow_2D : EndView<PvpDoneData_2D>
{
    private const float Pause = 1;
    private const float CountTime = 1;

    private static readonly Colour s_up = Colour.FromRgb(Palette.Lime);
    private static readonly Colour s_down = Colour.FromRgb(0xFF8F7A);

    /// <summary>
    /// DuelResultLayout sets these while it builds the view. None may be missing, as Show uses them
    /// without a check.
    /// </summary>
    public SceneObject WinChunk { get; set; } = null!;
    public SceneObject LoseChunk { get; set; } = null!;
    public PlayerInfo MyPlayer { get; set; } = null!;
    public PlayerInfo EnemyPlayer { get; set; } = null!;
    public Label Coins { get; set; } = null!;
    public ButtonInfo X1ClaimBtn { get; set; } = null!;

    protected override void WhenCreated() => X1ClaimBtn.Btn.Clicked.Add(Claim);

    protected override void Show(PvpDoneData_2D result)
    {
        (WinChunk.ActiveSelf, LoseChunk.ActiveSelf) = (result.Win, !result.Win);
        SceneObject title = result.Win ? WinChunk : LoseChunk;
        title.Transform.LocalScale = new Vector3(0.3f);
        title.Transform.ScaleTo(1, 0.5f).With(Ease.OutBack).InRealTime();
        MyPlayer.Name_tField.Text = "You";
        if (HeroBuilderService.PortraitOfActiveHero(Loop) is { } own)
            MyPlayer.Avatar_img.Surface = own;
        // The name can be null despite its type, as in a default RandomUser.
        EnemyPlayer.Name_tField.Text = result.EnemyPlayerData.userName ?? "";
        if (result.EnemyPlayerData.avatar is { } face)
            EnemyPlayer.Avatar_img.Surface = face;
        int rival = result.EnemyPlayerData.ratingValue;
        LerpValue(MyPlayer, result.Player_oldRate, result.Player_newRate);
        // For the rival only the change is given, not the new rating, and the sum stops at zero:
        // 12 with a change of -20 ends at 0, not at -8.
        LerpValue(EnemyPlayer, rival, Math.Max(rival + result.Enemy_incomeRate, 0));
        Coins.Object.ActiveSelf = result.Coins > 0;
        Coins.Append("+").AppendAmount(result.Coins).Append(" <sprite=0>").End();
        X1ClaimBtn.SetButtonState(interactable: true, bubble: true);
        X1ClaimBtn.Say(0);
    }

    /// <summary>In real time: the battle has stopped.</summary>
    private void LerpValue(PlayerInfo viewer, int from, int to)
    {
        // An unchanged rating counts as a gain and gets the colour of one.
        viewer.Rating_tField.Look = viewer.Rating_tField.Look with { Colour = to >= from ? s_up : s_down };
        // Written at once, because the tween waits for Pause first and the old rating should be
        // readable during that second.
        Write(from);
        Tween.Value(from, to, CountTime, Write).After(Pause).For(this).InRealTime();

        // The tween passes through fractions, which are cut off and not rounded: 112.7 is written
        // as 112.
        void Write(float value) =>
            viewer
                .Rating_tField.AppendFormat(
                    viewer.Rating_baseMess,
                    Math.Truncate(value),
                    numFormat: ShortNumFormat.Truncate,
                    char1: '#'
                )
                .End();
    }

    private void Claim()
    {
        // Switched off first, so that a second click can't ask for the ad and leave again.
        X1ClaimBtn.SetButtonState(interactable: false, bubble: false);
        AdsManager.showInterstitial(AdConstants.END_PVP_BATTLE);
        Leave();
    }
}
