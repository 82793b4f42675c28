using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Modes.EndGame;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace Game.Modes.Survivor.Results;

/// <summary>How far a run went, against the best one before it.</summary>
public sealed class UISubWinLoseWindow : UIWindowBase
{
    private const float FillAnimTime = 0.8f;
    private const float WaitBeforeShowNextBtn = 0.5f;

    public static readonly Template Template = PopUp<UISubWinLoseWindow>(
        0.8f,
        (body, window) =>
        {
            body.AddLabel("Waves done", Style.Shout, 900, 150).Object.Require<Rect>().StandBeside(150, 260);
            SceneObject row = body.AddArea("Progress", 820, 96).StandBeside(-20, 90).Object;
            Slider best = row.AddProgressBar("Best", 820, 96);
            best.Fill!.Object.Require<Panel>().Tint = Colour.White.WithOpacity(0.35f);
            Slider now = row.AddProgressBar("Now", 820, 96);
            now.Object.Require<Panel>().Tint = Colour.White.WithOpacity(0);
            Button next = body.AddTextButton("Go on", Style.Main, Style.Title, 420, 140);
            next.Object.Require<Rect>().StandBeside(-360, -250);
            next.Object.Add<ConfirmKey>();

            window.CloseButton = next;
            Label numbers = row.AddLabel("", Style.Number);
            window.ProgressBar = row.Add<UIProgressBar>(bar =>
                (bar.Fill, bar.BgFill, bar.ValueText, bar.FillAnimTime) = (now, best, numbers, FillAnimTime)
            );
            window.News = body.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) }, 900, 110);
            window.News.Object.Require<Rect>().StandBeside(-160, -50);
        }
    );

    private PhaseRoomsProgress? _openData;

    public UIProgressBar ProgressBar { get; set; } = null!;
    public Label News { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        RegisterDataListener<PhaseRoomsProgress>(data => _openData = data);
        CloseButton.Clicked.Add(CloseWindow);
    }

    public override void OnOpening()
    {
        if (_openData is not { } data)
        {
            Log.Warning("UISubWinLoseWindow didn't recieved data. Closed.");
            CloseWindow();
            return;
        }
        (News.Text, CloseButton.Object.ActiveSelf, ProgressBar.ValueText.Object.ActiveSelf) = ("", false, true);
        ProgressBar.SetBGFillAmount(data.maxPassed, data.total);
        ProgressBar.SetFillAmount(data.currPassed, data.total, useAnim: true, () => ShowNews(data));
        Loop.Get<Tweens>()
            .Wait(FillAnimTime + WaitBeforeShowNextBtn, () => CloseButton.Object.ActiveSelf = true)
            .For(this)
            .InRealTime();
    }

    public override void OnClosed()
    {
        Loop.Get<Tweens>().KillAll(this);
        _openData = null;
    }

    private void ShowNews(PhaseRoomsProgress data)
    {
        if (data.currPassed == data.total)
            (News.Text, ProgressBar.ValueText.Object.ActiveSelf) = ("Act complete!", false);
        else if (data.currPassed > data.maxPassed)
            News.Text = "New best!";
        else
            return;
        Loop.TryGet<GameSounds>()?.Play(Effect.Chosen);
    }
}
