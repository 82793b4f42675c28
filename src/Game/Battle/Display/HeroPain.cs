using Engine.Scenes;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Battle.Display;

/// <summary>A hero is really hurt, not just scratched.</summary>
/// <param name="Strength">1 is as bad as can be.</param>
public readonly record struct Pained(float Strength);

/// <summary>Tells a hero's looks when he is in pain. Scratches pass without it, so that it warns of something.</summary>
public sealed class HeroPain : Component
{
    private const float Duration = 0.75f;

    /// <summary>Shares of his health: from where it is felt, and what is as bad as can be.</summary>
    private const float LeastPain = 0.04f;
    private const float WorstPain = 0.25f;

    /// <summary>How much of the pain passes in a second. A swarm's bites add up meanwhile.</summary>
    private const float Relief = 0.12f;

    private LESAggregator _hero = null!;
    private float _passed = Duration;
    private float _pain;
    private float _felt;

    public static void AddTo(SceneObject place, LESAggregator hero)
    {
        HeroPain pain = place.Add<HeroPain>(made => made._hero = hero);
        hero.AddCodeEventListener<HitTaken>(pain, hit => pain.Take(hit.Share));
    }

    /// <summary>Hits that follow each other don't make it start anew, unless they are worse.</summary>
    private void Take(float share)
    {
        _pain += share;
        float strength = MathF.Min(_pain / WorstPain, 1);
        if (_pain < LeastPain || (_passed < Duration && strength < _felt * 1.5f))
            return;
        (_passed, _felt, _pain) = (0, strength, 0);
        _hero.Invoke(BodyFeedback.Struck);
        _hero.InvokeOnlyCodeEvents(new Pained(strength));
    }

    protected override void EveryFrame()
    {
        _pain = MathF.Max(_pain - Relief * Clock.Delta, 0);
        _passed = MathF.Min(_passed + Clock.Delta, Duration);
    }
}
