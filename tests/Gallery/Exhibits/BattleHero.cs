/*
 * Builds the steered hero in two halves, a scene object with figure, view and PlayerHero, and an
 * entity in the battle's world, and ties them together. The scene half comes first because the
 * calls that fill the entity take the view and the hero as arguments. Stats go in before the
 * physics agent and the health bar are made, and the hero becomes the active one last. The entity
 * is returned to the caller.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Display;
using Game.Battle.Effects;
using Game.Battle.Movement;
using Game.Battle.Navigation;
using Game.Battle.Players;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Hero;

namespace Gallery.Exhibits;

/// <summary>Somebody to steer through a battle.</summary>
internal static class BattleHero
{
    private const float Size = 4;

    public static int Add(Room room, Container battle, Vector3 at)
    {
        var world = battle.Resolve<World>();
        SceneObject body = room.Scene.Create("Hero");
        SceneObject model = body.AddChild("model");
        // Scales the child alone; the body that carries the view is placed below with a scale of
        // one.
        model.Transform.LocalScale = new Vector3(Size);
        var figure = model.Add<HeroFigure>(hero =>
            hero.Parts = [
                new ModelKey("monster-body"),
                new ModelKey("monster-head", 2),
                new ModelKey("robot-hands", 2),
                new ModelKey("sweet-legs", 2),
                new ModelKey("skull-back", 2),
            ]
        );
        var view = body.Add<EntityView>();
        (view.Animator, view.ACBinder) = (figure.Animator, CreatureClips.Binder);
        var hero = body.Add<PlayerHero>();
        view.LESAggregator = hero.LESAggregator;

        int entity = world.Create();
        hero.PlayerSharedData.Enter(world, world.Pack(entity));
        battle.Resolve<WorldObjectAspect>().ApplyToInstance(entity, view, at, Quaternion.Identity, Vector3.One);
        var stats = new StatsBase
        {
            hp = 100,
            moveSpeed = 24,
            bodyRadius = 2.4f,
        };
        battle.Resolve<StatsAspect>().ApplyTo(entity, ref stats);
        battle.Resolve<UnitPhysicsAspect>().CreateAgentForPlayer(entity);
        HeroOnScreen.Add(hero, isPlayerControlled: true);
        // Reads the stats after they went through ApplyTo by reference, so the bar gets whatever
        // health that call left in them. HealthBar must be set by now.
        HealthUtils.NewHpBarEntity(world, hero.HealthBar!, entity, stats.hp, isPlayer: true);
        world.Pool<PlayerMarker>().Add(entity).playerHero = hero;
        world.Pool<JoystickInput>().Add(entity);
        world.Pool<ShowOutOfCameraUnit>().Add(entity);
        world.Pool<PlayerDetectTargets>().Add(entity) = new() { detectRadius = 30, maxTargetDiffByY = 5 };
        // The reference speed equals the moveSpeed in the stats above.
        world.Pool<MoveAnim>().Add(entity) = new()
        {
            move = new() { id = new("run") },
            speed = new() { id = new("moveSpeed") },
            referenceSpeed = 24,
        };
        HeroBuilderService heroes = battle.Resolve<HeroBuilderService>();
        heroes.ForceSetActiveHero(new HeroBuilder(heroes, hero));
        return entity;
    }
}
