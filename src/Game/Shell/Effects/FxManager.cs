/*
 * Plays named particle effects from pools of reusable objects. Activate has to come first: it
 * records each effect and opens an empty pool under the same key. ShowFx then looks up the name,
 * takes an idle object or makes one, places it and switches it on; an unknown name or a missing
 * effect only logs a warning.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Shell.Effects;

/// <summary>An effect that data can name.</summary>
public readonly record struct FxData(string Key, ParticleEffect? Fx, Vector3 Offset = default);

/// <summary>Shows particle effects by their names, again and again with the same objects.</summary>
public sealed class FxManager : SingletonBehavior<FxManager>
{
    private readonly Dictionary<string, FxData> _fx_collection_prefs = [];
    private readonly Dictionary<string, List<PartSysCtrl>> _fx_pool = [];
    private bool _flag_activated;

    public IReadOnlyCollection<string> Keys => _fx_collection_prefs.Keys;

    public void Activate(IEnumerable<FxData> effects)
    {
        _flag_activated = true;
        foreach (FxData data in effects)
        {
            // Add throws on a key that is there already, so each may be given only once, over
            // repeated calls too.
            _fx_collection_prefs.Add(data.Key, data);
            _fx_pool.Add(data.Key, []);
        }
    }

    public void ShowFx(string key, Vector3 position) => ShowFx(key, position, Vector3.One);

    public void ShowFx(string key, Vector3 position, Vector3 scale)
    {
        if (!_flag_activated)
            Log.Warning("FxManager is not ACTIVATED!!!");
        else if (!_fx_collection_prefs.TryGetValue(key, out FxData data))
            Log.Warning($"'{key}' Fx is not FOUND in collection");
        else if (data.Fx is not { } effect)
            Log.Warning($"'{key}' Fx is NULL in collection");
        else
            Show(Take(key, effect), position + data.Offset, scale);
    }

    private static void Show(PartSysCtrl fx, Vector3 position, Vector3 scale)
    {
        (fx.Transform.Position, fx.Transform.LocalScale) = (position, scale);
        // Comes after placing, so that a reused object doesn't appear where it was last.
        fx.Object.ActiveSelf = true;
    }

    private PartSysCtrl Take(string key, ParticleEffect effect)
    {
        List<PartSysCtrl> pool = _fx_pool[key];
        // A new object is made only when all of this key are working, so a pool grows to the most
        // that ran at once and keeps them.
        if (pool.Find(fx => !fx.IsWorking) is { } free)
            return free;
        SceneObject thing = Object.AddChild(key);
        Particles particles = thing.Add<Particles>(made => (made.Effect, made.PlaysOnActivation) = (effect, false));
        PartSysCtrl control = thing.Add<PartSysCtrl>();
        control.Init(particles);
        pool.Add(control);
        return control;
    }
}
