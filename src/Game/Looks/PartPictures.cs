using Engine.Drawing;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Models as pictures for cards, chests and balances.</summary>
public static class PartPictures
{
    private const int Size = 256;

    public static Surface Of(ModelMesh mesh) => new ModelSurface(Size, Size, [mesh], null, 18);

    /// <summary>Hands and wings hang far apart on the hero. One of the two, seen from its own side, reads better on a card.</summary>
    public static Surface OfOneSide(ModelMesh mesh)
    {
        var indices = new List<ushort>(mesh.Indices.Length / 2);
        for (int i = 0; i < mesh.Indices.Length; i += 3)
            if (mesh.Vertices[mesh.Indices[i]].Position.X > 0.02f)
                indices.AddRange(mesh.Indices.AsSpan(i, 3));
        // What the other side leaves behind would still count when the picture is framed.
        var places = new Dictionary<ushort, ushort>();
        var vertices = new List<Vertex>();
        for (int i = 0; i < indices.Count; i++)
        {
            if (!places.TryGetValue(indices[i], out ushort place))
            {
                places[indices[i]] = place = (ushort)vertices.Count;
                vertices.Add(mesh.Vertices[indices[i]]);
            }
            indices[i] = place;
        }
        return new ModelSurface(Size, Size, [new ModelMesh(mesh.Name, [.. vertices], [.. indices], mesh.Bones)], null, -30, 16);
    }
}
