/*
 * Checks how pools lend, take back and replace copies of a template. _coin puts an unnamed Diary
 * on each copy, so _lines shows the hooks that a take or a return sets off, while ActiveCount
 * tells how many copies are out.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Tests.Scenes;

public class ObjectPoolTests
{
    private readonly GameLoop _loop = new();
    private readonly List<string> _lines = [];
    private readonly ObjectPools _pools;
    private readonly Template _coin;

    public ObjectPoolTests()
    {
        _pools = new ObjectPools(_loop.Lasting);
        _coin = new Template("coin", root => root.Add<Diary>(d => d.Lines = _lines));
    }

    [Fact]
    public void A_copy_is_created_once_and_activated_at_every_take()
    {
        _pools.Of(_coin).Prewarm(1);
        Assert.Empty(_lines);
        SceneObject parent = _loop.Lasting.Create("parent");
        parent.Transform.LocalPosition = Vector3.UnitY;
        // The position is relative to the parent at (0, 1, 0), which gives (1, 1, 0) in the world.
        SceneObject first = _pools.Take(_coin, parent, Vector3.UnitX);
        Assert.Equal(new Vector3(1, 1, 0), first.Transform.Position);
        ObjectPools.Return(first);
        // The second return must do nothing: if the copy were stored twice, both takes below would
        // get it.
        ObjectPools.Return(first);
        Assert.Same(first, _pools.Take(_coin));
        Assert.NotSame(first, _pools.Take(_coin));
        Assert.Equal(["created", "enabled", "disabled", "enabled", "created", "enabled"], _lines);
        Assert.Equal(2, _pools.Of(_coin).ActiveCount);
    }

    [Fact]
    public void Copies_destroyed_by_others_are_neither_counted_nor_lent_again()
    {
        ObjectPool pool = _pools.Of(_coin);
        SceneObject parent = _loop.Lasting.Create("parent");
        SceneObject below = pool.Take(parent);
        SceneObject idle = pool.Take();
        SceneObject kept = pool.Take();
        pool.Return(idle);
        parent.Destroy();
        idle.DestroyNow();
        // Only kept counts, as below went with its parent and idle was destroyed while stored.
        Assert.Equal(1, pool.ActiveCount);
        pool.Return(below);
        SceneObject next = pool.Take();
        Assert.True(next.ActiveInHierarchy && next != below && next != idle);
        // Destroying the object that holds copies taken without a parent ends both kept and next.
        // The pool must still be able to lend an active copy afterwards.
        kept.Parent!.Destroy();
        Assert.Equal(0, pool.ActiveCount);
        Assert.True(pool.Take().ActiveInHierarchy);
    }

    [Fact]
    public void All_can_be_released()
    {
        ObjectPool pool = _pools.Of(_coin);
        SceneObject[] taken = [pool.Take(), pool.Take()];
        pool.Return(taken[0]);
        pool.Release();
        Assert.All(taken, t => Assert.False(t.Exists()));
        Assert.Equal(0, pool.ActiveCount);
    }
}
