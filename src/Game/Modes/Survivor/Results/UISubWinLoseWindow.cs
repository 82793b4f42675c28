using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Modes.EndGame;
using Game.Shell.Popups;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Results;

/// <summary>How far a run went, against the best one before it.</summary>
public sealed class UISubWinLoseWindow : UIWindowBase
{
    private const float FillAnimTime = 0.8f;
    private const float WaitBeforeShowNextBtn = 0.5f;

    public static readonly Template Template = new(
        nameof(UISubWinLoseWindow),
        root =>
        {
            root.Add<Rect>().Stretch();
            root.Add<Canvas>();
            root.AddShade(0.8f);
            SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
            body.AddLabel("Waves done", Style.Shout, 900, 150).Object.Require<Rect>().StandBeside(150, 260);
            SceneObject row = body.AddArea("Progress", 820, 96).StandBeside(-20, 90).Object;
            Slider best = row.AddProgressBar("Best", 820, 96);
            best.Fill!.Object.Require<Panel>().Tint = Colour.White.WithOpacity(0.35f);
            Slider now = row.AddProgressBar("Now", 820, 96);
            now.Object.Require<Panel>().Tint = Colour.White.WithOpacity(0);
            Button next = body.AddTextButton("Go on", Style.Main, Style.Title, 420, 140);
            next.Object.Require<Rect>().StandBeside(-360, -250);
            next.Object.Add<ConfirmKey>();
            root.Add<UISubWinLoseWindow>(window =>
            {
                window.Pop(body);
                (window.BestBar, window.Bar, window.CloseButton) = (best, now, next);
                window.ProgressFillText = row.AddLabel("", Style.Number);
                window.News = body.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) }, 900, 110);
                window.News.Object.Require<Rect>().StandBeside(-160, -50);
            });
        }
    );

    private PhaseRoomsProgress? _openData;

    public Slider BestBar { get; set; } = null!;
    public Slider Bar { get; set; } = null!;
    public Label ProgressFillText { get; set; } = null!;
    public Label News { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        RegisterDataListener<PhaseRoomsProgress>(data => _openData = data);
        CloseButton.Clicked.Add(CloseWindow);
    }

    public override void OnOpened()
    {
        if (_openData is not { } data)
        {
            Log.Warning("UISubWinLoseWindow didn't recieved data. Closed.");
            CloseWindow();
            return;
        }
        (News.Text, CloseButton.Object.ActiveSelf) = ("", false);
        ProgressFillText.AppendFormat("{0}/{1}", data.currPassed, data.total).End();
        BestBar.SetSilently(ShareOf(data.maxPassed, data.total));
        Tween.Value(0, ShareOf(data.currPassed, data.total), FillAnimTime, Bar.SetSilently).For(this).InRealTime();
        Loop.Get<Tweens>().Wait(FillAnimTime, () => ShowNews(data)).For(this).InRealTime();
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
            News.Text = "Act complete!";
        else if (data.currPassed > data.maxPassed)
            News.Text = "New best!";
        else
            return;
        Loop.TryGet<GameSounds>()?.Play(Effect.Chosen);
    }

    private static float ShareOf(int passed, int total) => total > 0 ? Math.Clamp(passed / (float)total, 0, 1) : 0;
}
