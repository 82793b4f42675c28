/*
 * Adds the queries frame, screen, count and where to a Handbook, each reading the running game
 * only when it is asked. Both count and where get their things from Named.
 */
using System.Globalization;
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Driving;

/// <summary>What one can ask of any game.</summary>
public static class GeneralQueries
{
    public static void AddTo(Handbook handbook, GameLoop loop)
    {
        var screen = new ScreenReader(Stage.Of(loop));
        handbook.AddQuery("frame", "frames since the start", _ => loop.Clock.Frame.ToString(CultureInfo.InvariantCulture));
        handbook.AddQuery("screen", "every text in sight", _ => string.Join(" | ", screen.Texts()));
        handbook.AddQuery("count", "NAME: how many things of the open scenes are called so", name => Count(Named(loop, name)));
        handbook.AddQuery(
            "where",
            "NAME: x and z of the thing called so, or the middle of all of them",
            name => Middle(Named(loop, name))
        );
    }

    /// <summary>
    /// Looks at the Roots of each open scene and no deeper. The name must match exactly, case
    /// included, and inactive things are left out.
    /// </summary>
    private static List<SceneObject> Named(GameLoop loop, string name) =>
        [.. loop.Scenes.Open.SelectMany(scene => scene.Roots).Where(thing => thing.Name == name && thing.ActiveInHierarchy)];

    private static string Count(List<SceneObject> things) => things.Count.ToString(CultureInfo.InvariantCulture);

    private static string Middle(List<SceneObject> things)
    {
        Vector3 sum = Vector3.Zero;
        foreach (SceneObject thing in things)
            sum += thing.Transform.Position;
        // Things at x 1 and x 2, both at z 0, give "1.5 0". The empty list is caught first, since
        // dividing by its count would give NaN.
        return things.Count == 0
            ? "nowhere"
            : string.Create(CultureInfo.InvariantCulture, $"{sum.X / things.Count:0.####} {sum.Z / things.Count:0.####}");
    }
}
