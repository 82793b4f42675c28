using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Start;

/// <summary>Bakes the models of a scene before it is shown.</summary>
internal static class Preparation
{
    /// <summary>Models that take longer than this without one arriving come later, on their own.</summary>
    private const double PatienceSeconds = 20;

    /// <summary>A step a frame, each telling the share that is there.</summary>
    public static IEnumerable<float> Of(GameLoop loop, IReadOnlyCollection<ModelKey> models)
    {
        ModelLibrary library = loop.Get<ModelLibrary>();
        foreach (ModelKey model in models)
            library.Ask(model, Urgency.Now);
        int missing = models.Count;
        double lastArrival = loop.Clock.RealNow;
        while (true)
        {
            int left = models.Count(library.IsAwaited);
            if (left == 0)
                yield break;
            if (left < missing)
                (missing, lastArrival) = (left, loop.Clock.RealNow);
            if (loop.Clock.RealNow - lastArrival > PatienceSeconds)
            {
                Log.Error($"{left} models are still not made; the scene begins without them.");
                yield break;
            }
            yield return 1 - (float)left / models.Count;
        }
    }
}
