/*
 * Answers what happens to one body with light, drops, sound and animation. Hits arrive as HitTaken
 * at TakeHit, while death and attack arrive as the two moments named in the constructor at
 * OnLocalEventRecieved. Body and Look have to be set before any of these come. TakeHit sets _flash
 * to 1, EveryFrame runs it down, and Light writes it to the model.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Looks.Sounds;
using Game.Toolkit.LocalEvents;

namespace Game.Looks.Creatures;

/// <summary>
/// Lets a body answer the very frame it is hit: it lights up, jerks, loses a few drops and is heard. When its time has
/// come it bursts.
/// </summary>
public sealed class CreatureFeel : LESListenerBase<FeelMoment>
{
    private const float FlashTime = 0.14f;
    private const float FlashStrength = 0.65f;

    /// <summary>Where the middle of an ordinary creature is.</summary>
    private static readonly Vector3 s_middle = new(0, 2, 0);

    private float _flash;

    public CreatureFeel() => Events = [new FeelMoment(SurvUnitFeedback.OnDead), new FeelMoment(SurvUnitFeedback.OnAttack)];

    public FeelLook Look { get; set; } = null!;
    public SceneObject Body { get; set; } = null!;

    protected override void OnConnected() => CurrEventService?.AddCodeEventListener<HitTaken>(this, TakeHit);

    protected override void OnDisconnected() => CurrEventService?.RemoveCodeEventListener<HitTaken>(this);

    protected override void OnLocalEventRecieved(FeelMoment container)
    {
        GameSounds? sounds = Loop.TryGet<GameSounds>();
        // The offset grows with the body: a Bulk of 1.5 puts the middle 3 above its position.
        Vector3 middle = Body.Transform.Position + s_middle * Look.Bulk;
        if (container.Moment == SurvUnitFeedback.OnDead)
        {
            Loop.GetOrCreate<Splashes>().Burst(middle, Look.Colour, Look.Bulk);
            sounds?.PlayAt(Look.Bulk > 1 ? Effect.Explosion : Effect.EnemyDeath, middle);
        }
        else if (Look.Blast > 0)
        {
            // Of the two moments asked for, only the attack gets here. The blast spreads from this
            // object's own position, the sound from the body's middle.
            Loop.GetOrCreate<Splashes>().Blast(Transform.Position, Look.Colour, Look.Blast);
            sounds?.PlayAt(Effect.Explosion, middle, volume: 0.7f);
        }
        else
        {
            sounds?.PlayAt(Effect.ShotSpit, middle, volume: 0.6f);
        }
    }

    protected override void EveryFrame()
    {
        if (_flash <= 0)
            return;
        // Stopping at exactly 0 lets Light clear the tint once before the check above ends the
        // work; at 60 frames a second a flash lasts about nine frames.
        _flash = MathF.Max(_flash - Clock.Delta / FlashTime, 0);
        Light();
    }

    protected override void WhenDisabled()
    {
        // Without this a body switched off in mid-flash would keep its tint.
        _flash = 0;
        Light();
    }

    private void TakeHit(HitTaken hit)
    {
        // Set, not added, so quick hits restart the flash and never go past FlashStrength.
        _flash = 1;
        Light();
        if (Body.Get<Animator>() is { } animator)
        {
            animator.SetTrigger("hit");
            animator.SetBool("fall", hit.IsFatal);
        }
        Vector3 middle = Body.Transform.Position + s_middle * Look.Bulk;
        Loop.GetOrCreate<Splashes>().Hit(middle, Look.Colour, Look.Bulk);
        Loop.TryGet<GameSounds>()?.PlayAt(Effect.Hit, middle, volume: 0.5f);
    }

    private void Light()
    {
        if (Body.Get<ModelView>() is { } model)
            model.Look.Flash = Colour.White.WithOpacity(_flash * FlashStrength);
    }
}

/// <summary>An event that a body answers.</summary>
public sealed class FeelMoment(SurvUnitFeedback moment) : LESContainerBase
{
    public SurvUnitFeedback Moment => moment;
    /// <summary>
    /// Starts equal to Moment but can be set, whereas Moment keeps what the constructor got.
    /// </summary>
    public override Enum? EnumValue { get; set; } = moment;
}
