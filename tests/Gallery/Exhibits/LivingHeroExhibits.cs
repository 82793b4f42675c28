/*
 * Stages the assembled hero in four scenes: falling and rising inside a battle, tracking in a
 * circle, walking by a joystick, and being presented in the unlock window. The first three build
 * the hero through the builder service and differ in what drives it: a timed routine, a component
 * run every frame, or the game's movement controller. The last needs no built hero, only the
 * player services and the window's data.
 */
using System.Collections;
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Battle.Players;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Shell.WorldWindows;

namespace Gallery.Exhibits;

/// <summary>The hero as the game builds it: how it comes, falls and gets up again, and how a new one shows itself.</summary>
internal static class LivingHeroExhibits
{
    public static readonly Exhibit[] All =
    [
        new("hero/life", ShowLife, 0.3f, 1.4f, 2.2f, 3.2f, 4.1f, 5.5f) { Width = 800, Height = 700 },
        new("hero/tracks", ShowTracks, 0.5f, 2.5f, 3.5f, 4.5f) { Width = 800, Height = 700 },
        new("hero/walk", ShowWalk, 0.6f, 1.2f) { Width = 800, Height = 700 },
        new("windows/new-hero", ShowNewHero, 1.2f) { Width = 540, Height = 960 },
    ];

    /// <summary>
    /// The battle's own container supplies both builder and spawn system, so the hero belongs to
    /// that battle. It must be set up as a player entity before the routine starts to make it fall
    /// and rise.
    /// </summary>
    private static void ShowLife(Room room)
    {
        Container battle = BattleExhibits.OpenBattle(room, Gamemode.Floors);
        room.AddFloor(60);
        room.Look(new Vector3(0, 34, 56), new Vector3(0, 3, 0), 34);
        PlayerHero hero = battle
            .Resolve<HeroBuilderService>()
            .CreateHero(HeroesType.Lago)
            .Equip(PartType.Head_Wazowski, 4)
            .Equip(PartType.Hands_Hander, 3)
            .Equip(PartType.Legs_Spider, 2)
            .Equip(PartType.Back_Tentacle, 4)
            .Value;
        battle.Create<PlayerSpawnSystem>().SetupPlayerEntity(hero, isPlayerControlled: true);
        hero.StartRoutine(Live(hero));
    }

    /// <summary>One walks it about by the stick, without any battle.</summary>
    private static void ShowWalk(Room room)
    {
        Models.ServeTo(room.Loop);
        room.AddFloor(60);
        room.Look(new Vector3(0, 34, 56), new Vector3(0, 3, 0), 34);
        PlayerHero hero = new HeroBuilderService(room.Scene)
            .CreateHero(HeroesType.Lago)
            .Equip(PartType.Head_Wazowski, 4)
            .Equip(PartType.Legs_Spider, 2)
            .Value;
        // The limbs are known only once the hero is equipped, so their models are asked for here
        // and not earlier.
        Models.Get([.. hero.Model!.CharacterSkinComponent.Limbs]);
        // The joystick runs on the room's own loop, as the movement does.
        hero.Object.Add<MovementController>(walk => walk.Init(20, new Joystick(room.Loop), hero));
    }

    /// <summary>It aims at one place all the time while it drives round in a circle.</summary>
    private static void ShowTracks(Room room)
    {
        Models.ServeTo(room.Loop);
        room.AddFloor(60);
        room.Look(new Vector3(0, 22, 36), new Vector3(0, 3, 0), 34);
        PlayerHero hero = new HeroBuilderService(room.Scene)
            .CreateHero(HeroesType.Lago)
            .Equip(PartType.Legs_Tank, 2)
            .Equip(PartType.Hands_Minigun, 2)
            .Value;
        // Baked beforehand, or the first picture would lack them.
        Models.Get([.. hero.Model!.CharacterSkinComponent.Limbs, new ModelKey("robot-legs", 2, 0.5f)]);
        hero.Object.Add<Driver>();
    }

    /// <summary>
    /// Moves the hero by setting its place directly, with no stick or movement controller involved.
    /// </summary>
    private sealed class Driver : Component
    {
        private float _angle;

        protected override void EveryFrame()
        {
            // Looked up on the same object, so this component works only where a PlayerHero is
            // already attached.
            PlayerHero hero = Object.Require<PlayerHero>();
            // The angle grows by one radian a second, so a round of radius 6 takes about 6.3
            // seconds. The tuple below reads the old position before it writes the new one; at a
            // quarter turn, for example, the new place is (6, 0, 0).
            _angle += Clock.Delta;
            (float sine, float cosine) = MathF.SinCos(_angle);
            (Vector3 before, Transform.Position) = (Transform.Position, new Vector3(sine, 0, cosine) * 6);
            // The step just made gives the heading, so this has to follow the move.
            Transform.Rotation = Facing.Towards(Transform.Position - before);
            hero.OnStartMove();
            // Must come after the object has turned, as the model would otherwise turn along with
            // it. Resetting it every frame keeps the upper part looking one way while the object
            // follows the circle.
            hero.ModelTransform!.Rotation = Quaternion.Identity;
        }
    }

    /// <summary>
    /// The waits add up: the hero falls at 1.5 seconds and gets up at 4. Of the exhibit's times,
    /// 0.3 and 1.4 come before the fall, 2.2 and 3.2 while it is down, and 4.1 and 5.5 after it has
    /// risen. Change the waits and those times together.
    /// </summary>
    private static IEnumerator Live(PlayerHero hero)
    {
        yield return new WaitSeconds(1.5f);
        hero.OnLoseState();
        yield return new WaitSeconds(2.5f);
        hero.OnReborn();
    }

    private static void ShowNewHero(Room room)
    {
        Container services = PlayerServices.Open(room);
        room.AddFloor();
        HeroesService heroes = services.Resolve<HeroesService>();
        // The collection is read just below, so the service is initialised first.
        heroes.Initialize();
        // An unknown hero only skips the early baking of its limbs; the window is opened either
        // way.
        if (heroes.HeroesCollection.TryGetHeroData(HeroesType.GunHead, out HeroAsset? hero))
            Models.Get(hero.Limbs);
        services.Resolve<UIOverlay3DCtrl>().OpenWindow(Screens3D.UnlockHero, new HeroUnlockData(HeroesType.GunHead));
    }
}
