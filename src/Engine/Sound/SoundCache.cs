using System.Reflection;
using System.Runtime.InteropServices;
using Engine.Storage;

namespace Engine.Sound;

/// <summary>
/// Keeps finished sounds on disk. What a sound is made of can't be told without making it, so every build makes its own,
/// and only those of the last one stay: the music is large.
/// </summary>
/// <param name="root">Where the caches of all builds stand.</param>
/// <param name="recipes">The code that says how the sounds are made.</param>
public sealed class SoundCache(string root, Module recipes)
{
    private readonly BuildCache _files = new(root, "sounds", buildsKept: 1, typeof(SoundCache).Module, recipes);

    /// <summary>The sounds kept under this name; made and kept if there are none.</summary>
    public SoundClip[] Get(string name, Func<SoundClip[]> make)
    {
        string file = name + ".sound";
        if (_files.Read(file, Read) is { } kept)
            return kept;
        SoundClip[] clips = make();
        _files.Write(file, writer => Write(writer, clips));
        return clips;
    }

    private static void Write(BinaryWriter writer, SoundClip[] clips)
    {
        writer.Write(clips.Length);
        foreach (SoundClip clip in clips)
        {
            writer.Write(clip.Loops);
            writer.Write(clip.Frames);
            writer.WriteColumns(MemoryMarshal.AsBytes(clip.Samples), clip.Frames);
        }
    }

    private static SoundClip[] Read(BinaryReader reader)
    {
        var clips = new SoundClip[reader.ReadInt32()];
        for (int i = 0; i < clips.Length; i++)
        {
            bool loops = reader.ReadBoolean();
            int frames = reader.ReadInt32();
            var samples = new short[2 * frames];
            reader.ReadColumns(MemoryMarshal.AsBytes(samples.AsSpan()), frames);
            clips[i] = new SoundClip(samples, loops);
        }
        return clips;
    }
}
