using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Looks.Creatures;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;

namespace Game.Battle.Effects;

/// <summary>
/// Lets a body answer the very frame it is hit: it lights up, jerks, loses a few drops and is heard. When its time has
/// come it bursts.
/// </summary>
public sealed class CreatureFeel : LESListenerBase<FeelMoment>
{
    private const float FlashTime = 0.14f;

    /// <summary>The larger a body the gentler, or a boss under fire would flicker over half the screen.</summary>
    private const float FlashStrength = 0.65f;

    /// <summary>What stands next to the hero and would hide him lets him shine through.</summary>
    private const float LeastCover = 0.55f;
    private const float FadeTime = 0.15f;

    /// <summary>Where the middle of an ordinary creature is.</summary>
    private static readonly Vector3 s_middle = new(0, 2, 0);

    private float _flash;
    private bool _isClose;
    private float _cover = 1;

    public CreatureFeel() =>
        Events = [
            new FeelMoment(SurvUnitFeedback.OnDead),
            new FeelMoment(SurvUnitFeedback.OnAttack),
            new FeelMoment(SurvUnitFeedback.OnTargetAcquired),
            new FeelMoment(SurvUnitFeedback.OnTargetLost),
        ];

    public FeelLook Look { get; set; } = null!;
    public SceneObject Body { get; set; } = null!;

    protected override void OnConnected() => CurrEventService?.AddCodeEventListener<HitTaken>(this, TakeHit);

    protected override void OnDisconnected() => CurrEventService?.RemoveCodeEventListener<HitTaken>(this);

    protected override void OnLocalEventRecieved(FeelMoment container)
    {
        switch (container.Moment)
        {
            case SurvUnitFeedback.OnDead:
                Burst();
                break;
            case SurvUnitFeedback.OnAttack:
                Strike();
                break;
            default:
                // Whoever wakes in a room hears that it has a target, so being too close to see it goes by the other name.
                _isClose = container.Moment == SurvUnitFeedback.OnTargetLost;
                break;
        }
    }

    private Vector3 Middle => Body.Transform.Position + s_middle * Look.Bulk;

    private void Burst()
    {
        Loop.GetOrCreate<Splashes>().Burst(Middle, Look.Colour, Look.Bulk);
        Loop.TryGet<GameSounds>()?.PlayAt(Look.Bulk > 1 ? Effect.Explosion : Effect.EnemyDeath, Middle);
    }

    private void Strike()
    {
        GameSounds? sounds = Loop.TryGet<GameSounds>();
        if (Look.Blast > 0)
        {
            Loop.GetOrCreate<Splashes>().Blast(Transform.Position, Look.Colour, Look.Blast);
            sounds?.PlayAt(Effect.Explosion, Middle);
        }
        else
        {
            sounds?.PlayAt(Effect.ShotSpit, Middle);
        }
    }

    protected override void EveryFrame()
    {
        float cover = _isClose ? LeastCover : 1;
        if (_flash <= 0 && _cover == cover)
            return;
        float fade = Clock.Delta / FadeTime;
        _cover = Math.Clamp(cover, _cover - fade, _cover + fade);
        _flash = MathF.Max(_flash - Clock.Delta / FlashTime, 0);
        Light();
    }

    protected override void WhenDisabled()
    {
        (_flash, _isClose, _cover) = (0, false, 1);
        Light();
    }

    private void TakeHit(HitTaken hit)
    {
        _flash = 1;
        Light();
        if (Body.Get<Animator>() is { } animator)
        {
            animator.SetTrigger("hit");
            animator.SetBool("fall", hit.IsFatal);
        }
        Loop.GetOrCreate<Splashes>().Hit(Middle, Look.Colour, Look.Bulk);
        Loop.TryGet<GameSounds>()?.PlayAt(Effect.Hit, Middle);
    }

    private void Light()
    {
        if (Body.Get<ModelView>() is not { } model)
            return;
        model.Look.Tint = Colour.White.WithOpacity(_cover);
        model.Look.Flash = Colour.White.WithOpacity(_flash * FlashStrength / Look.Bulk);
    }
}

/// <summary>An event that a body answers.</summary>
public sealed class FeelMoment : LESContainerBase
{
    public FeelMoment(SurvUnitFeedback moment) => (Moment, EnumValue) = (moment, moment);

    public SurvUnitFeedback Moment { get; }
}
