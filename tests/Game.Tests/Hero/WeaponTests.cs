/*
 * Puts weapons on a hero in a ShootingRange and checks what they do to dummies, to the scene and
 * to the hero's animator. The first three tests go through all that ShootingRange.Weapons lists,
 * so a weapon added there is covered without a change here; the last two pick particular pairs.
 * xUnit makes a new instance for each test, so loop, range and parts are fresh each time, but
 * within a test the weapons share one range and have to be taken off again.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Gallery;
using Game.Battle.Running;
using Game.Battle.Shots;
using Game.Battle.Stats;
using Game.Hero.Catalogue;
using Game.Kinds;

namespace Game.Tests.Hero;

/// <summary>What holds for every weapon there is, as the content files make it.</summary>
public class WeaponTests
{
    private readonly GameLoop _loop = LoopWithContent.Create();
    private readonly ShootingRange _range;
    private readonly BodyItemsData _parts;

    public WeaponTests()
    {
        _range = new ShootingRange(_loop, _loop.Lasting, []);
        _parts = PartsContent.Of(_loop);
    }

    [Fact]
    public void A_weapon_makes_what_its_level_promises()
    {
        // Misses are collected instead of asserted one by one, so a single run names all weapons
        // that are out of bounds.
        var wrong = new List<string>();
        foreach (PartType part in ShootingRange.Weapons(_parts))
        {
            _range.PlaceDummies(ShootingRange.DummiesFor(part, _parts));
            // The ratio of measured to promised output may be off by a quarter either way: 120
            // made for a goal of 100 passes, 130 is listed as 130%.
            float made = _range.Measure(part, 0, 7) / ShootingRange.Goal(part, 0, _parts);
            if (made is < 0.75f or > 1.25f)
                wrong.Add($"{part}: {made:0%}");
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void Every_weapon_stands_still_with_the_battle()
    {
        var time = _range.Battle.Resolve<TimeService>();
        _range.PlaceDummies(3);
        foreach (PartType part in ShootingRange.Weapons(_parts))
        {
            _range.Hero.SetBodyPart(part, 0);
            _range.Run(1.7f);
            time.timeScale = 0;
            // The snapshot is taken a moment after time has stopped, so what still settles in
            // these first frames is not counted as movement.
            _range.Run(0.04f);
            string before = Describe();
            _range.Run(0.6f);
            Assert.Equal(before, Describe());
            // Time has to run again before the next weapon, or its 1.7 seconds would pass with
            // nothing happening and the comparison would prove nothing.
            time.timeScale = 1;
            _range.Hero.SwitchDefault(part);
        }
    }

    [Fact]
    public void A_weapon_that_is_taken_off_leaves_nothing_behind()
    {
        _range.PlaceDummies(3);
        _range.Run(1);
        // Taken once, before the first weapon, and compared after each one, so leftovers cannot
        // slip into the baseline.
        string before = ListAlive();
        foreach (PartType part in ShootingRange.Weapons(_parts))
        {
            _range.Hero.SetBodyPart(part, 0);
            _range.Run(2.3f);
            _range.Hero.SwitchDefault(part);
            _range.Run(3.5f);
            // The part stands on both sides only so that a failure names the weapon.
            Assert.Equal($"{part}: {before}", $"{part}: {ListAlive()}");
        }
    }

    /// <summary>So it is where a run goes on with what was lent to the hero: his own part is on for a moment.</summary>
    [Fact]
    public void A_launcher_that_takes_anothers_place_at_once_fires_from_its_own_pods_alone()
    {
        _range.PlaceDummies(3);
        // The cannon's output with no other launcher before it is the yardstick. If it makes 200
        // alone, it must make 180 to 220 after replacing the rocket; firing from the rocket's pods
        // as well would shift that.
        float alone = _range.Measure(PartType.Back_SweetCannon, 0, 7);
        _range.Hero.SetBodyPart(PartType.Back_Rocket, 0);
        Assert.InRange(_range.Measure(PartType.Back_SweetCannon, 0, 7), alone * 0.9f, alone * 1.1f);
    }

    [Fact]
    public void The_hands_stay_up_until_the_last_gun_is_taken_off()
    {
        _range.PlaceDummies(1);
        _range.Hero.SetBodyPart(PartType.Hands_SMG, 0);
        _range.Hero.SetBodyPart(PartType.Hands_Shotgun, 0);
        _range.Run(1);
        // One gun is still worn here, so taking off the other must not lower the hands.
        _range.Hero.SwitchDefault(PartType.Hands_SMG);
        Assert.True(_range.Hero.Animator!.GetBool("aiming"));
        _range.Hero.SwitchDefault(PartType.Hands_Shotgun);
        Assert.False(_range.Hero.Animator.GetBool("aiming"));
    }

    /// <summary>Entities, and objects that are not waiting in a pool.</summary>
    private string ListAlive() =>
        $"{_range.World.AliveCount} entities, {string.Join(", ", _loop.Lasting.Roots.SelectMany(List))}";

    /// <summary>
    /// Walks the tree depth first. An inactive object or a pool is dropped together with all its
    /// children, so things waiting for reuse do not count as left behind.
    /// </summary>
    private static IEnumerable<string> List(SceneObject thing) =>
        thing.ActiveInHierarchy && !thing.Name.EndsWith(" pool", StringComparison.Ordinal)
            ? [thing.Name, .. thing.Children.SelectMany(List)]
            : [];

    /// <summary>
    /// Sums up the battle as text, so that one comparison covers the entity count, the total health
    /// of entities that are not projectiles, and the positions of the active root objects. Anything
    /// that moves, gets hurt, appears or vanishes among these changes the text.
    /// </summary>
    private string Describe()
    {
        World world = _range.World;
        float health = 0;
        foreach (int fighter in world.Filter<StatsCurr>().Without<ProjectileMarker>().Build())
            health += world.Pool<StatsCurr>().Get(fighter).hp;
        IEnumerable<Vector3> places = _loop
            .Lasting.Roots.Where(thing => thing.ActiveInHierarchy)
            .Select(thing => thing.Transform.Position);
        return $"{world.AliveCount} with {health}: {string.Join(' ', places)}";
    }
}
