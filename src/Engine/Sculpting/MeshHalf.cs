namespace Engine.Sculpting;

public static class MeshHalf
{
    /// <summary>
    /// The left member of a pair of gloves, wings or boots, as a model of its own: a pair seen whole is two specks with a gap between.
    /// </summary>
    public static ModelMesh Left(ModelMesh mesh)
    {
        var places = new int[mesh.Vertices.Length];
        var vertices = new List<Vertex>();
        var indices = new List<ushort>();
        ushort[] corners = mesh.Indices;
        for (int i = 0; i < corners.Length; i += 3)
        {
            if (IsRight(i) || IsRight(i + 1) || IsRight(i + 2))
                continue;
            for (int j = 0; j < 3; j++)
            {
                ref int place = ref places[corners[i + j]];
                if (place == 0)
                {
                    vertices.Add(mesh.Vertices[corners[i + j]]);
                    place = vertices.Count;
                }
                indices.Add((ushort)(place - 1));
            }
        }
        bool IsRight(int corner) => mesh.Vertices[corners[corner]].Position.X <= 0;
        return new ModelMesh(mesh.Name, [.. vertices], [.. indices], mesh.Bones);
    }
}
