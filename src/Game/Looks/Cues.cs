using Engine.Motion;
using Engine.Scenes;
using Engine.Sound;
using Game.Looks.Sounds;
using Toolkit.Animations;
using Toolkit.Lists;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Reactions;

namespace Game.Looks;

/// <summary>Small movements that answer the events of a thing.</summary>
public static class Cues
{
    /// <summary>For what has no events of its own.</summary>
    private enum Press
    {
        Clicked,
    }

    /// <summary>Squashed and stretched, like something soft that was put down.</summary>
    public static CoroutineAnimation AddHop(this SceneObject thing) =>
        thing.AddSpring(0.34f, (0, 1), (0.25f, 0.82f), (0.6f, 1.14f), (0.85f, 0.97f), (1, 1)).OnRealClock();

    /// <summary>Lets a spring multiply the size that its thing has.</summary>
    public static CoroutineAnimation OfAnySize(this CoroutineAnimation spring)
    {
        (spring.AnimateType, spring.RelativeScaleOpMode) = (AnimateType.Relative, ScaleOpMode.Multiply);
        return spring;
    }

    public static void PlayOn(this LESAggregator events, Enum moment, CoroutineAnimation animation) =>
        events.AddComponent(
            events.Object.Add<LES_CoroutineAnimation>(player =>
                (player.CoroutineAnimation, player.Events) = (animation, [new() { EnumValue = moment }])
            )
        );

    /// <summary>Lets a small sound be heard. Fanfares need <see cref="GameSounds"/> itself, which makes room for them.</summary>
    public static void SoundOn(this LESAggregator events, Enum moment, Effect effect) =>
        events.AddComponent(
            events.Object.Add<LES_Sounds2D>(player => player.Events = [new GameSound(effect) { EnumValue = moment }])
        );

    /// <summary>The button's picture turns once around whenever it is clicked.</summary>
    public static void TurnWhenClicked(this SceneObject button, SceneObject picture)
    {
        LESAggregator events = button.Get<LESAggregator>() ?? button.Add<LESAggregator>();
        events.AddComponent(button.Add<LES_ButtonUI>(click => click.DoEvents = [new(Press.Clicked)]));
        events.PlayOn(
            Press.Clicked,
            picture
                .Add<CoroutineAnimation>(turn =>
                {
                    turn.DefaultDuration = 0.5f;
                    turn.RotationCurves = new AnimateCurves(CurveZ: Curve.Smooth((0, 0), (0.75f, -190), (1, -180)));
                })
                .OnRealClock()
        );
    }

    /// <summary>Sounds are made in the background, and some things are there before them.</summary>
    private sealed class GameSound : SoundContainer
    {
        private readonly Effect _effect;

        public GameSound(Effect effect) => (_effect, OverrideDefaultSettings, Settins) = (effect, true, Mix.SettingsFor(effect));

        public override SoundClip? AudioClip => GameLoop.Current.TryGet<GameSounds>()?.ClipOf(_effect);
    }

    /// <summary>Also moves while the game is paused.</summary>
    private static CoroutineAnimation OnRealClock(this CoroutineAnimation animation)
    {
        animation.UpdateMethod = UpdateMethod.RealtimeUpdate;
        return animation;
    }
}
