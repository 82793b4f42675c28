/*
 * Prints a table with one line for each weapon: its name, its part, and for each level the
 * measured result and its share of the goal. A single ShootingRange serves them all, with dummies
 * placed anew for each weapon but not for each level. The content is installed first, since the
 * heroes and parts are read from it.
 */
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Shell;
using Game.Start;

namespace Gallery;

internal static class RangeReport
{
    /// <summary>Prints what every weapon makes at its first levels.</summary>
    public static void Print(int levels)
    {
        var loop = new GameLoop();
        loop.Install(ContentFiles.Open());
        // With a real body, whose hands are where hands are.
        ModelKey[] body = [.. HeroContent.ReadAll(GameContent.Of(loop))[0].Limbs.Select(limb => new ModelKey(limb))];
        Models.Get(body);
        Models.ServeTo(loop);
        var range = new ShootingRange(loop, loop.Lasting, body);
        BodyItemsData parts = PartsContent.Of(loop);
        foreach (PartType part in ShootingRange.Weapons(parts))
        {
            range.PlaceDummies(ShootingRange.DummiesFor(part, parts));
            parts.TryGetItemTypeData(part, out PlayerItemData? about);
            Console.Write($"{about!.itemName, -20} {part, -24}");
            for (int level = 0; level < Math.Min(levels, about.itemsData.data.Count); level++)
            {
                float made = range.Measure(part, level, 12);
                // The share is the result divided by the goal: 50.0 made with a goal of 40 prints
                // as 125%.
                Console.Write($" {made, 7:0.0} ({made / ShootingRange.Goal(part, level, parts), 4:0%})");
            }
            Console.WriteLine();
        }
    }
}
