using System.IO.Compression;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Engine.Diagnostics;

namespace Engine.Storage;

/// <summary>
/// Keeps on disk what takes long to make, a file each, in a folder for each build of the code that makes it.
/// Files appear whole or not at all, so several games may share the folder. Nothing here is worth failing for.
/// </summary>
public sealed class BuildCache
{
    private const int ChecksumLength = 16;
    private const string PartEnding = ".part";
    private static readonly TimeSpan s_longestWrite = TimeSpan.FromHours(1);
    private readonly string _folder;

    /// <param name="root">Where the caches of all builds stand.</param>
    /// <param name="kind">What is kept here, such as "models".</param>
    /// <param name="buildsKept">Of how many builds; the oldest go.</param>
    /// <param name="makers">The code that decides how the things come out.</param>
    public BuildCache(string root, string kind, int buildsKept, params IEnumerable<Module> makers)
    {
        _folder = Path.Combine(
            root,
            $"{kind}-{string.Concat(makers.Select(maker => maker.ModuleVersionId.ToString("N")[..16]))}"
        );
        try
        {
            Directory.CreateDirectory(_folder);
            DropOldBuilds(root, kind, buildsKept);
            DropLeftovers();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Finished {kind} will not be kept in {root}: {e.Message}");
        }
    }

    /// <summary>What was kept under this name, or null when there is nothing or it is damaged.</summary>
    public T? Read<T>(string name, Func<BinaryReader, T> unpack)
        where T : class
    {
        string path = Path.Combine(_folder, name);
        try
        {
            return File.Exists(path) ? Unpack(File.ReadAllBytes(path), unpack) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"{path} can't be used and is made anew: {e.Message}");
            return null;
        }
    }

    public void Write(string name, Action<BinaryWriter> pack)
    {
        string path = Path.Combine(_folder, name);
        string beside = $"{path}.{Guid.NewGuid():N}{PartEnding}";
        try
        {
            File.WriteAllBytes(beside, Pack(pack));
            File.Move(beside, path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} was not kept: {e.Message}");
            TryDelete(beside);
        }
    }

    /// <summary>A checksum, then the packed content.</summary>
    private static byte[] Pack(Action<BinaryWriter> pack)
    {
        var output = new MemoryStream();
        output.SetLength(ChecksumLength);
        output.Position = ChecksumLength;
        using (var packed = new BrotliStream(output, CompressionLevel.Fastest, leaveOpen: true))
        using (var writer = new BinaryWriter(packed, Encoding.UTF8))
            pack(writer);
        byte[] bytes = output.ToArray();
        Checksum(bytes).CopyTo(bytes, 0);
        return bytes;
    }

    private static T Unpack<T>(byte[] bytes, Func<BinaryReader, T> unpack)
    {
        if (bytes.Length < ChecksumLength || !Checksum(bytes).AsSpan().SequenceEqual(bytes.AsSpan(0, ChecksumLength)))
            throw new InvalidDataException("The checksum is wrong.");
        var input = new MemoryStream(bytes, ChecksumLength, bytes.Length - ChecksumLength);
        using var reader = new BinaryReader(new BrotliStream(input, CompressionMode.Decompress), Encoding.UTF8);
        return unpack(reader);
    }

    private static byte[] Checksum(byte[] bytes) =>
        SHA256.HashData(bytes.AsSpan(ChecksumLength)).AsSpan(0, ChecksumLength).ToArray();

    private static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A later start finds the leftover.
        }
    }

    private void DropOldBuilds(string root, string kind, int buildsKept)
    {
        Directory.SetLastWriteTimeUtc(_folder, TimeProvider.System.GetUtcNow().UtcDateTime);
        var old = new DirectoryInfo(root)
            .EnumerateDirectories(kind + "-*")
            .OrderByDescending(d => d.LastWriteTimeUtc)
            .Skip(buildsKept);
        foreach (DirectoryInfo build in old)
        {
            try
            {
                build.Delete(recursive: true);
            }
            catch (DirectoryNotFoundException)
            {
                // Another game that shares the folder was faster.
            }
        }
    }

    /// <summary>A game that was ended while it wrote leaves half a file. Young ones may still be in another game's hands.</summary>
    private void DropLeftovers()
    {
        DateTime latest = TimeProvider.System.GetUtcNow().UtcDateTime - s_longestWrite;
        foreach (string part in Directory.EnumerateFiles(_folder, "*" + PartEnding))
            if (File.GetLastWriteTimeUtc(part) < latest)
                TryDelete(part);
    }
}
