using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Toolkit.Animations;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Reactions;

namespace Game.Battle.Rooms.Pieces;

/// <summary>What the things of a level take those for who come by.</summary>
public enum Visitor
{
    Hero,
}

/// <summary>Lets things notice the hero, and some of them get excited about it.</summary>
public static class Noticed
{
    private const float HeroRadius = 1.5f;

    private enum Nearby
    {
        Came,
        Left,
    }

    /// <summary>From now on traps, chests and roofs know when he is there.</summary>
    public static void BecomeNoticed(this PlayerHero hero)
    {
        if (hero.Object.Get<TriggerBall>() is not null)
            return;
        hero.Object.Add<TriggerBall>(ball => ball.Radius = HeroRadius / hero.Transform.WorldScale.X);
        hero.Object.Add<LES_TriggerActor>(actor => actor.OnTriggeredEvent = new(Visitor.Hero));
    }

    /// <param name="act">Run each time the hero comes into the ball.</param>
    public static void WhenHeroComes(this TriggerBall ball, Action<PlayerHero> act) =>
        ball.Entered += other =>
        {
            if (other.Get<PlayerHero>() is { } hero)
                act(hero);
        };

    /// <summary>It rattles for as long as he is in the zone, as if something in it wanted to get out.</summary>
    /// <param name="zone">It has its <see cref="TriggerBall"/> already.</param>
    public static void RattleNearHero(this SceneObject thing, SceneObject zone)
    {
        LESAggregator events = thing.Add<LESAggregator>();
        events.AddComponent(
            zone.Add<LES_TriggerSender>(tells =>
                tells.Events = [
                    new()
                    {
                        EnumValue = Visitor.Hero,
                        OnEnterEvents = [new(Nearby.Came)],
                        OnExitEvents = [new(Nearby.Left)],
                    },
                ]
            )
        );
        CoroutineAnimation rattling = thing.Add<CoroutineAnimation>(rattle =>
        {
            (rattle.DefaultDuration, rattle.IsLoop) = (0.7f, true);
            rattle.RotationCurves = new AnimateCurves(
                CurveZ: Curve.Smooth((0, 0), (0.1f, 9), (0.25f, -8), (0.4f, 6), (0.5f, -3), (0.6f, 0), (1, 0))
            );
        });
        events.AddComponent(
            thing.Add<LES_CoroutineAnimation>(moves =>
            {
                moves.CoroutineAnimation = rattling;
                moves.Events =
                [
                    new() { EnumValue = Nearby.Came },
                    new() { EnumValue = Nearby.Left, Action = LES_CoroutineAnimation.ActionType.StopAndReset },
                ];
            })
        );
    }
}
