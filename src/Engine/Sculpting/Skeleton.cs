using System.Numerics;

namespace Engine.Sculpting;

/// <summary>The joints of a model while it is being made. Parents always stand before their children.</summary>
public sealed class Skeleton
{
    private readonly List<Bone> _bones;

    public Skeleton() => _bones = [new Bone("root", -1, Vector3.Zero)];

    public Skeleton(Skeleton copied) => _bones = [.. copied._bones];

    public IReadOnlyList<Bone> Bones => _bones;

    public int Find(string name)
    {
        int found = IndexOf(name);
        return found >= 0 ? found : throw new ArgumentException($"There is no bone '{name}' to sculpt on.", nameof(name));
    }

    /// <summary>Adds a joint, or moves the one that has this name already.</summary>
    public int Place(string name, string parent, Vector3 rest)
    {
        int found = IndexOf(name);
        if (found >= 0)
        {
            _bones[found] = _bones[found] with { Rest = rest };
            return found;
        }
        _bones.Add(new Bone(name, Find(parent), rest));
        return _bones.Count - 1;
    }

    /// <summary>Adds a left joint and its mirrored twin. Names end in L.</summary>
    public void PlacePair(string name, string parent, Vector3 rest)
    {
        Place(name, parent, rest);
        Place(Mirror(name), Mirror(parent), rest with { X = -rest.X });
    }

    /// <summary>The name on the other side of the body: "handL" gives "handR"; names of the middle stay.</summary>
    public static string Mirror(string name) => name.EndsWith('L') ? name[..^1] + "R" : name;

    /// <summary>
    /// Whether skin on one bone stays hidden under a piece on another: on the same bone or a joined one, the root left out, since
    /// everything hangs on that. Eyes hide nothing: they close, and the face behind them shows.
    /// </summary>
    internal bool StaysOver(int cover, int buried) =>
        cover == buried
        || (
            cover != 0
            && buried != 0
            && _bones[cover].Name != "eyes"
            && (_bones[cover].Parent == buried || _bones[buried].Parent == cover)
        );

    private int IndexOf(string name) => _bones.FindIndex(b => b.Name == name);
}
