using System.Collections;
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Merge.Infos;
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
    private const float PictureSize = 128;

    private readonly List<SceneObject> _pictures = [];

    protected override void Show(PhaseEndResult_PartsMeta result)
    {
        Object.ActiveSelf = true;
        double total = TotalOf(result);
        Begin("Squashed!", isWon: false, total);
        ShowWaves(result.roomsProgress.currPassed, result.roomsProgress.total);
        Board.Lines[0].Text = "Parts given back";
        foreach (SceneObject picture in _pictures)
            picture.Destroy();
        _pictures.Clear();
        UIEvents.ShowWindow(GameScreen.SubPhaseResult, result.roomsProgress);
        StartRoutine(TakeBack(result));
    }

    private IEnumerator TakeBack(PhaseEndResult_PartsMeta result)
    {
        while (UIEvents.IsWindowOpen(GameScreen.SubPhaseResult))
            yield return null;
        yield return new WaitSeconds(ShowHeroTime);
        double sum = 0;
        PartLootData[] parts = result.parts ?? [];
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i].applyAction?.Invoke();
            AddPicture(parts[i].fromPartType, i, parts.Length);
            sum += parts[i].cPack.amount;
            Board.Lines[2].Append("+").AppendShortNum(sum).End();
            Loop.TryGet<GameSounds>()?.Play(Effect.ItemUp);
            yield return new WaitSeconds(UndressPartTime);
        }
    }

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
