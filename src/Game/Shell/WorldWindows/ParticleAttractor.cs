using Engine.Diagnostics;
using Engine.Scenes;
using Game.Shell.Effects;

namespace Game.Shell.WorldWindows;

/// <summary>A balance on the screen that what was earned flies to.</summary>
public enum ParticlesAttactorType
{
    GameSoft = 0,
    PvpSoft = 1,
}

/// <summary>Finds the balance on show that pictures may fly to.</summary>
public static class ParticleAttractor
{
    public static void TryAddAttractor(UIParticlesAttactor attractor)
    {
        List<UIParticlesAttactor> known = Known;
        if (!known.Contains(attractor))
            known.Add(attractor);
    }

    public static void TryRemoveAttractor(UIParticlesAttactor attractor) => Known.Remove(attractor);

    /// <summary>Lets pictures fly to the balance that came last.</summary>
    /// <param name="onDone">Run when they are there, and at once if there is no such balance.</param>
    /// <param name="setParent">They move to where the balance lies, to be drawn with it.</param>
    public static void SetPaticlesToAttractor(
        ParticlesAttactorType type,
        IAttractableParticle particle,
        Action? onDone = null,
        bool setParent = false
    )
    {
        if (Known.FindLast(attractor => attractor.Type == type) is { } found)
        {
            found.SetParticleSystem(particle, onDone, setParent);
            return;
        }
        Log.Warning($"Attracor {type} was not created!");
        onDone?.Invoke();
    }

    private static List<UIParticlesAttactor> Known => GameLoop.Current.GetOrCreate<Attractors>().Known;

    private sealed class Attractors
    {
        public List<UIParticlesAttactor> Known { get; } = [];
    }
}
