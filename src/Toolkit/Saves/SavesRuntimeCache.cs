/*
 * Holds the set of save stores in use and tells listeners when it changes. SavesHelper adds itself
 * in Initialize and removes itself in Dispose. The set and the handlers sit together in a Registry
 * taken from the current GameLoop on each access.
 */
using Engine.Scenes;

namespace Orix.Saves;

/// <summary>Knows every store of saves that is in use, for tools that look into them.</summary>
public static class SavesRuntimeCache
{
    public static event Action<SavesHelper>? OnSavesHelperAdded
    {
        add => Registry.OfGame.Added += value;
        remove => Registry.OfGame.Added -= value;
    }

    public static event Action<SavesHelper>? OnSavesHelperRemoved
    {
        add => Registry.OfGame.Removed += value;
        remove => Registry.OfGame.Removed -= value;
    }

    /// <summary>After either of the others.</summary>
    public static event Action? OnSavesHelperChanged
    {
        add => Registry.OfGame.Changed += value;
        remove => Registry.OfGame.Changed -= value;
    }

    /// <summary>
    /// The live set, not a copy, so it shows later additions and removals.
    /// </summary>
    public static IReadOnlySet<SavesHelper> SavesHelpers => Registry.OfGame.Helpers;

    public static void Add(SavesHelper helper)
    {
        Registry registry = Registry.OfGame;
        // A store already in the set raises no events; for a new one the set is changed before the
        // handlers run.
        if (!registry.Helpers.Add(helper))
            return;
        registry.Added?.Invoke(helper);
        registry.Changed?.Invoke();
    }

    public static void Remove(SavesHelper helper)
    {
        Registry registry = Registry.OfGame;
        if (!registry.Helpers.Remove(helper))
            return;
        registry.Removed?.Invoke(helper);
        registry.Changed?.Invoke();
    }

    private sealed class Registry
    {
        public readonly HashSet<SavesHelper> Helpers = [];
        public Action<SavesHelper>? Added;
        public Action<SavesHelper>? Removed;
        public Action? Changed;

        public static Registry OfGame => GameLoop.Current.GetOrCreate<Registry>();
    }
}
