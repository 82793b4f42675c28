using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Modes.EndGame;
using Game.Profile.Records;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Results;

/// <summary>
/// Parts were lent to the hero: after a look at how far it went, it gives them back one by one, each for its share of the pay.
/// </summary>
public sealed class UIGameLoseWindow_PartsMeta : EndBoardView<PhaseEndResult_PartsMeta>
{
    private const float ShowHeroTime = 0.6f;
    private const float UndressPartTime = 0.5f;
    private const float Glance = 0.1f;
    private const float PictureSize = 128;

    private readonly List<SceneObject> _pictures = [];

    protected override void Show(PhaseEndResult_PartsMeta result)
    {
        double total = TotalOf(result);
        Begin("Squashed!", isWon: false, total);
        ShowWaves(result.roomsProgress.currPassed, result.roomsProgress.total);
        Board.Lines[0].Text = "Parts given back";
        foreach (SceneObject picture in _pictures)
            picture.Destroy();
        _pictures.Clear();
        UIEvents.ShowWindow(GameScreen.SubPhaseResult, result.roomsProgress);
        Loop.Get<Tweens>().KillAll(this);
        WaitForProgress(result.parts ?? []);
    }

    /// <summary>The look at how far it went comes first.</summary>
    private void WaitForProgress(PartLootData[] parts)
    {
        if (UIEvents.IsWindowOpen(GameScreen.SubPhaseResult))
            After(Glance, () => WaitForProgress(parts));
        else
            After(ShowHeroTime, () => TakeBack(parts, 0, 0));
    }

    private void TakeBack(PartLootData[] parts, int index, double sum)
    {
        if (index >= parts.Length)
            return;
        parts[index].applyAction?.Invoke();
        AddPicture(parts[index].fromPartType, index, parts.Length);
        sum += parts[index].cPack.amount;
        Board.Lines[2].Append("+").AppendShortNum(sum).End();
        Loop.TryGet<GameSounds>()?.Play(Effect.ItemUp);
        After(UndressPartTime, () => TakeBack(parts, index + 1, sum));
    }

    // The result arrives before its window opens, when nothing here is active yet.
    private void After(float seconds, Action next) => Loop.Get<Tweens>().Wait(seconds, next).For(this).InRealTime();

    private void AddPicture(PartType part, int index, int count)
    {
        if (PartInfosContent.Of(Loop).GetIcon(part, 0) is not { } icon)
            return;
        SceneObject picture = Board.Lines[1].Object.AddImage(icon, PictureSize).Object;
        picture.Require<Rect>().At((index - (count - 1) * 0.5f) * (PictureSize + 24), 0);
        picture.Transform.LocalScale = Vector3.Zero;
        picture.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack).InRealTime();
        _pictures.Add(picture);
    }

    private static double TotalOf(PhaseEndResult_PartsMeta result) =>
        result.gridPartsCost.amount + (result.parts ?? []).Sum(static part => part.cPack.amount);
}
