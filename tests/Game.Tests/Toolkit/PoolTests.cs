/*
 * Checks the object pools: taking, returning, destroying, warming up, refusing what is no
 * template, and the limit on particle effects. Bullet is the pooled component, and its hooks
 * assert the state in which the pool calls them. One test plays random steps against a plain list
 * model and compares the counts after each step, while the others look at single rules. The pools
 * are reached through static instances, and log lines are captured because the pool reports
 * refusals and failing hooks there.
 */
using System.Numerics;
using CsCheck;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Orix.Pool;
using Orix.Pool.Data;

namespace Game.Tests.Toolkit;

public class PoolTests
{
    private readonly GameLoop _loop = new();
    private readonly List<LogLine> _log = [];

    /// <summary>
    /// A pooled component that checks its own life cycle. IsInUse is kept apart from the pool's
    /// IsInPool, so the two can be compared and a copy handed out twice is noticed.
    /// </summary>
    private sealed class Bullet : PoolableComponent<Bullet>
    {
        public bool WasSetUp;
        public int Uses;
        public bool IsInUse;
        public bool Fails;

        protected override void WhenCreated() => WasSetUp = true;

        /// <summary>
        /// At this point WhenCreated has already run, and the copy counts as pooled although its
        /// object is still active.
        /// </summary>
        protected override void OnCreated() => Assert.True(WasSetUp && IsInPool && Object.ActiveSelf);

        protected override void OnActivated()
        {
            // The pool must clear its flag and switch the object on before this hook. An IsInUse
            // that is still true would mean the copy was handed out without having come back.
            Assert.True(!IsInPool && !IsInUse && Object.ActiveInHierarchy);
            IsInUse = true;
            Uses++;
        }

        protected override void OnDeactivated()
        {
            // The copy is already marked as pooled and switched off here, which makes the
            // ReturnToPool below a second return.
            Assert.True(IsInPool && IsInUse && !Object.ActiveSelf);
            IsInUse = false;
            // A hook that does what it shouldn't: nothing may come of it.
            ReturnToPool();
            // Thrown only after IsInUse is cleared, so the copy can be taken again without
            // tripping the check in OnActivated.
            if (Fails)
                throw new InvalidOperationException("stuck");
        }
    }

    /// <summary>
    /// Each call makes a template of its own, even under a name used before, and returns the
    /// component on its prototype.
    /// </summary>
    private static Bullet Recipe(string name) => new Template(name, root => root.Add<Bullet>()).Prototype.Require<Bullet>();

