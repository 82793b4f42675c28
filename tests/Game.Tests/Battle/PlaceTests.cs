/*
 * Checks the geometry of places and the links between entities and their owners. Headings are in
 * degrees about the Y axis, zero along positive Z and growing towards positive X, while
 * TRSOverride takes radians. The first tests call the helpers directly on a TRS or in a bare World
 * that they dispose of. The last one needs a running battle, because following an owner is done by
 * its steps.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;

namespace Game.Tests.Battle;

public class PlaceTests
{
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0, 5, 0, 0)] // straight above
    [InlineData(3, 0, 0, 90)]
    [InlineData(0, 0, -2, 180)]
    [InlineData(-1, 0, 1, -45)]
    public void Headings_count_about_the_upward_axis(float x, float y, float z, float heading)
    {
        TRS place = TRSExtentions.DEFAULT_TRS;
        Assert.Equal(heading, place.GetAngleYToPos(new Vector3(x, y, z)), 0.001);
        place.LookRotationYToPos(new Vector3(x, y, z));
        // A target straight above has no horizontal direction: normalizing a zero vector would
        // give NaN, so for it only the heading of 0 is checked.
        if (x != 0 || z != 0)
            Near(Vector3.Normalize(new Vector3(x, 0, z)), Vector3.Transform(TRSExtentions.FORWARD, place.rot));
    }

    /// <summary>
    /// The limit is 30 degrees. (-1, -1) lies at -135, so the turn goes left and stops at -30; (1,
    /// 5) lies at atan(1/5) = 11.3099, within the limit, so the turn ends exactly on it.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 30)] // behind: to the right
    [InlineData(-1, -1, -30)]
    [InlineData(1, 5, 11.3099)]
    public void Turning_goes_the_shorter_way_and_no_further(float x, float z, float turned)
    {
        TRS place = TRSExtentions.DEFAULT_TRS;
        place.RotateTowardsY(new Vector3(x, 0, z), 30);
        Vector3 forward = Vector3.Transform(TRSExtentions.FORWARD, place.rot);
        Assert.Equal(turned, TRSExtentions.GetAngleYFromDirection(forward), 0.01);
    }

    [Fact]
    public void An_override_turns_in_radians()
    {
        using var world = new World();
        int entity = world.Create();
        world.Pool<TRS>().Add(entity) = TRSExtentions.DEFAULT_TRS;
        new TRSOverride { mask = TRSOverride.Mask.Rotation, rotation = new Vector3(0, MathF.PI / 2, 0) }.Modify(entity, world);
        TRS place = world.Pool<TRS>().Get(entity);
        // A quarter turn about Y takes forward from Z to X. Read as degrees, the same number would
        // barely turn it at all.
        Near(Vector3.UnitX, Vector3.Transform(TRSExtentions.FORWARD, place.rot));
        Near(new Vector3(1, 2, 3), place.InverseTransformPoint(place.TransformPoint(new Vector3(1, 2, 3))));
    }

    [Fact]
    public void The_topmost_owner_is_the_last_one_alive()
    {
        using var world = new World();
        Pool<Owner> owners = world.Pool<Owner>();
        // Twelve entities, each owned by the next, the last by nobody.
        Entity[] chain = [.. Enumerable.Range(0, 12).Select(_ => world.Pack(world.Create()))];
        for (int i = 0; i < 11; i++)
            owners.Add(chain[i].Id).value = chain[i + 1];
        // The chain goes on to index 11, yet the answer is index 9: the climb ends after nine
        // links.
        Assert.Equal(chain[9], OwnerUtils.GetTopmostOwner(chain[0], world, owners));
        // Destroying the fourth entity breaks the chain, so the climb stops at the one before it.
        // Asked about the destroyed entity itself, the method hands the same entity back.
        world.Destroy(chain[3].Id);
        Assert.Equal(chain[2], OwnerUtils.GetTopmostOwner(chain[0], world, owners));
        Assert.Equal(chain[3], OwnerUtils.GetTopmostOwner(chain[3], world, owners));
    }

    [Fact]
    public void Followers_stay_at_their_owners_side()
    {
        var battle = new TestBattle();
        int owner = battle.Create(
            new TRS(new Vector3(10, 0, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2), new Vector3(2))
        );
        int follower = battle.Create(TRSExtentions.DEFAULT_TRS);
        battle.Pool<Owner>().Add(follower).value = battle.World.Pack(owner);
        battle.Pool<PositionAsOwnerTag>().Add(follower) = new PositionAsOwnerTag
        {
            offset = Vector3.UnitZ,
            useOffsetAsLocalRealtiveToParent = true,
        };
        battle.Step();
        // The offset is turned and scaled with the owner: Z becomes X, doubled by the scale of 2,
        // so 10 + 2 = 12.
        Near(new Vector3(12, 0, 0), battle.Pool<TRS>().Get(follower).pos);

        // The tag must go first, or it would keep placing the follower and hide what the teleport
        // does.
        battle.Pool<PositionAsOwnerTag>().Remove(follower);
        battle.Pool<TeleportToOwnerIfOutOfRange>().Add(follower) = new TeleportToOwnerIfOutOfRange { distXZ = 3, distY = 3 };
        battle.Step();
        // The distance is 2, below the limit of 3, so the follower stays. Once the owner moves to
        // 8 it is 4, and the follower lands on the owner's own position, without the offset.
        Near(new Vector3(12, 0, 0), battle.Pool<TRS>().Get(follower).pos);
        battle.Pool<TRS>().Get(owner).pos.X = 8;
        battle.Step();
        Near(new Vector3(8, 0, 0), battle.Pool<TRS>().Get(follower).pos);
    }

    /// <summary>
    /// A NaN distance fails the comparison, so a broken rotation or position cannot pass unnoticed.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"expected {expected}, found {actual}");
}
