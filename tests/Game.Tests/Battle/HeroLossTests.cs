/*
 * Checks the damage numbers above a hero and the warning rim of the screen by raising events and
 * running frames in a live scene. The tests wire the display up on a shared kind of TestBattle,
 * and Run then advances its loop by frames of 0.02 seconds, so a frame count here stands for a
 * span of time.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Display;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Tests.Battle;

public class HeroLossTests
{
    private readonly TestBattle _battle = new();

    [Fact]
    public void Hits_within_a_moment_show_as_one_number_that_stays_behind()
    {
        SceneObject hero = _battle.Scene.Create("Hero");
        LESAggregator told = hero.Add<LESAggregator>();
        DamageTextManager.AddTo(hero, told);
        SceneObject numbers = hero.GetInChildren<DamageTextManager>()!.Object;
        // A number scaled to 0 counts as hidden although it is still a child, and the list is read
        // anew at each call.
        WorldText[] Shown() =>
            [
                .. numbers
                    .Children.Where(number => number.Transform.LocalScale.X > 0)
                    .Select(number => number.Require<WorldText>()),
            ];

        told.Invoke(new HitTaken(5, IsFatal: false));
        told.Invoke(new HitTaken(7, IsFatal: false));
        // Both hits arrive before the same frame, so 5 and 7 come out as a single "-12".
        Run(1);
        WorldText first = Assert.Single(Shown());
        Assert.Equal("-12", first.Text);

        Vector3 place = first.Transform.Position;
        hero.Transform.Position = new(20, 0, 0);
        told.Invoke(new HitTaken(3, IsFatal: false));
        Run(4);
        // The hero is 20 away by now, yet the number keeps its old place; 4 frames, or 0.08
        // seconds, are also too few for the hit of 3 to show.
        Assert.Equal(place.X, first.Transform.Position.X, 0.001f);
        Assert.Single(Shown());
        Run(35);
        // By 39 frames after the hit, 0.78 seconds, "-3" must be visible, while "-12" may or may
        // not have gone.
        Assert.Equal("-3", Assert.Single(Shown(), text => text.Text != "-12").Text);
        Run(60);
        Assert.Empty(Shown());
    }

    [Fact]
    public void The_rim_of_the_screen_warns_a_weak_hero_until_the_fight_is_over()
    {
        SceneObject hero = _battle.Scene.Create("Hero");
        UnitHealth health = UnitHealth.AddTo(hero);
        bool isFighting = true;
        // The lambda captures the variable and not its value, so clearing isFighting below reaches
        // the frame that was added here.
        DamageFrame.Add(_battle.Scene, hero.Add<LESAggregator>(), health, () => isFighting);
        SceneObject rim = _battle.Scene.Roots.Single(static root => root.Name == "Damage").Find("Frame")!;
        health.UpdateView(100, 10, 100);
        Run(2);
        Assert.True(rim.ActiveSelf);
        isFighting = false;
        Run(2);
        Assert.False(rim.ActiveSelf);
    }

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            _battle.Loop.RunFrame(0.02f);
    }
}
