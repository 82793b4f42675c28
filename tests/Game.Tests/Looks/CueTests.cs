/*
 * Checks visual reactions to events: a screen flash, the hero's pain, a sinking plate and a
 * rattling chest. Each test builds a small scene in a bare GameLoop, raises an event or moves the
 * hero, lets frames pass with Run and reads the result from the scene or from listeners. Where a
 * test asserts without calling Run first, the reaction is expected within the event call itself.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Bonuses;
using Game.Battle.Display;
using Game.Battle.Puzzles;
using Game.Battle.Rooms.Pieces;
using Game.Battle.Views;
using Game.Hero;
using Game.Modes.Floors.Levels;
using Game.Modes.Survivor.Display;
using Game.Shell.Audio;
using Toolkit.LocalEvents;

namespace Game.Tests.Looks;

/// <summary>Looks that answer what happens to their things.</summary>
public class CueTests
{
    private readonly GameLoop _loop = new();

    [Fact]
    public void A_flash_fills_the_screen_and_fades()
    {
        var channel = new LESEventsChannel();
        var channels = new ChannelsCollection((ChannelsType.FullScrFeedback, channel));
        channels.Initialize();
        Image white = null!;
        var sheet = new Template(
            "Sheet",
            root =>
            {
                // Starts fully transparent, so any alpha seen later comes from the flash.
                white = root.Add<Image>(image => image.Tint = default);
                root.Add<ScreenFlash>(flash => flash.White = white);
            }
        );
        // The flash gets its channels while the sheet is being created, which is why the
        // collection is filled and initialized before this.
        sheet.Create(_loop.Lasting, prepare: root => root.Require<ScreenFlash>().Construct(channels));
        channel.Invoke(SurvivorFeedbacksFullScreen.FlickWhiteFast);
        Run(0.04f);
        // Two frames in, the flash is already fading, so the alpha is checked as a range; 0.4
        // seconds later it must be exactly 0.
        Assert.InRange(white.Tint.A, 0.3f, 0.55f);
        Run(0.4f);
        Assert.Equal(0, white.Tint.A);
    }

    [Fact]
    public void Scratches_pass_but_a_swarm_hurts()
    {
        LESAggregator hero = _loop.Lasting.Create("Hero").Add<LESAggregator>();
        HeroPain.AddTo(hero.Object, hero);
        var pains = new List<float>();
        hero.AddCodeEventListener<Pained>(hero, pained => pains.Add(pained.Strength));
        int flinches = 0;
        hero.AddCallback(BodyFeedback.Struck, () => flinches++);

        Bite(0.02f);
        Run(1);
        Bite(0.02f);
        // Two bites of 0.02 a second apart stay without pain, since the first is forgotten by the
        // time of the second.
        Assert.Empty(pains);
        Bite(0.03f);
        Bite(0.05f);
        // With no time between them, 0.02 + 0.03 + 0.05 make 0.1, felt as one pain of strength
        // 0.2. Had the very first bite still counted, the sum would be 0.12 and the strength would
        // not fit.
        Assert.Equal(0.2f, Assert.Single(pains), 2);
        // Only something worse interrupts the pain.
        Bite(0.5f);
        // Five bites, but two flinches: the body answers pains, not hits. The bite of 0.5 gives
        // the full strength of 1.
        Assert.Equal((2, 1f), (flinches, pains[^1]));

        void Bite(float share) => hero.InvokeOnlyCodeEvents(new HitTaken(1, IsFatal: false, share));
    }

    [Fact]
    public void A_plate_stays_down_while_it_is_lit()
    {
        LESAggregator events = _loop.Lasting.Create("Place").Add<LESAggregator>();
        Transform plate = events.Object.AddChild("Plate").Transform;
        events.LetSink(plate.Object);
        events.Invoke(PuzzleFeedback.Lit);
        Run(1);
        // Checked a full second after lighting, so the plate must stay at its depth and not spring
        // back.
        Assert.Equal(-0.35f, plate.LocalPosition.Y, 3);
        events.Invoke(PuzzleFeedback.Out);
        // No frame is run before this check: the plate is back up as soon as the event returns.
        Assert.Equal(0, plate.LocalPosition.Y);
    }

    [Fact]
    public void A_chest_rattles_while_the_hero_is_near()
    {
        SceneObject chest = _loop.Lasting.Create("Chest");
        chest.Add<TriggerBall>(ball => ball.Radius = 5);
        SceneObject body = chest.AddChild("Body");
        body.RattleNearHero(zone: chest);
        PlayerHero hero = _loop.Lasting.Create("Hero").Add<PlayerHero>();
        // 30 is well outside the ball's radius of 5, and the origin, where the hero goes next, is
        // its centre.
        hero.Transform.Position = new Vector3(30, 0, 0);
        hero.BecomeNoticed();
        Run(0.1f);
        Assert.Equal(Quaternion.Identity, body.Transform.LocalRotation);
        hero.Transform.Position = Vector3.Zero;
        Run(0.1f);
        Assert.NotEqual(Quaternion.Identity, body.Transform.LocalRotation);
        hero.Transform.Position = new Vector3(30, 0, 0);
        Run(0.1f);
        // Exact equality: on leaving, the body must return to its rest pose, not stop at whatever
        // tilt it had.
        Assert.Equal(Quaternion.Identity, body.Transform.LocalRotation);
    }

    private void Run(float seconds)
    {
        // Time passes in whole frames of 0.02, so a span is rounded up: 0.03 seconds take two
        // frames.
        for (float passed = 0; passed < seconds; passed += 0.02f)
            _loop.RunFrame(0.02f);
    }
}
