/*
 * Lays models out as flat pictures or as things on a table, to be compared by style, level,
 * outfit, hero and skin. The sheets are found by grouping the sculptures by name while the class
 * is set up; the other exhibits are fixed entries whose content is read when they are shown. Apart
 * from the table, each method puts sprites on a grid one unit or so apart and looks at them from
 * 100 units away, with an angle worked out so that the grid fills the image. Grid offsets, image
 * sizes and angles therefore have to change together.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Shell;

namespace Gallery.Exhibits;

/// <summary>The parts of each style as the icons players see, over their levels; the last two columns look from the battle's camera.</summary>
internal static class PartExhibits
{
    private const int Cell = 96;
    /// <summary>
    /// Has to stand above All: static fields are set in the order of the text, and All reads this
    /// length at once for the width of the sheets. Below it, the array would still be null there.
    /// </summary>
    private static readonly int[] s_levels = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];

    /// <summary>
    /// A style is the name up to its first hyphen, so a sculpture with a skeleton and several
    /// levels needs a hyphen; without one the range is invalid and setting up the class throws. A
    /// sheet is 12 cells, or 1152 pixels, wide and one cell high for each part.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        .. Sculptures
            .All.Where(sculpture => sculpture is { Levels: > 1, Skeleton: not null })
            .GroupBy(sculpture => sculpture.Name[..sculpture.Name.IndexOf('-')])
            .Select(style => new Exhibit($"parts/{style.Key}", room => ShowSheet(room, [.. style]))
            {
                Width = (s_levels.Length + 2) * Cell,
                Height = style.Count() * Cell,
            }),
        new("parts/statuettes", ShowStatuettes, 0.3f) { Width = 1200, Height = 900 },
        new("parts/worn", ShowWorn) { Width = 1500, Height = 1100 },
        new("parts/skins", ShowSkins) { Width = 1500, Height = 1240 },
        new("parts/cast", ShowCast) { Width = 1500, Height = 1240 },
    ];

    /// <summary>
    /// ShowWorn takes the body from the style of the first entry, so that entry must belong to a
    /// style with a body; the gun parts come later in their rows. Its offset of 2.5 centres exactly
    /// six outfits.
    /// </summary>
    private static readonly string[][] s_outfits =
    [
        ["monster-cyclops-head", "monster-fist-hands", "monster-spider-legs", "monster-back"],
        ["robot-speaker-head", "robot-hands", "robot-legs", "robot-back"],
        ["robot-laser-head", "robot-hands", "robot-jetpack-legs", "robot-back"],
        ["skull-head", "skull-scythe-hands", "skull-tail-legs", "skull-fan-back"],
        ["monster-head", "gun-pistol-hands", "monster-legs", "monster-back"],
        ["robot-head", "gun-pistol-hands", "monster-legs", "gun-smg-hat", "gun-shotgun-knees", "gun-rail-shoulders"],
    ];

    /// <summary>Parts as things on a table, seen as the merge board is.</summary>
    private static void ShowStatuettes(Room room)
    {
        Models.ServeTo(room.Loop);
        room.AddFloor(8);
        room.Look(new Vector3(0, 9, 7), new Vector3(0, 0, 0.2f), 30);
        // Parts that share a model are shown once, under the first one read. The limit of 24 fills
        // the grid of six by four below.
        PartContent[] parts =
        [
            .. GameContent
                .Of(room.Loop)
                .Keys(PartsContent.Folder)
                .Select(GameContent.Of(room.Loop).Read<PartContent>)
                .Where(part => part.Part.ToSlotType() <= PlayerItemType.Hands_Meta)
                .DistinctBy(part => part.Model)
                .Take(24),
        ];
        Models.Get(parts.Select(part => new ModelKey(part.Model, 2)));
        for (int i = 0; i < parts.Length; i++)
        {
            SceneObject thing = room.Scene.Create(parts[i].Name);
            // Whole division gives the row. Part 13 is in column 1 of row 2, so x is -1.5 * 1.2 =
            // -1.8 and z is 0.5 * 1.2 = 0.6.
            thing.Transform.Position = new Vector3(i % 6 - 2.5f, 0, i / 6 - 1.5f) * 1.2f;
            thing.Add<Statuette>().Model = new ModelKey(parts[i].Model, 2);
        }
    }

    /// <summary>Whole outfits from the front, grown ones in the second row, and from the battle's camera in the third.</summary>
    private static void ShowWorn(Room room)
    {
        // The angle, in degrees, that takes in 2.2 units above and below the centre from 100 away.
        // So 4.4 units fill 1100 pixels, 250 to the unit, and 1500 pixels hold six outfits side by
        // side.
        room.Look(new Vector3(0, 0, 100), Vector3.Zero, 2 * MathF.Atan(2.2f / 100) * 180 / MathF.PI);
        for (int row = 0; row < 3; row++)
        for (int i = 0; i < s_outfits.Length; i++)
        {
            // Row 1 shows the parts at level 3, the others at level 0. The body key is given no
            // level in any row.
            int level = row == 1 ? 3 : 0;
            string body = s_outfits[i][0].Split('-')[0] + "-body";
            ModelMesh[] meshes = Models.Get([new ModelKey(body), .. s_outfits[i].Select(part => new ModelKey(part, level))]);
            Sprite figure = room.Scene.Create("Figure").Add<Sprite>();
            figure.Transform.Position = new Vector3((i - 2.5f) * 1f, (1 - row) * 1.45f, 0);
            // The last two numbers set the view: 0 and 8 from the front, 15 and 45 for the
            // battle's camera. ShowCast uses the same pairs.
            figure.Picture = new ModelSurface(512, 512, meshes, null, row == 2 ? 15 : 0, row == 2 ? 45 : 8);
            figure.Size = new Vector2(1.0f);
        }
    }

    private static void ShowSheet(Room room, Sculpture[] parts)
    {
        int columns = s_levels.Length + 2;
        // Half the number of rows over the distance of 100, so the view is as many units high as
        // there are parts and each icon cell comes out one unit, or 96 pixels, square.
        room.Look(new Vector3(0, 0, 100), Vector3.Zero, 2 * MathF.Atan(parts.Length / 200f) * 180 / MathF.PI);
        // The result is not used; the loop below asks for the same names and levels one at a time.
        Models.Get(parts.SelectMany(part => s_levels.Select(level => new ModelKey(part.Name, level))));
        for (int row = 0; row < parts.Length; row++)
        for (int column = 0; column < columns; column++)
        {
            bool isFromAbove = column >= s_levels.Length;
            // The ten plain columns show levels 0 to 9. The two from above follow as (10 - 10) * 3
            // = 0 and (11 - 10) * 3 = 3.
            int level = isFromAbove ? (column - s_levels.Length) * 3 : s_levels[column];
            ModelMesh mesh = Models.Get(parts[row].Name, level);
            bool isPair = parts[row].Name.EndsWith("-hands", StringComparison.Ordinal);
            Sprite icon = room.Scene.Create("Icon").Add<Sprite>();
            icon.Transform.Position = new Vector3(column - (columns - 1) / 2f, (parts.Length - 1) / 2f - row, 0);
            // Hands are modelled as a pair, so the view from above takes the left half alone; the
            // plain icons leave the whole mesh to PartPictures.
            icon.Picture = isFromAbove
                ? new ModelSurface(256, 256, [isPair ? MeshHalf.Left(mesh) : mesh], null, 0, 45)
                : PartPictures.Of(mesh);
            icon.Size = new Vector2(0.94f);
        }
    }

    /// <summary>The ten heroes as they are born, from the front and as the battle shows them.</summary>
    private static void ShowCast(Room room)
    {
        room.Look(new Vector3(0, 0, 100), Vector3.Zero, 2 * MathF.Atan(2.07f / 100) * 180 / MathF.PI);
        IReadOnlyList<HeroContent> heroes = HeroContent.ReadAll(GameContent.Of(room.Loop));
        for (int i = 0; i < heroes.Count; i++)
        for (int view = 0; view < 2; view++)
        {
            ModelMesh[] meshes = Models.Get(heroes[i].Limbs.Select(part => new ModelKey(part)));
            Sprite figure = room.Scene.Create("Figure").Add<Sprite>();
            // Five heroes to a row, and each row of heroes takes two lines, front above battle.
            // Hero 7 stands at x 0 with y -0.5 and -1.5. Ten heroes fill the four lines in view;
            // an eleventh would fall at -2.5, below the edge at -2.07.
            figure.Transform.Position = new Vector3(i % 5 - 2, 1.5f - i / 5 * 2 - view, 0);
            figure.Picture = new ModelSurface(512, 512, meshes, null, view * 15, view == 0 ? 8 : 45);
            figure.Size = new Vector2(1.0f);
        }
    }

    /// <summary>Costumes on a hero, and the gear on the first three.</summary>
    private static void ShowSkins(Room room)
    {
        room.Look(new Vector3(0, 0, 100), Vector3.Zero, 2 * MathF.Atan(2.07f / 100) * 180 / MathF.PI);
        string[] skins =
        [
            .. Sculptures.All.Select(part => part.Name).Where(name => name.StartsWith("skin-", StringComparison.Ordinal)),
        ];
        string[] gear = ["gear-plate-chest", "gear-teeth-neck", "gear-bangle-wrists"];
        for (int i = 0; i < skins.Length; i++)
        {
            // The skin takes the place of the body, so no body key is added beside it.
            var worn = new List<ModelKey> { new(skins[i]), new("monster-head"), new("monster-hands"), new("monster-legs") };
            // The gear is shown at levels 0, 3 and 6, one piece to each of the first three skins.
            if (i < gear.Length)
                worn.Add(new ModelKey(gear[i], i * 3));
            Sprite figure = room.Scene.Create("Figure").Add<Sprite>();
            figure.Transform.Position = new Vector3(i % 5 - 2, 1.5f - i / 5, 0);
            figure.Picture = new ModelSurface(512, 512, Models.Get(worn), null, 15, 8);
            figure.Size = new Vector2(1.0f);
        }
    }
}
