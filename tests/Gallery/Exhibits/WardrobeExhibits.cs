/*
 * Offers the clickable wardrobe and, for each act in s_acts, a sheet with all heroes. ShowAll
 * dresses one figure for each hero, freezes it at a moment of the act and sets the resulting
 * picture into a grid, so the room's camera looks at flat sprites and not at the models.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Shell;

namespace Gallery.Exhibits;

/// <summary>Any hero in any parts, doing what heroes do; and every hero in its favourite style at once.</summary>
internal static class WardrobeExhibits
{
    /// <summary>
    /// Must stay above All, whose initialiser reads it; static fields are filled in the order they
    /// are written.
    /// </summary>
    private static readonly (string Name, float Time)[] s_acts = [("idle", 1), ("run", 1.2f), ("attack", 0.25f), ("death", 0.6f)];

    public static readonly Exhibit[] All =
    [
        new("wardrobe", room => new Wardrobe(room), 0.6f) { Width = 1080, Height = 1600 },
        .. s_acts.Select(act => new Exhibit($"wardrobe/{act.Name}", room => ShowAll(room, act.Name, act.Time))
        {
            Width = 1600,
            Height = 640,
        }),
    ];

    private static void ShowAll(Room room, string act, float time)
    {
        Models.ServeTo(room.Loop);
        // From 100 away this angle spans 2 units, which is two rows of pictures of size 1. The
        // width of 1600 to 640 then gives 5 units, one for each column.
        room.Look(new Vector3(0, 0, 100), Vector3.Zero, 2 * MathF.Atan(1 / 100f) * 180 / MathF.PI);
        IReadOnlyList<HeroContent> heroes = HeroContent.ReadAll(GameContent.Of(room.Loop));
        ItemComplectsDataAsset styles = StylesContent.Of(room.Loop);
        for (int i = 0; i < heroes.Count; i++)
        {
            styles.TryGetComplect(heroes[i].Styles[0], out ItemComplect style);
            var figure = new DressedFigure(room);
            // The hero's index serves as level, so the sheet shows different levels as well; at
            // most four parts of the style are worn.
            figure.Dress(heroes[i], style.parts.Take(4).Select(part => new BodyItemData { type = part.type, level = i }));
            Sprite picture = room.Scene.Create("Picture").Add<Sprite>();
            // Five to a row by whole division: hero 7 lands at x 0 and y -0.5. An eleventh hero
            // would fall below the view.
            picture.Transform.Position = new Vector3(i % 5 - 2, 0.5f - i / 5, 0);
            picture.Picture = figure.Freeze(act, time);
            picture.Size = Vector2.One;
        }
    }
}
