/*
 * Checks a list of structs whose records are reached through handles made of an id and a
 * generation. The main test runs random series of acts on the list and on a plain model side by
 * side, and compares the two after each act. The remaining tests pin down single promises: how
 * holes are filled, how locks behave, and what a loop may do to the list it walks.
 */
using CsCheck;
using Toolkit.Lists;

namespace Game.Tests.Toolkit;

public class StructsListTests
{
    private record struct Item(int Value);

    private enum Act
    {
        Add,
        Remove,
        RemoveRaw,
        Change,
        Lock,
        Unlock,
        Clear,
    }

    /// <summary>The same promises kept in the plainest way: a dictionary of living handles and a queue of removals.</summary>
    [Fact]
    public void Handles_find_their_records_whatever_happens_to_the_list()
    {
        // The weights add up to 20 and favour Add, so lists grow long enough to be worth removing
        // from. Clear is one ninth of the last entry, about one act in 180, since it wipes out the
        // state built up so far.
        Gen<(Act, int)[]> acts = Gen.Select(
            Gen.Frequency(
                (8, Gen.Const(Act.Add)),
                (4, Gen.Const(Act.Remove)),
                (2, Gen.Const(Act.RemoveRaw)),
                (2, Gen.Const(Act.Change)),
                (1, Gen.Const(Act.Lock)),
                (2, Gen.Const(Act.Unlock)),
                (1, Gen.Int[0, 8].Select(chance => chance == 0 ? Act.Clear : Act.Add))
            ),
            Gen.Int[0, 1000]
        ).Array[0, 200];
        acts.Sample(Check, iter: 500);
    }

    /// <summary>
    /// The model names a handle by its place in given, which only grows, so a name is not used
    /// twice. living maps that name to the expected value, and waiting holds the names removed
    /// during a lock.
    /// </summary>
    private static void Check((Act Act, int Number)[] acts)
    {
        var list = new StructsList<Item>(1);
        var given = new List<PackedDataID>();
        var living = new Dictionary<int, int>();
        var waiting = new HashSet<int>();
        foreach ((Act act, int number) in acts)
        {
            switch (act)
            {
                case Act.Add:
                    living[given.Count] = number;
                    given.Add(list.Add(new Item(number)));
                    break;
                // The handle may already be dead. Removing it again must change nothing, just as
                // the model ignores a missing key.
                case Act.Remove when given.Count > 0:
                    int which = number % given.Count;
                    list.Remove(given[which].ID, given[which].Gen);
                    Remove(which);
                    break;
                case Act.RemoveRaw when list.Count > 0:
                    int index = number % list.Count;
                    // The owner must be looked up before the removal, because another record may
                    // move into this index afterwards. Single also fails if two living handles
                    // share one index.
                    int owner = living.Keys.Single(k => list.GetRawIndex(given[k].ID, given[k].Gen) == index);
                    list.RemoveRaw(index);
                    Remove(owner);
                    break;
                case Act.Change when list.Count > 0:
                    // The modulo is defined because list.Count > 0, and the check after the
                    // previous act has shown living to have the same count.
                    int changed = living.Keys.ElementAt(number % living.Count);
                    list.GetRaw(list.GetRawIndex(given[changed].ID, given[changed].Gen)).Value = living[changed] = -number;
                    break;
                case Act.Lock when !list.IsLocked:
                    list.Lock();
                    break;
                case Act.Unlock:
                    list.Unlock();
                    // Removals made under the lock take effect here, which is why the model kept
                    // these records until now.
                    foreach (int removed in waiting)
                        living.Remove(removed);
                    waiting.Clear();
                    break;
                case Act.Clear:
                    // waiting may keep names from before the clear; removing them from living
                    // later does nothing, as new records get new names.
                    list.Clear();
                    living.Clear();
                    break;
            }
            Assert.Equal(living.Count, list.Count);
            for (int i = 0; i < given.Count; i++)
            {
                // Dead handles are asked too: they must report failure and give a default record,
                // whose 0 matches the value TryGetValue leaves behind.
                Assert.Equal(living.TryGetValue(i, out int value), given[i].TryGetDataRaw(out Item found));
                Assert.Equal(value, found.Value);
            }
        }

        void Remove(int which)
        {
            if (list.IsLocked)
                waiting.Add(which);
            else
                living.Remove(which);
        }
    }

    [Fact]
    public void The_last_record_fills_the_hole_and_a_used_id_comes_back_with_a_new_generation()
    {
        var list = new StructsList<Item>();
        PackedDataID first = list.Add(new Item(1));
        list.Add(new Item(2));
        PackedDataID third = list.Add(new Item(3));
        first.Delete();
        // Removing the first of three records moved the last one into index 0, and the third
        // handle still finds it there.
        Assert.Equal(0, list.GetRawIndex(third.ID, third.Gen));
        Assert.Equal("[IDPack] id 0, gen 2", list.Add(new Item(4)).ToString());
        Assert.False(first.IsAlive);
    }

    [Fact]
    public void Locks_do_not_nest()
    {
        var list = new StructsList<Item>();
        PackedDataID item = list.Add(default);
        // The second Lock is not a silent no-op: the first Unlock throws and leaves the deleted
        // record counted, the next one removes it, and a further Unlock on an open list does
        // nothing.
        list.Lock();
        list.Lock();
        item.Delete();
        Assert.False(item.IsAlive);
        Assert.Throws<InvalidOperationException>(list.Unlock);
        Assert.Equal(1, list.Count);
        list.Unlock();
        Assert.Equal(0, list.Count);
        list.Unlock();
        Assert.False(list.IsLocked);
    }

    [Fact]
    public void A_loop_over_the_list_may_remove_and_add()
    {
        var list = new StructsList<Item>(2);
        list.Add(new Item(1));
        list.Add(new Item(2));
        foreach (ref Item item in list)
        {
            list.RemoveRaw(0);
            list.Add(new Item(9));
            item.Value += 10;
        }
        // Removal waits for the end of the loop, so both RemoveRaw(0) calls mean the same record.
        // Before the end the list is 11, 12, 9, 9; then the last 9 fills index 0. Added records
        // are not visited, or they would read 19.
        Assert.Equal([9, 12, 9], Enumerable.Range(0, list.Count).Select(i => list.GetRaw(i).Value));
    }
}
