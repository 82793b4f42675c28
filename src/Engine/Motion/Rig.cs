using System.Globalization;
using Engine.Sculpting;

namespace Engine.Motion;

/// <summary>A left and a right limb; -1 where the body lacks one.</summary>
public readonly record struct Pair(int Left, int Right);

/// <summary>A bone of a tail or tentacle, counted from the body outwards.</summary>
public readonly record struct Link(int Bone, int Depth, float Side);

/// <summary>
/// The joints of a body, merged by name from the meshes it wears. Names are looked up here once;
/// motions use the indices. Bodies that wear the same meshes can share one rig.
/// </summary>
public sealed class Rig
{
    public const int None = -1;

    private readonly List<Bone> _bones = [];
    private readonly Dictionary<string, int> _places = [];
    private readonly List<(ModelMesh Mesh, int[] Places)> _meshes = [];

    public Rig(params IEnumerable<ModelMesh> meshes)
    {
        foreach (ModelMesh mesh in meshes)
            PlacesOf(mesh);
        Root = Find("root");
        Hips = Find("hips");
        Torso = Find("torso");
        Head = Find("head");
        Eyes = Find("eyes");
        Jaw = Find("jaw");
        Back = Find("back");
        Arms = FindPair("arm");
        Fores = FindPair("fore");
        Hands = FindPair("hand");
        Wings = FindPair("wing");
        Legs = FindPairs("leg");
        Feet = FindPairs("foot");
        Links = FindLinks();
    }

    public IReadOnlyList<Bone> Bones => _bones;

    public int Root { get; }
    public int Hips { get; }
    public int Torso { get; }
    public int Head { get; }
    public int Eyes { get; }
    public int Jaw { get; }
    public int Back { get; }
    public Pair Arms { get; }
    public Pair Fores { get; }
    public Pair Hands { get; }
    public Pair Wings { get; }

    /// <summary>"legL" and "legR"; bodies with more name them "leg0L", "leg1L" ... from front to back.</summary>
    public Pair[] Legs { get; }
    public Pair[] Feet { get; }

    /// <summary>Every bone named "wave...": tails, tentacles and whatever else sways by itself.</summary>
    public Link[] Links { get; }

    public int Find(string name) => _places.GetValueOrDefault(name, None);

    /// <summary>For each bone of a mesh its index in this rig. A mesh that is new here brings along the bones that are missing.</summary>
    internal ReadOnlySpan<int> PlacesOf(ModelMesh mesh)
    {
        foreach ((ModelMesh known, int[] places) in _meshes)
            if (known == mesh)
                return places;
        return Merge(mesh);
    }

    private int[] Merge(ModelMesh mesh)
    {
        var places = new int[mesh.Bones.Length];
        for (int i = 0; i < places.Length; i++)
        {
            Bone bone = mesh.Bones[i];
            if (!_places.TryGetValue(bone.Name, out places[i]))
            {
                places[i] = _places[bone.Name] = _bones.Count;
                _bones.Add(bone with { Parent = bone.Parent < 0 ? None : places[bone.Parent] });
            }
        }
        _meshes.Add((mesh, places));
        return places;
    }

    private Pair FindPair(string name) => new(Find(name + "L"), Find(name + "R"));

    private Pair[] FindPairs(string name)
    {
        var found = new List<Pair>();
        if (FindPair(name) is var only && only != new Pair(None, None))
            found.Add(only);
        for (int i = 0; FindPair($"{name}{i}") is var next && next != new Pair(None, None); i++)
            found.Add(next);
        return [.. found];
    }

    private Link[] FindLinks()
    {
        var links = new List<Link>();
        for (int i = 0; i < _bones.Count; i++)
        {
            string name = _bones[i].Name;
            if (!name.StartsWith("wave", StringComparison.Ordinal))
                continue;
            string digits = string.Concat(name.Where(char.IsAsciiDigit));
            _ = int.TryParse(digits, CultureInfo.InvariantCulture, out int depth);
            links.Add(new Link(i, depth, name.EndsWith('R') ? -1 : 1));
        }
        return [.. links];
    }
}
