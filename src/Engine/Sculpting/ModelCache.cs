using System.Globalization;
using Engine.Diagnostics;

namespace Engine.Sculpting;

/// <summary>
/// Keeps baked models on disk, a file each, named after its recipe, in a folder for each build of the engine that bakes them.
/// So a model is made anew when it has changed, and a new build of the game finds the others again.
/// Files appear whole or not at all, so several games may share the folder. Nothing here is worth failing for.
/// </summary>
public sealed class ModelCache
{
    private const string Prefix = "models-";
    private const int BuildsKept = 3;
    private readonly string _folder;

    /// <param name="root">Where the caches of all builds stand.</param>
    public ModelCache(string root)
    {
        _folder = Path.Combine(root, Prefix + typeof(ModelCache).Module.ModuleVersionId.ToString("N"));
        try
        {
            Directory.CreateDirectory(_folder);
            DropOldBuilds(root);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Models will not be kept in {root}: {e.Message}");
        }
    }

    public ModelMesh? Read(ModelKey key, string recipe)
    {
        string path = PathOf(key, recipe);
        try
        {
            return File.Exists(path) ? ModelFile.Unpack(key.Name, File.ReadAllBytes(path)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The kept model {path} can't be used and is made anew: {e.Message}");
            return null;
        }
    }

    public void Write(ModelKey key, string recipe, ModelMesh mesh)
    {
        string path = PathOf(key, recipe);
        string beside = $"{path}.{Guid.NewGuid():N}.part";
        try
        {
            File.WriteAllBytes(beside, ModelFile.Pack(mesh));
            File.Move(beside, path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The model {path} was not kept: {e.Message}");
            TryDelete(beside);
        }
    }

    private string PathOf(ModelKey key, string recipe) =>
        Path.Combine(_folder, string.Create(CultureInfo.InvariantCulture, $"{key.Name}-{key.Level}-{key.Detail}-{recipe}.model"));

    private static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A leftover goes with its build's folder.
        }
    }

    private void DropOldBuilds(string root)
    {
        Directory.SetLastWriteTimeUtc(_folder, TimeProvider.System.GetUtcNow().UtcDateTime);
        var old = new DirectoryInfo(root)
            .EnumerateDirectories(Prefix + "*")
            .OrderByDescending(d => d.LastWriteTimeUtc)
            .Skip(BuildsKept);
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
}
