using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Puzzles;
using Game.Looks;
using Game.Looks.Sounds;
using Toolkit.Animations;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Reactions;

namespace Game.Modes.Floors.Levels;

/// <summary>What a plate in the floor does when somebody steps on it.</summary>
public static class PressurePlate
{
    private static readonly Curve s_height = Curve.Smooth((0, 0), (0.35f, -0.45f), (0.7f, -0.28f), (1, -0.35f));

    /// <summary>It gives way with a click and stays down for as long as it is lit.</summary>
    public static void LetSink(this LESAggregator events, SceneObject plate)
    {
        CoroutineAnimation sinking = plate.Add<CoroutineAnimation>(sink =>
            (sink.DefaultDuration, sink.PositionCurves) = (0.3f, new AnimateCurves(CurveY: s_height))
        );
        events.AddComponent(
            events.Object.Add<LES_CoroutineAnimation>(moves =>
            {
                moves.CoroutineAnimation = sinking;
                moves.Events =
                [
                    new() { EnumValue = PuzzleFeedback.Lit },
                    new() { EnumValue = PuzzleFeedback.Out, Action = LES_CoroutineAnimation.ActionType.StopAndReset },
                ];
            })
        );
        events.SoundOn(PuzzleFeedback.Lit, Effect.Switch);
    }
}