    /// <summary>
    /// A step is an action from 0 to 8, one of two templates, and a number that each action uses in
    /// its own way. CsCheck shrinks a failing run of steps to a smaller one.
    /// </summary>
    [Fact]
    public void Any_order_of_taking_returning_and_destroying_keeps_the_pool_in_step_with_a_plain_list() =>
        Gen.Select(Gen.Int[0, 8], Gen.Int[0, 1], Gen.Int[0, 30])
            .Array[1, 40]
            .Sample(
                steps =>
                {
                    var loop = new GameLoop();
                    using IDisposable capture = Log.Capture(_log);
                    Bullet[] templates = [Recipe("small"), Recipe("large")];
                    // One pool serves both templates and is shared by all samples, which is why
                    // they run on a single thread. Its counts are expected to start from zero with
                    // each new loop.
                    ItemsPool<Bullet> pool = ItemsPool<Bullet>.Instance;
                    SceneObject hand = loop.Lasting.Create("hand");
                    // The model the pool is held against: the copies now in use for each template,
                    // and in total how many exist, in use or spare.
                    List<Bullet>[] taken =
                    [
                        [],
                        [],
                    ];
                    int[] total = [0, 0];
                    foreach ((int action, int kind, int pick) in steps)
                    {
                        Bullet template = templates[kind];
                        List<Bullet> mine = taken[kind];
                        // Wraps the pick into the list. With nothing taken it is null, and the
                        // steps for returning and destroying do nothing.
                        Bullet? one = mine.Count > 0 ? mine[pick % mine.Count] : null;
                        switch (action)
                        {
                            case 0 or 1 or 2:
                                // Only action 0 hangs the copy below the hand, where destroying
                                // the hand will catch it.
                                Bullet fresh = pool.GetItem(template, Vector3.One, parent: action == 0 ? hand : null)!;
                                Assert.DoesNotContain(fresh, taken.SelectMany(list => list));
                                Assert.True(fresh.IsCreatedFrom(template) && fresh.Transform.Position == Vector3.One);
                                mine.Add(fresh);
                                // A new copy is made only when no spare is left. With 3 in
                                // existence and 2 in use, the next one taken keeps the total at 3,
                                // and the one after makes it 4.
                                total[kind] = Math.Max(total[kind], mine.Count);
                                break;
                            case 3 when one is not null:
                                one.ReturnToPool();
                                // The second return must have no effect, or the same copy could be
                                // handed out twice.
                                one.ReturnToPool();
                                mine.Remove(one);
                                break;
                            case 4 when one is not null:
                                one.Object.Destroy();
                                mine.Remove(one);
                                total[kind]--;
                                break;
                            case 5:
                                // Takes the copies below it along. Only taken ones are subtracted
                                // from the total, so those returned earlier must no longer hang
                                // there.
                                hand.Destroy();
                                for (int i = 0; i < 2; i++)
                                    total[i] -= taken[i].RemoveAll(bullet => bullet.IsDestroyed);
                                hand = loop.Lasting.Create("hand");
                                break;
                            case 6:
                                // Asks for -1 to 5. Prewarm fills up to that number and counts the
                                // copies in use: with 3 in existence, asking for 5 adds 2 and
                                // asking for 2 adds none.
                                pool.Prewarm(template, pick % 7 - 1);
                                total[kind] = Math.Max(total[kind], pick % 7 - 1);
                                break;
                            case 7:
                                // Asks for -1 to 1. Unlike Prewarm, this adds to what is there,
                                // and a number below 1 adds nothing.
                                pool.PreCreateItems(template, pick % 3 - 1);
                                total[kind] += Math.Max(pick % 3 - 1, 0);
                                break;
                            case 8 when pick % 2 == 0:
                                // Returns the copies of both templates. The totals stay, since
                                // nothing is destroyed.
                                pool.ReturnAllToPool();
                                taken =
                                [
                                    [],
                                    [],
                                ];
                                break;
                            case 8:
                                // Destroys the copies of this template alone, spare ones and those
                                // in use, so its total falls to 0.
                                pool.ReleaseAllInstancesByRef(template);
                                Assert.All(mine, bullet => Assert.True(bullet.IsDestroyed));
                                mine.Clear();
                                total[kind] = 0;
                                break;
                        }
                        for (int i = 0; i < 2; i++)
                            Assert.Equal(taken[i].Count, PoolsMaster.Instance.GetActiveItemsOnScene(templates[i]));
                        Assert.Equal(
                            (taken.Sum(list => list.Count), total.Sum()),
                            (pool.GetDebugInfo().Active, pool.GetDebugInfo().Total)
                        );
                        Assert.All(taken.SelectMany(list => list), bullet => Assert.True(bullet.IsInUse && !bullet.IsInPool));
                        // An exception in a returning hook is logged and not passed on, so an
                        // assertion that failed there would show only here.
                        Assert.DoesNotContain(_log, line => line.Level == LogLevel.Error);
                    }
                },
                iter: 300,
                threads: 1
            );

