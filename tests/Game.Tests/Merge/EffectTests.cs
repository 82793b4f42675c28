/*
 * Follows one pooled particle burst from its start to its return to the pool, in frames of 0.05
 * seconds. The reward callback must run once for each burst, either at once or when the particles
 * reach the balance.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Effects;
using Game.Shell.WorldWindows;

namespace Game.Tests.Merge;

public sealed class EffectTests
{
    private readonly GameLoop _loop = new();

    [Fact]
    public void A_burst_flies_to_its_balance_and_goes_back_to_the_pool()
    {
        Stage.Of(_loop).Resize(1080, 1920);
        SceneObject canvas = _loop.Lasting.Create("Canvas");
        canvas.Add<Canvas>();
        Rect balance = canvas.AddChild("Balance").Add<Rect>().At(300, 400);
        var template = new Template(
            "Burst",
            root =>
            {
                root.Add<Rect>();
                root.Add<UIParticle>(particle => (particle.Lifetime, particle.Picture) = (new Spread(0.5f, 1.2f), Icons.Star));
                root.Add<UITapEffect>();
            }
        );
        UITapEffect effect = Orix.Pool.ItemsPool.GetItem(template.Prototype.Require<UITapEffect>(), canvas, false)!;
        int paid = 0;
        // No attractor is open yet, so the callback runs straight away instead of being lost. It
        // adds 10 and the later one adds 1, so the total tells which has run.
        ParticleAttractor.SetPaticlesToAttractor(ParticlesAttactorType.GameSoft, effect, () => paid += 10);
        Assert.Equal(10, paid);
        UIParticlesAttactor attractor = balance.Object.Add<UIParticlesAttactor>();
        attractor.OnOpening();
        ParticleAttractor.SetPaticlesToAttractor(ParticlesAttactorType.GameSoft, effect, () => paid++);
        Run(0.4f);
        Assert.Equal(10, paid);
        Run(0.7f);
        Assert.Equal(11, paid);
        // The reward is paid before the last particles have landed, so the effect has to stay out
        // of the pool a little longer.
        Assert.False(effect.IsInPool);
        Rect last = effect.Object.Children[^1].Require<Rect>();
        Assert.InRange(Vector2.Distance(last.AnchoredPosition, new Vector2(300, 400)), 0, 200);
        Run(0.2f);
        Assert.True(effect.IsInPool);
        Assert.Null(effect.Particle.Attractor);
        Assert.Equal(11, paid);
    }

    private void Run(float seconds)
    {
        // The margin of 0.01 keeps rounding in the running sum from adding a frame: 0.4 seconds
        // gives 8 frames.
        for (float passed = 0; passed < seconds - 0.01f; passed += 0.05f)
            _loop.RunFrame(0.05f);
    }
}
