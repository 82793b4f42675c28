/*
 * Turns a ModelMesh into a stream of bytes and back, for ModelCache to store. Write and Read must
 * go through the same fields in the same order, since nothing in the stream says which field comes
 * next. Each count stands ahead of its data, so that Read can size the array before filling it.
 * The model's name is not written: the caller of Read supplies it.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Storage;

namespace Engine.Sculpting;

/// <summary>A baked model as it is kept on disk.</summary>
internal static class ModelFile
{
    public static void Write(BinaryWriter writer, ModelMesh mesh)
    {
        writer.Write(mesh.Bones.Length);
        foreach (Bone bone in mesh.Bones)
        {
            writer.Write(bone.Name);
            writer.Write(bone.Parent);
            writer.Write(bone.Rest.X);
            writer.Write(bone.Rest.Y);
            writer.Write(bone.Rest.Z);
        }
        writer.Write(mesh.Vertices.Length);
        writer.Write(mesh.Indices.Length);
        // Vertices go out as the raw memory of the struct, so changing the fields of Vertex
        // changes the format too.
        writer.WriteColumns(MemoryMarshal.AsBytes(mesh.Vertices.AsSpan()), mesh.Vertices.Length);
        writer.WriteColumns(MemoryMarshal.AsBytes(mesh.Indices.AsSpan()), mesh.Indices.Length);
        writer.Write(mesh.Coarser.Length);
        foreach (ushort[] coarser in mesh.Coarser)
        {
            writer.Write(coarser.Length);
            writer.WriteColumns(MemoryMarshal.AsBytes(coarser.AsSpan()), coarser.Length);
        }
    }

    public static ModelMesh Read(BinaryReader reader, string name)
    {
        var bones = new Bone[reader.ReadInt32()];
        for (int i = 0; i < bones.Length; i++)
        {
            string bone = reader.ReadString();
            int parent = reader.ReadInt32();
            // Arguments are evaluated left to right, so the three reads give X, Y and Z as
            // written.
            bones[i] = new Bone(bone, parent, new Vector3(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
        }
        var vertices = new Vertex[reader.ReadInt32()];
        var indices = new ushort[reader.ReadInt32()];
        reader.ReadColumns(MemoryMarshal.AsBytes(vertices.AsSpan()), vertices.Length);
        reader.ReadColumns(MemoryMarshal.AsBytes(indices.AsSpan()), indices.Length);
        var coarser = new ushort[reader.ReadInt32()][];
        for (int i = 0; i < coarser.Length; i++)
        {
            coarser[i] = new ushort[reader.ReadInt32()];
            reader.ReadColumns(MemoryMarshal.AsBytes(coarser[i].AsSpan()), coarser[i].Length);
        }
        // Bounds are not stored; the constructor finds them again from the vertices.
        return new ModelMesh(name, vertices, indices, bones, coarser);
    }
}
