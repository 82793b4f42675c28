using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Sculpting;

/// <summary>
/// A mark of all that a sculpture is made of. Describing a model takes no time beside meshing it, so a kept model
/// is known by its recipe: a new build makes only those anew that look different.
/// </summary>
internal sealed class Recipe
{
    private readonly IncrementalHash _hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    private Recipe() { }

    public static string Of(Sculpt clay, float detail)
    {
        var recipe = new Recipe();
        recipe.Add(detail, clay.Thrift);
        foreach (Bone bone in clay.Skeleton.Bones)
        {
            recipe.Add(bone.Name);
            recipe.Add(bone.Parent);
            recipe.Add(bone.Rest);
        }
        for (int i = 0; i < clay.Lumps.Count; i++)
            recipe.Add(clay.Lumps[i], clay.Lumps);
        using (recipe._hash)
            return Convert.ToHexStringLower(recipe._hash.GetHashAndReset().AsSpan(0, 8));
    }

    private void Add(Lump lump, IReadOnlyList<Lump> all)
    {
        int host = -1;
        for (int i = 0; i < all.Count; i++)
            if (all[i] == lump.Host)
                host = i;
        Add(lump.Shapes.Length, lump.Stains.Length, host, lump.IsFaceted ? 1 : 0);
        Add(lump.Cell, lump.Gloss, lump.Glow, lump.Metal, lump.Lift);
        foreach (ref readonly Shape shape in lump.Shapes)
            Add(shape);
        foreach (ref readonly Stain stain in lump.Stains)
        {
            Add(stain.Place);
            Add(stain.Colour);
            Add(stain.Softness);
        }
    }

    // Field by field: the gaps between them in memory may hold anything.
    private void Add(in Shape shape)
    {
        Add((int)shape.Kind, (int)shape.Op, shape.Mirrored ? 1 : 0, shape.Turned ? 1 : 0, shape.Bone);
        Add(shape.Join, shape.Radius, shape.EndRadius);
        Add(shape.Colour);
        Add(shape.Centre);
        Add(shape.End);
        Add(shape.Size);
        Add(shape.ToLocal.X, shape.ToLocal.Y, shape.ToLocal.Z, shape.ToLocal.W);
    }

    private void Add(string text) => _hash.AppendData(Encoding.UTF8.GetBytes(text + '\0'));

    private void Add(Vector3 place) => Add(place.X, place.Y, place.Z);

    private void Add(params ReadOnlySpan<int> numbers) => _hash.AppendData(MemoryMarshal.AsBytes(numbers));

    private void Add(params ReadOnlySpan<float> numbers) => _hash.AppendData(MemoryMarshal.AsBytes(numbers));
}
