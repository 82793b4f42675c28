using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Gallery;

/// <summary>The game's models, baked once and kept in the machine's temporary folder.</summary>
internal static class Models
{
    private static readonly ModelLibrary s_library = new(
        Sculptures.All,
        new ModelCache(Path.Combine(Path.GetTempPath(), "gloomhold-gallery"))
    );

    public static ModelMesh Get(string name, int level = 0, float detail = 1) => s_library.Get(new ModelKey(name, level, detail));

    /// <summary>For what asks the game for its models by itself.</summary>
    public static void ServeTo(GameLoop loop) => loop.Install(s_library).DeliverIn(loop);

    /// <summary>Bakes many at once, on all cores.</summary>
    public static ModelMesh[] Get(IEnumerable<ModelKey> keys)
    {
        ModelKey[] wanted = [.. keys];
        s_library.Finish(wanted);
        return Array.ConvertAll(wanted, s_library.Get);
    }

    /// <summary>All parts of one hero: "monster", "robot", "skull" or "sweet".</summary>
    public static ModelMesh[] Hero(string style, int level = 1) => Hero(style, style, style, style, level);

    public static ModelMesh[] Hero(string body, string hands, string legs, string back, int level = 1) =>
        Get([
            new ModelKey($"{body}-body"),
            new ModelKey($"{body}-head", level),
            new ModelKey($"{hands}-hands", level),
            new ModelKey($"{legs}-legs", level),
            new ModelKey($"{back}-back", level),
        ]);
}
