using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Modes.EndGame;
using Game.Modes.Survivor.Display;
using Game.Profile.Records;
using Game.Shell.Mediation;
using Toolkit.Events;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Results;

/// <summary>The hero comes on stage, in whatever he wore to the end.</summary>
public readonly record struct HeroShown;

/// <summary>He takes one off.</summary>
public readonly record struct PartReturned(PartType Part);

/// <summary>
/// Parts were lent to the hero: after a look at how far it went, it gives them back one by one, each for its share of the pay.
/// </summary>
public abstract class GivingBackView : EndBoardView<PhaseEndResult_PartsMeta>
{
    private const float ShowHeroTime = 0.6f;
    private const float UndressPartTime = 0.5f;
    private const float DelayBetweenUndresses = 0.15f;
    private const float Glance = 0.1f;
    private const float PictureSize = 128;
    private const float LineStep = 70;

    private readonly List<SceneObject> _pictures = [];
    private CanvasGroup? _group;
    private double _total;

    protected abstract bool IsWon { get; }

    /// <summary>Only whoever has passed all of the act has won it.</summary>
    protected override bool Fits(PhaseEndResult_PartsMeta result) =>
        IsWon == (result.roomsProgress.currPassed == result.roomsProgress.total);

    protected override void Show(PhaseEndResult_PartsMeta result)
    {
        _total = TotalOf(result);
        Begin(ArenaResults.TitleOf(IsWon), IsWon, _total);
        // It grows with each part instead.
        Loop.Get<Tweens>().KillAll(Board);
        Board.Total.Text = "0";
        Board.Shade.ActiveSelf = false;
        _group ??= Object.Add<CanvasGroup>();
        _group.Alpha = 0;
        Board.Lines[0].Text = "Given back";
        ShowFound(result.Found);
        foreach (SceneObject picture in _pictures)
            picture.Destroy();
        _pictures.Clear();
        EventAggregator.Invoke(new HeroShown());
        Loop.Get<Tweens>().KillAll(this);
        UIEvents.ShowWindow(GameScreen.SubPhaseResult, result.roomsProgress);
        WaitForProgress(result);
    }

    protected override void OnTaking() => ShowSum(_total);

    /// <summary>The look at how far it went comes first.</summary>
    private void WaitForProgress(PhaseEndResult_PartsMeta result)
    {
        if (UIEvents.IsWindowOpen(GameScreen.SubPhaseResult))
        {
            After(Glance, () => WaitForProgress(result));
            return;
        }
        _group!.Alpha = 1;
        (int passed, int total) = (result.roomsProgress.currPassed, result.roomsProgress.total);
        Board.Waves.Caption = $"Act {result.actNum}: ";
        ShowWaves(passed, total);
        After(ShowHeroTime, () => TakeBack(result.parts ?? [], 0, result.gridPartsCost.amount));
    }

    private void TakeBack(PartLootData[] parts, int index, double sum)
    {
        if (index >= parts.Length)
            return;
        parts[index].applyAction?.Invoke();
        AddPicture(parts[index].fromPartType, index, parts.Length);
        sum += parts[index].cPack.amount;
        if (!IsTaken)
            ShowSum(sum);
        Loop.TryGet<GameSounds>()?.Play(Effect.ItemUp);
        After(UndressPartTime + DelayBetweenUndresses, () => TakeBack(parts, index + 1, sum));
    }

    private void ShowSum(double sum)
    {
        Board.Total.Append("+").AppendAmount(sum).End();
        Board.Total.Object.Transform.PunchScale(0.25f, 0.3f).InRealTime();
    }

    // The result arrives before its window opens, when nothing here is active yet.
    private void After(float seconds, Action next) => Loop.Get<Tweens>().Wait(seconds, next).For(this).InRealTime();

    private void AddPicture(PartType part, int index, int count)
    {
        if (PartInfosContent.Of(Loop).GetIcon(part, 0) is not { } icon)
            return;
        Image image = Board.Lines[1].Object.AddImage(icon, PictureSize);
        SceneObject picture = image.Object;
        picture.Require<Rect>().At((index - (count - 1) * 0.5f) * (PictureSize + 24), -LineStep / 2);
        Label counter = picture.AddLabel("", Style.Small);
        BodyItemsIcons given = picture.Add<BodyItemsIcons>(one => (one.Type, one.Icon, one.Counter) = (part, image, counter));
        given.AddCount();
        given.Show();
        _pictures.Add(picture);
    }

    private static double TotalOf(PhaseEndResult_PartsMeta result) =>
        result.gridPartsCost.amount + (result.parts ?? []).Sum(static part => part.cPack.amount);
}

public sealed class UIGameWinWindow_PartsMeta : GivingBackView
{
    protected override bool IsWon => true;
}

public sealed class UIGameLoseWindow_PartsMeta : GivingBackView
{
    protected override bool IsWon => false;

    protected override void OnLeave() => AdsManager.showInterstitial(AdConstants.ACT_LOSE);
}