    [Fact]
    public void One_that_fails_on_its_way_back_holds_up_no_other_and_is_logged_once()
    {
        using IDisposable capture = Log.Capture(_log);
        Bullet template = Recipe("bullet");
        Bullet[] all = [.. Enumerable.Range(0, 3).Select(_ => ItemsPool.GetItem(template)!)];
        // Stays set for both rounds, yet only one error may be in the log.
        all[0].Fails = true;
        int told = 0;
        // The callback holds for a single return: two rounds follow, but it is told once.
        all[1].OnReturnedToPool = () => told++;
        for (int i = 0; i < 2; i++)
        {
            PoolsMaster.Instance.ReturnAllToPool();
            Assert.All(all, bullet => Assert.True(bullet.IsInPool));
            // All three must come out again, the failing one included. Taking them here also puts
            // them in use for the second round.
            Assert.Equivalent(all, Enumerable.Range(0, 3).Select(_ => ItemsPool.GetItem(template)!));
        }
        Assert.Equal(1, told);
        Assert.Single(_log, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void A_used_copy_comes_back_in_its_own_size_whatever_it_hung_below()
    {
        Bullet template = Recipe("bullet");
        SceneObject small = _loop.Lasting.Create("small");
        small.Transform.LocalScale = new Vector3(0.5f);
        // From the second round on the copies are used ones, so a scale left over from the halved
        // parent would show.
        for (int i = 0; i < 3; i++)
        {
            // Placed in world space: the parent halves everything, yet position and size in the
            // world must come out as asked.
            Bullet inWorld = ItemsPool.GetItem(template, Vector3.UnitX, parent: small)!;
            // Placed in the parent's space: here the local values must be as asked, and the
            // parent's scale applies on top.
            Bullet local = ItemsPool.GetItem(template, Vector3.UnitX, null, small, instantiateInWorldSpace: false)!;
            Assert.Equal((Vector3.UnitX, Vector3.One), (inWorld.Transform.Position, inWorld.Transform.WorldScale));
            Assert.Equal((Vector3.UnitX, Vector3.One), (local.Transform.LocalPosition, local.Transform.LocalScale));
            ItemsPool<Bullet>.Instance.ReturnAllToPool();
        }
    }

    [Fact]
    public void What_is_no_template_is_refused()
    {
        using IDisposable capture = Log.Capture(_log);
        // Built straight into the scene and not from a template, so the pool can't copy it.
        Bullet placed = _loop.Lasting.Create("placed").Add<Bullet>();
        Assert.Null(ItemsPool.GetItem(placed));
        Assert.Null(ItemsPool.GetItem<Bullet>(null));
        string name = typeof(Bullet).FullName!;
        Assert.Equal(
            [
                $"Pool {name} - Can't instantiate not prefab; Instance name: placed",
                $"Pool {name} can't instantiate prefab from null object reference.",
            ],
            _log.Where(line => line.Level == LogLevel.Error).Select(line => line.Text)
        );
        // OnActivated never ran for this one, and OnDeactivated would throw if the flag were not
        // set.
        placed.IsInUse = true;
        placed.ReturnToPool();
        // With no pool to go back to, it is destroyed instead.
        Assert.True(placed.IsDestroyed);
    }

    [Fact]
    public void What_the_start_asks_for_lies_ready_and_is_found_by_its_number()
    {
        using IDisposable capture = Log.Capture(_log);
        Bullet template = Recipe("bullet");
        var spark = new Template("spark", root => root.Add<Particles>(p => p.Effect = new() { Burst = 1, Duration = 1 }));
        PrefabData[] prefabs = [new(template.Object.Template!, 3), new(spark, 2), new(Recipe("none").Object.Template!, 0)];
        _loop.Lasting.Create("pools").Add<PoolsMaster>(master => master.Prefabs = prefabs);
        RawFXPool.Instance.SpawnParticle(spark, default);
        // Three bullets lie ready, and the template with a count of 0 adds none.
        Assert.Equal(new PoolDebugInfo("Bullet", 0, 3), ItemsPool<Bullet>.Instance.GetDebugInfo());
        // The one effect here is the one just spawned. The count of 2 given for the spark adds
        // nothing to this pool.
        Assert.Equal(new PoolDebugInfo("ParticleSystem (Raw)", 1, 1), RawFXPool.Instance.GetDebugInfo());

        Assert.Same(template, ItemsPool<Bullet>.Instance.GetPrefabRefByID(template.RuntimeID));
        _log.Clear();
        Assert.Null(ItemsPool<Bullet>.Instance.GetPrefabRefByID(0));
        // A positive number that belongs to no template is looked up and missed, while 0 is turned
        // down with a message of its own.
        Assert.Null(ItemsPool<Bullet>.Instance.GetPrefabRefByID(int.MaxValue));
        Assert.Equal(
            ["Prefab ID can't be less than or equal zero.", "Prefab by 2147483647ID not founded in ItemsPool<Bullet>"],
            _log.Select(line => line.Text)
        );
    }

    [Fact]
    public void Effects_come_back_when_they_have_ended_and_keep_to_their_limit()
    {
        var spark = new Template("spark", root => root.Add<Particles>(p => p.Effect = new() { Burst = 1, Duration = 0.1f }));
        var shot = new Template(
            "shot",
            root =>
            {
                root.Add<Bullet>();
                root.Add<Particles>();
            }
        );
        RawFXPool pool = RawFXPool.Instance;
        pool.MaxActiveParticles = 2;
        Transform? first = pool.SpawnParticle(spark, Vector3.UnitX);
        Assert.NotNull(pool.UniversalSpawnParticle(spark, default));
        Assert.Null(pool.SpawnParticle(spark, default));
        // The limit also holds for an effect that carries a poolable component.
        Assert.Null(pool.UniversalSpawnParticle(shot, default));
        Assert.NotNull(pool.UniversalSpawnParticle(shot, default, ignoreLimit: true));
        // The shot let through by ignoreLimit is not counted here, only the two sparks.
        Assert.Equal(2, pool.ActiveParticlesOnScene);
        // Two seconds, well past the 0.1 that a spark lasts.
        for (int i = 0; i < 100; i++)
            _loop.RunFrame(0.02f);
        Assert.Equal(0, pool.ActiveParticlesOnScene);
        Assert.False(first!.Object.ActiveSelf);
        // The ended effects have made room below the limit again.
        Assert.NotNull(pool.SpawnParticle(spark, default));
    }
}
