using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Players;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Kinds;
using Xunit;

namespace Game.Tests.Battle;

public class TargetingTests
{
    /// <summary>Where the current target and a newcomer stand, and who is aimed at then.</summary>
    [Theory]
    [InlineData(Gamemode.Floors, 3, 3.5f, true)]
    [InlineData(Gamemode.Floors, 3, 6, false)]
    [InlineData(Gamemode.Floors, 7, 5, true)]
    [InlineData(Gamemode.Survivor, 7, 5, true)]
    public void A_hero_changes_its_target_for_a_better_one(Gamemode mode, float current, float newcomer, bool changes)
    {
        var field = new TestField(mode);
        Detect(field);
        int first = AddBody(field, new Vector3(20, 0, 0), PhysicsLayer.Enemy);
        field.Battle.Step(2);
        Assert.Equal(field.Battle.World.Pack(first), field.HeroObject.PlayerSharedData.nearestEnemy);
        Assert.True(field.HeroObject.IsAttacking);

        field.PlaceOf(first) = new Vector3(current, 0, 0);
        int second = AddBody(field, new Vector3(0, 0, newcomer), PhysicsLayer.Enemy);
        field.Battle.Step(2);
        // Nearer than the current one it would be the candidate; farther away it never is.
        int expected = changes && newcomer < current ? second : first;
        Assert.Equal(field.Battle.World.Pack(expected), field.HeroObject.PlayerSharedData.nearestEnemy);
    }

    [Fact]
    public void It_stops_when_nobody_is_left_in_reach_and_height()
    {
        var field = new TestField();
        Detect(field);
        int enemy = AddBody(field, new Vector3(10, 0, 0), PhysicsLayer.Enemy);
        AddBody(field, new Vector3(5, 9, 0), PhysicsLayer.Enemy);
        field.Battle.Step(2);
        Assert.Equal(field.Battle.World.Pack(enemy), field.HeroObject.PlayerSharedData.nearestEnemy);

        field.PlaceOf(enemy) = new Vector3(80, 0, 0);
        field.Battle.Pool<DestroyRequest>().Add(enemy + 1);
        field.Battle.Step(3);
        Assert.Null(field.HeroObject.PlayerSharedData.nearestEnemy);
        Assert.False(field.HeroObject.IsAttacking);
        Assert.Null(field.HeroObject.LookToTarget.Target);
    }

    [Fact]
    public void One_who_holds_fire_on_the_move_shoots_again_when_it_stands()
    {
        var field = new TestField();
        Detect(field, noFireAtMove: true);
        AddBody(field, new Vector3(10, 0, 0), PhysicsLayer.Enemy);
        field.Press("W");
        field.Battle.Step(2);
        Assert.False(field.HeroObject.IsAttacking);
        field.Press("W", isDown: false);
        field.Battle.Step();
        Assert.True(field.HeroObject.IsAttacking);
    }

    [Fact]
    public void Boxes_are_aimed_at_as_long_as_no_enemy_is_near_and_they_can_break()
    {
        var field = new TestField();
        Detect(field);
        int safe = AddBody(field, new Vector3(6, 0, 0), PhysicsLayer.BoxWithBonus);
        field.Battle.Pool<ImmortalTag>().Add(safe);
        int box = AddBody(field, new Vector3(10, 0, 0), PhysicsLayer.BoxWithBonus);
        field.Battle.Step(2);
        Assert.Equal(field.Battle.World.Pack(box), field.HeroObject.PlayerSharedData.nearestEnemy);
        int enemy = AddBody(field, new Vector3(0, 0, 12), PhysicsLayer.Enemy);
        field.Battle.Step(2);
        Assert.Equal(field.Battle.World.Pack(enemy), field.HeroObject.PlayerSharedData.nearestEnemy);
    }

    private static void Detect(TestField field, bool noFireAtMove = false) =>
        field.Battle.Pool<PlayerDetectTargets>().Add(field.Hero) = new PlayerDetectTargets
        {
            detectRadius = 30,
            maxTargetDiffByY = 5,
            noFireAtMove = noFireAtMove,
        };

    private static int AddBody(TestField field, Vector3 at, PhysicsLayer layer)
    {
        int body = field.AddUnit(at, new StatsBase { hp = 5, bodyRadius = 1 });
        var view = field.Battle.Scene.Create("Body").Add<EntityView>();
        field.Battle.Pool<Ref<IEntityView>>().Add(body).value = view;
        field.Battle.Pool<Ref<Transform>>().Add(body).value = view.Transform;
        field.Battle.Pool<CreateRaycastColliderRequest>().Add(body) = new() { layer = layer, halfSize = Vector2.One };
        return body;
    }
}
