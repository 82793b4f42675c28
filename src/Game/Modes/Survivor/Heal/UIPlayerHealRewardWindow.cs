using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.Texts;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace Game.Modes.Survivor.Heal;

/// <summary>Shows how little health is left, and fills it up if the player wants.</summary>
public sealed class UIPlayerHealRewardWindow : UIWindowBase
{
    private const string HEAL_REWARD_NAME = AdConstants.HEAL_REWARD;
    private const float HealingAnimTime = 0.8f;

    private PopupsService _popups = null!;
    private ADPlayerHealthData _data;
    private Tween _fill;
    private bool _isHealed;

    public Label CurrHpText { get; set; } = null!;
    public Slider HpSlider { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;
    public Button HealButton { get; set; } = null!;
    public override bool IsRecieveDataBeforeOpen => true;
    public override bool MustBeRead => true;

    internal static readonly Template Layout = PopUp<UIPlayerHealRewardWindow>(
        (body, window) =>
        {
            (SceneObject board, Label title, _) = body.AddBoard("Heal offer", Style.Good);
            title.Text = "Patch up?";
            board.AddModel("heart", 190).At(0, 130);
            window.HpSlider = board.AddProgressBar("Health", 700);
            window.HpSlider.Object.Require<Rect>().At(0, -40);
            window.CurrHpText = window.HpSlider.Object.AddLabel("", Style.Number);
            window.CloseButton = board.AddTextButton("Go on", Style.Tool, Style.Caption, 396, 156);
            window.CloseButton.Object.Require<Rect>().PinTo(0, 0).At(48, 54);
            window.CloseButton.Object.Add<BackKey>();
            window.HealButton = board.AddTextButton("Heal", Style.Main, Style.Caption, 396, 156);
            window.HealButton.Object.Require<Rect>().PinTo(1, 0).At(-48, 54);
            window.HealButton.Object.Add<ConfirmKey>();
        }
    );

    public void Construct(PopupsService popups) => _popups = popups;

    public override void OnCreated()
    {
        RegisterDataListener<ADPlayerHealthData>(data =>
        {
            (_data, _isHealed) = (data, false);
            Show(data.PercentHP);
        });
        CloseButton.Clicked.Add(() => CloseWindow());
        HealButton.Clicked.Add(Heal);
    }

    public override void OnOpening()
    {
        AdsManager.trackRewardedOffer(HEAL_REWARD_NAME);
        (CloseButton.Interactable, HealButton.Interactable) = (true, true);
    }

    public override void OnClosed()
    {
        _fill.Kill();
        Action? done = _data.onDone;
        _data = default;
        done?.Invoke();
    }

    private void Heal()
    {
        _popups.AskForPresent(
            HEAL_REWARD_NAME,
            isEarned =>
            {
                if (!isEarned || _isHealed || !IsActive || EcsEvents.Game is not { } battle)
                    return;
                _isHealed = true;
                (CloseButton.Interactable, HealButton.Interactable) = (false, false);
                battle.New<HealEvent>() = new HealEvent { target = _data.player, percentOfMax = 1 };
                Loop.TryGet<GameSounds>()?.Play(Effect.Heal);
                _fill = Tween
                    .Value(_data.PercentHP, 1, HealingAnimTime, Show)
                    .For(this)
                    .InRealTime()
                    .WhenDone(() => CloseWindow());
            }
        );
    }

    private void Show(float share)
    {
        HpSlider.SetSilently(share);
        CurrHpText
            .AppendShortNum(MathF.Ceiling(share * _data.maxHP))
            .Append("/")
            .AppendShortNum(MathF.Ceiling(_data.maxHP))
            .End();
    }
}
