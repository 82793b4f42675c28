using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Sculpting;

/// <summary>A baked model as bytes: a checksum, then the packed content.</summary>
internal static class ModelFile
{
    private const int ChecksumLength = 16;

    public static byte[] Pack(ModelMesh mesh)
    {
        var output = new MemoryStream();
        output.SetLength(ChecksumLength);
        output.Position = ChecksumLength;
        using (var packed = new BrotliStream(output, CompressionLevel.Fastest, leaveOpen: true))
        using (var writer = new BinaryWriter(packed, Encoding.UTF8))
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
            writer.Write(ByColumns(MemoryMarshal.AsBytes(mesh.Vertices.AsSpan()), mesh.Vertices.Length));
            writer.Write(ByColumns(MemoryMarshal.AsBytes(mesh.Indices.AsSpan()), mesh.Indices.Length));
            writer.Write(mesh.Coarser.Length);
            foreach (ushort[] coarser in mesh.Coarser)
            {
                writer.Write(coarser.Length);
                writer.Write(ByColumns(MemoryMarshal.AsBytes(coarser.AsSpan()), coarser.Length));
            }
        }
        byte[] bytes = output.ToArray();
        Checksum(bytes).CopyTo(bytes, 0);
        return bytes;
    }

    public static ModelMesh Unpack(string name, byte[] bytes)
    {
        if (bytes.Length < ChecksumLength || !Checksum(bytes).AsSpan().SequenceEqual(bytes.AsSpan(0, ChecksumLength)))
            throw new InvalidDataException("The checksum is wrong.");
        var input = new MemoryStream(bytes, ChecksumLength, bytes.Length - ChecksumLength);
        using var reader = new BinaryReader(new BrotliStream(input, CompressionMode.Decompress), Encoding.UTF8);
        var bones = new Bone[reader.ReadInt32()];
        for (int i = 0; i < bones.Length; i++)
        {
            string bone = reader.ReadString();
            int parent = reader.ReadInt32();
            bones[i] = new Bone(bone, parent, new Vector3(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
        }
        var vertices = new Vertex[reader.ReadInt32()];
        var indices = new ushort[reader.ReadInt32()];
        ReadColumns(reader, MemoryMarshal.AsBytes(vertices.AsSpan()), vertices.Length);
        ReadColumns(reader, MemoryMarshal.AsBytes(indices.AsSpan()), indices.Length);
        var coarser = new ushort[reader.ReadInt32()][];
        for (int i = 0; i < coarser.Length; i++)
        {
            coarser[i] = new ushort[reader.ReadInt32()];
            ReadColumns(reader, MemoryMarshal.AsBytes(coarser[i].AsSpan()), coarser[i].Length);
        }
        return new ModelMesh(name, vertices, indices, bones, coarser);
    }

    private static byte[] Checksum(byte[] bytes) =>
        SHA256.HashData(bytes.AsSpan(ChecksumLength)).AsSpan(0, ChecksumLength).ToArray();

    /// <summary>Puts like bytes of all items side by side, as differences: that packs to little more than half.</summary>
    private static byte[] ByColumns(ReadOnlySpan<byte> items, int count)
    {
        var columns = new byte[items.Length];
        int width = count == 0 ? 0 : items.Length / count;
        int at = 0;
        for (int column = 0; column < width; column++)
        {
            byte before = 0;
            for (int i = column; i < items.Length; i += width)
            {
                columns[at++] = (byte)(items[i] - before);
                before = items[i];
            }
        }
        return columns;
    }

    private static void ReadColumns(BinaryReader reader, Span<byte> items, int count)
    {
        var columns = new byte[items.Length];
        reader.BaseStream.ReadExactly(columns);
        int width = count == 0 ? 0 : items.Length / count;
        int at = 0;
        for (int column = 0; column < width; column++)
        {
            byte value = 0;
            for (int i = column; i < items.Length; i += width)
                items[i] = value += columns[at++];
        }
    }
}
