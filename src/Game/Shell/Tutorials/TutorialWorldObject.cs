/*
 * Keeps scene objects under their id in a dictionary that belongs to the current game loop, so
 * that a tutorial can find a transform by name. The mode decides whether creation, enabling or
 * SetActive enters an object. The newest holder of an id wins, and an object that leaves takes out
 * only its own entry. A lookup also clears away an entry whose object or target is destroyed.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Shell.Tutorials;

/// <summary>A place that tutorials point at, known by its name.</summary>
public sealed class TutorialWorldObject : Component
{
    public enum Lifecycle
    {
        AwakeDestroy = 0,
        EnableDisable = 1,

        /// <summary>Only known while <see cref="SetActive"/> says so.</summary>
        FromScript = 2,
    }

    public string id { get; set; } = "";
    public Lifecycle activeMode { get; set; }

    /// <summary>Pointed at in place of this object.</summary>
    public Transform? overrideTargetTrasform { get; set; }

    /// <summary>It lies on the interface, not in the world.</summary>
    public bool IsScreenSpaceObject { get; set; }
    public Transform TargetTransform => overrideTargetTrasform ?? Transform;

    private static Dictionary<string, TutorialWorldObject> Known => GameLoop.Current.GetOrCreate<Anchors>().IdToObject;

    public static void Add(TutorialWorldObject? anchor)
    {
        if (anchor is null)
            return;
        // Adding the same object again, or taking over from a destroyed one, gives no warning.
        if (Known.TryGetValue(anchor.id, out TutorialWorldObject? old) && old != anchor && !old.IsDestroyed)
            Log.Warning(
                $"Object in world with {anchor.id} already exist. "
                    + $"Override {old.Object.Name}.{old.Object.Id} to {anchor.Object.Name}.{anchor.Object.Id}"
            );
        Known[anchor.id] = anchor;
    }

    /// <summary>Leaves one alone that has taken its name since.</summary>
    public static void Remove(TutorialWorldObject? anchor)
    {
        // If A and then B register as "door", the entry is B's, and disabling A must not remove
        // it.
        if (anchor is not null && Known.GetValueOrDefault(anchor.id) == anchor)
            Known.Remove(anchor.id);
    }

    public static bool TryGetWObject(string key, [NotNullWhen(true)] out Transform? target, out bool screenSpace)
    {
        (target, screenSpace) = (null, false);
        if (!Known.TryGetValue(key, out TutorialWorldObject? anchor))
            return false;
        // The override can be destroyed while the anchor itself lives on, so both are checked
        // before the target is handed out.
        if (anchor.IsDestroyed || anchor.TargetTransform.Object.IsDestroyed)
        {
            Known.Remove(key);
            return false;
        }
        (target, screenSpace) = (anchor.TargetTransform, anchor.IsScreenSpaceObject);
        return true;
    }

    public void AddToList() => Add(this);

    public void RemoveFromList() => Remove(this);

    /// <param name="name">None keeps the name it has.</param>
    public void SetActive(bool isActive, string? name)
    {
        // In the other modes the call does nothing at all, and the name passed in is ignored too.
        if (activeMode != Lifecycle.FromScript)
            return;
        if (!string.IsNullOrEmpty(name))
            id = name;
        if (isActive)
            AddToList();
        else
            RemoveFromList();
    }

    protected override void WhenCreated()
    {
        if (activeMode == Lifecycle.AwakeDestroy)
            AddToList();
    }

    protected override void WhenEnabled()
    {
        if (activeMode == Lifecycle.EnableDisable)
            AddToList();
    }

    protected override void WhenDisabled()
    {
        if (activeMode == Lifecycle.EnableDisable)
            RemoveFromList();
    }

    /// <summary>
    /// Runs in each mode; for an object that isn't registered, Remove finds no entry of its own and
    /// changes nothing.
    /// </summary>
    protected override void WhenDestroyed() => RemoveFromList();

    private sealed class Anchors
    {
        public Dictionary<string, TutorialWorldObject> IdToObject { get; } = [];
    }
}
