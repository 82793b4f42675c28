/*
 * Makes one exhibit for each weapon in the parts catalogue, named range/ and the part. The list is
 * built when the class is first used, before any room exists, so Catalogue loads the parts by
 * itself. Show later builds a ShootingRange in the room, arms its hero, bakes the models and
 * places five dummies, each of which AddMushroom gives a body.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Shell;
using Game.Start;

namespace Gallery.Exhibits;

/// <summary>The shooting range: each weapon at work on a few mushrooms.</summary>
internal static class SpellExhibits
{
    private const int Level = 4;

    /// <summary>
    /// Baked for each weapon's exhibit, whichever of them that weapon fires. A missile with a new
    /// model needs its name here to be in the first pictures.
    /// </summary>
    private static readonly string[] s_missiles =
    [
        "bone",
        "scythe",
        "rocket",
        "bonbon",
        "mud-blob",
        "bone-tail",
        "flying-skull",
        "flying-fist",
        "flying-candy-fist",
    ];

    public static readonly Exhibit[] All =
    [
        .. ShootingRange
            .Weapons(Catalogue())
            .Select(part => new Exhibit($"range/{part}", room => Show(room, part), 2.1f, 3.3f) { Width = 800, Height = 640 }),
    ];

    private static BodyItemsData Catalogue()
    {
        BodyItemsData parts = PartsContent.Load(ContentFiles.Open());
        parts.Initialize();
        return parts;
    }

    private static void Show(Room room, PartType part)
    {
        Models.ServeTo(room.Loop);
        room.AddFloor(60);
        room.Look(new Vector3(0, 44, 36), new Vector3(0, 0, 4), 30);
        HeroContent hero = HeroContent.ReadAll(GameContent.Of(room.Loop))[0];
        var range = new ShootingRange(room.Loop, room.Scene, [.. hero.Limbs.Select(limb => new ModelKey(limb))]);
        // Comes before the baking, which reads the limbs of the hero as it is now dressed.
        range.Hero.SetBodyPart(part, Level);
        // Baked beforehand, or the first pictures would lack them.
        Models.Get([
            new ModelKey("mushroom", 0, 0.3f),
            .. range.Hero.Model!.CharacterSkinComponent.Limbs,
            .. s_missiles.Select(missile => new ModelKey(missile)),
        ]);
        range.PlaceDummies(5, dummy => AddMushroom(range, dummy));
    }

    private static IEntityView AddMushroom(ShootingRange range, int dummy)
    {
        // The dummy is already an entity with a place, and its view is put there. Negating the
        // place turns it to the origin: from (3, 0, 4) it looks along (-3, 0, -4).
        EntityView template = range.Battle.Resolve<EntityTemplates>().Get("creatures/mushroom");
        Vector3 place = range.World.Pool<Game.Battle.Places.TRS>().Get(dummy).pos;
        return template.CreateFromPrefab(
            range.Battle.Resolve<Engine.Scenes.ObjectPools>(),
            place,
            Facing.Towards(-place),
            Vector3.One
        );
    }
}
