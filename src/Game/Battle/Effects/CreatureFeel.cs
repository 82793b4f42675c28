using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Cameras;
using Game.Battle.Display;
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

    /// <summary>What is hit without a pause would stay white, and its face under drops, if each hit showed.</summary>
    private const float FlashPause = 0.3f;

    /// <summary>Times that of the hero's pain.</summary>
    private const float StompShake = 3;
    private const float BurstShake = 4;
    private const float BossVolume = 1.6f;

    /// <summary>Where the middle of an ordinary creature is.</summary>
    private static readonly Vector3 s_middle = new(0, 2, 0);

    /// <summary>From this bulk on one swells up before it bursts, and is full of gold.</summary>
    private const float Boss = 2;
    private const float UsualSize = 3.2f;
    private const float Swelling = 0.45f;
    private const float SwellTime = 0.9f;

    private float _flash;
    private double _flashed = double.MinValue;
    private float _swell;
    private Vector3 _size;
    private bool _isClose;
    private float _cover = 1;

    public CreatureFeel() =>
        Events = [
            new FeelMoment(SurvUnitFeedback.OnDead),
            new FeelMoment(SurvUnitFeedback.OnAttack),
            new FeelMoment(SurvUnitFeedback.OnVolley),
            new FeelMoment(SurvUnitFeedback.OnRush),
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
            case SurvUnitFeedback.OnVolley:
                Call(Look.Attack);
                break;
            case SurvUnitFeedback.OnRush:
                Call(Effect.Charge);
                break;
            default:
                // Whoever wakes in a room hears that it has a target, so being too close to see it goes by the other name.
                _isClose = container.Moment == SurvUnitFeedback.OnTargetLost;
                break;
        }
    }

    /// <summary>A small throat squeaks, a large one grumbles.</summary>
    private float Pitch => Math.Clamp(MathF.Pow(UsualSize / Body.Transform.LocalScale.X, 0.6f), 0.7f, 1.5f);

    private Vector3 Middle => Body.Transform.Position + s_middle * Look.Bulk;

    private void Burst()
    {
        Splashes splashes = Loop.GetOrCreate<Splashes>();
        Loop.TryGet<GameSounds>()?.PlayAt(Look.Bulk > 1 ? Effect.Explosion : Look.Death, Middle, pitch: Pitch);
        if (Look.IsTreasure)
        {
            splashes.Treasure(Middle, Look.Bulk);
            return;
        }
        if (Look.Bulk < Boss)
        {
            splashes.Burst(Middle, Look.Colour, Look.Bulk);
            return;
        }
        splashes.BurstBoss(Middle, Look.Colour, Look.Bulk);
        splashes.Treasure(Middle, Look.Bulk);
        LookPoint.Instance?.ShakeCamera(BurstShake);
    }

    /// <summary>Above the noise of the crowd: the player has to get out of the way.</summary>
    private void Call(Effect effect) => Loop.TryGet<GameSounds>()?.PlayAt(effect, Middle, BossVolume, Pitch);

    private void Strike()
    {
        GameSounds? sounds = Loop.TryGet<GameSounds>();
        if (Look.Blast > 0)
        {
            Loop.GetOrCreate<Splashes>().Blast(Transform.Position, Look.Colour, Look.Blast);
            sounds?.PlayAt(Effect.Explosion, Middle);
            return;
        }
        EdgeWarnings.Instance?.Show(Transform.Position);
        if (Look.Bulk >= Boss)
        {
            Loop.GetOrCreate<Splashes>().Stomp(Transform.Position);
            sounds?.PlayAt(Effect.Explosion, Middle);
            LookPoint.Instance?.ShakeCamera(StompShake);
        }
        else
        {
            sounds?.PlayAt(Look.Attack, Middle, pitch: Pitch);
        }
    }

    protected override void EveryFrame()
    {
        if (_swell > 0)
            Swell();
        // Whoever swells does no harm any more, and is the one to look at.
        float cover = _isClose && _swell == 0 ? LeastCover : 1;
        if (_flash <= 0 && _cover == cover)
            return;
        float fade = Clock.Delta / FadeTime;
        _cover = Math.Clamp(cover, _cover - fade, _cover + fade);
        _flash = MathF.Max(_flash - Clock.Delta / FlashTime, 0);
        Light();
    }

    /// <summary>Up and up, trembling, until its time is over.</summary>
    private void Swell()
    {
        _swell = MathF.Min(_swell + Clock.Delta / SwellTime, 1);
        float tremble = 0.04f * MathF.Sin(_swell * 70);
        Body.Transform.LocalScale = _size * (1 + Swelling * _swell * _swell + tremble);
        _flash = MathF.Max(_flash, _swell * Look.Bulk);
    }

    protected override void WhenDisabled()
    {
        if (_swell > 0)
            (Body.Transform.LocalScale, _swell) = (_size, 0);
        (_flash, _isClose, _cover) = (0, false, 1);
        Light();
    }

    private void TakeHit(HitTaken hit)
    {
        if (hit.IsFatal && Look.Bulk >= Boss && _swell == 0)
            (_size, _swell) = (Body.Transform.LocalScale, 0.01f);
        if (Clock.Now - _flashed >= FlashPause || hit.IsFatal)
        {
            (_flash, _flashed) = (1, Clock.Now);
            Light();
            Loop.GetOrCreate<Splashes>().Hit(Middle, Look.Colour, Look.Bulk);
        }
        CurrEventService!.Invoke(hit.IsFatal ? BodyFeedback.Felled : BodyFeedback.Struck);
        Loop.TryGet<GameSounds>()?.PlayAt(Effect.Hit, Middle, pitch: Pitch);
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
