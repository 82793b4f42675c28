/*
 * Runs particle effects in a game loop of their own and checks their length, their limit, their
 * clock and the picture they give. Draw is the common path for pictures: it runs some frames of
 * 0.02 s, shows the particles to a view and returns the brush vertices, which the tests compare or
 * measure.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Tests.Drawing;

public class ParticlesTests
{
    /// <summary>
    /// At 100 a second and 0.2 to 0.4 s of life about 30 would be alive, so the limit of 20 is
    /// really reached.
    /// </summary>
    private static readonly ParticleEffect s_fountain = new()
    {
        Burst = 5,
        Rate = 100,
        Duration = 0.5f,
        Lifetime = (0.2f, 0.4f),
        MostAlive = 20,
    };

    [Fact]
    public void An_effect_runs_its_time_within_its_limits_and_ends_with_its_last_particle()
    {
        var loop = new GameLoop();
        Particles particles = loop.Lasting.Create("Effect").Add<Particles>(p => p.Effect = s_fountain);
        int most = 0;
        float end = 0;
        // The bound of 5 s ends the loop if the effect doesn't, and the range below then fails.
        for (float time = 0; particles.IsPlaying && time < 5; time += 0.02f)
        {
            loop.RunFrame(0.02f);
            most = Math.Max(most, particles.Count);
            end = time;
        }

        Assert.Equal(s_fountain.MostAlive, most);
        // The last particle may be born at 0.5 s and live 0.4 s. The 0.05 s on top allows for
        // whole frames.
        Assert.InRange(end, s_fountain.Duration, s_fountain.Duration + s_fountain.Lifetime.Most + 0.05f);
    }

    [Fact]
    public void The_same_seed_draws_the_same_picture_and_another_seed_another()
    {
        Assert.Equal(Draw(seed: 3), Draw(seed: 3));
        Assert.NotEqual(Draw(seed: 3), Draw(seed: 4));
    }

    [Fact]
    public void Particles_stand_still_with_game_time_unless_they_use_real_time()
    {
        var loop = new GameLoop();
        Particles scaled = loop.Lasting.Create("Scaled").Add<Particles>(p => p.Effect = s_fountain);
        Particles real = loop.Lasting.Create("Real").Add<Particles>(p => (p.Effect, p.UsesRealTime) = (s_fountain, true));
        // Game time stands still while 100 frames bring 2 s of real time, more than the effect
        // needs to end.
        loop.Clock.Scale = 0;
        for (int i = 0; i < 100; i++)
            loop.RunFrame(0.02f);

        Assert.True(scaled.IsPlaying);
        Assert.False(real.IsPlaying);
    }

    [Fact]
    public void What_falls_lies_flat_on_the_ground()
    {
        // Only the burst is left. It lives 5 s, longer than the 2 s drawn, and has landed by then.
        ParticleEffect goo = s_fountain with { Rate = 0, Lifetime = 5, Gravity = 50, Ground = -1 };

        // Four vertices make one particle. All its corners must be at ground height, so it may not
        // stand up to face the camera.
        foreach (BrushVertex[] drop in Draw(seed: 1, goo, frames: 100).Chunk(4))
            Assert.All(drop, corner => Assert.Equal(-1, corner.Position.Y, 0.001f));
    }

    private static List<BrushVertex> Draw(int seed, ParticleEffect? effect = null, int frames = 10)
    {
        var loop = new GameLoop();
        Particles particles = loop
            .Lasting.Create("Effect")
            .Add<Particles>(p => (p.Effect, p.Seed) = (effect ?? s_fountain, seed));
        for (int i = 0; i < frames; i++)
            loop.RunFrame(0.02f);
        var view = new View();
        var lens = CameraLens.LookAt(new Vector3(0, 0, 10), Vector3.Zero, 30, new Vector2(100, 100));
        view.Begin(lens, Ground.Transparent, Atmosphere.Stage);
        particles.Show(view);
        // Without this, two empty pictures would count as equal and a check of all corners would
        // pass with none.
        Assert.NotEmpty(view.Brushes.Vertices);
        return view.Brushes.Vertices;
    }
}
