using System.Globalization;
using Engine.Storage;

namespace Engine.Sculpting;

/// <summary>
/// Keeps baked models on disk, a file each, named after its recipe, for each build of the engine that bakes them.
/// So a model is made anew when it has changed, and a new build of the game finds the others again.
/// </summary>
/// <param name="root">Where the caches of all builds stand.</param>
public sealed class ModelCache(string root)
{
    private readonly BuildCache _files = new(root, "models", buildsKept: 3, typeof(ModelCache).Module);

    public ModelMesh? Read(ModelKey key, string recipe) =>
        _files.Read(NameOf(key, recipe), reader => ModelFile.Read(reader, key.Name));

    public void Write(ModelKey key, string recipe, ModelMesh mesh) =>
        _files.Write(NameOf(key, recipe), writer => ModelFile.Write(writer, mesh));

    private static string NameOf(ModelKey key, string recipe) =>
        string.Create(CultureInfo.InvariantCulture, $"{key.Name}-{key.Level}-{key.Detail}-{recipe}.model");
}
