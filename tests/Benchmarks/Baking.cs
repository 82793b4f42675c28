/*
 * Times Sculptor.Bake on named sculptures and sets it against reading a finished model from a
 * cache folder under the temp path. Prepare looks up each sculpture outside the timed action, and
 * it writes the cache entry before yielding the last case, so that case times only the read.
 */
using Engine.Sculpting;
using Game.Looks;

namespace Benchmarks;

/// <summary>Models made from their description on one core, and one read back from the cache instead.</summary>
internal sealed class Baking : IBenchmark
{
    public string Name => "baking";

    public IEnumerable<Case> Prepare()
    {
        yield return Bake("monster-body");
        yield return Bake("monster-head");
        yield return Bake("sweet-head");
        yield return Bake("skull-back");
        yield return Bake("mushroom", .6f);
        yield return Bake("mushroom", .4f);

        var cache = new ModelCache(Path.Combine(Path.GetTempPath(), "gloomhold-benchmarks"));
        var head = new ModelKey("monster-head");
        cache.Write(head, "benchmark", Sculptor.Bake(Find(head.Name)));
        yield return new Case("monster-head from the cache", () => cache.Read(head, "benchmark"));
    }

    private static Case Bake(string name, float detail = 1)
    {
        Sculpture sculpture = Find(name);
        return new Case($"{name}, detail {detail:0.0}", () => Sculptor.Bake(sculpture, 0, detail));
    }

    /// <summary>
    /// Single throws when a name is missing or occurs twice, so a renamed sculpture stops the
    /// benchmark at once.
    /// </summary>
    private static Sculpture Find(string name) => Sculptures.All.Single(s => s.Name == name);
}
