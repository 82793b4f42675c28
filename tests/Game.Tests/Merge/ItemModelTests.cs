/*
 * Checks that an item's model gets its own look, size and place back after being changed, flown
 * away or carried. Items come from a pool and are used again, so anything left over from one use
 * would show on the next item.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Merge;
using Game.Merge.Board;

namespace Game.Tests.Merge;

public sealed class ItemModelTests : IDisposable
{
    private readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void It_gets_its_own_look_back_and_is_gone_when_it_has_flown_away()
    {
        ACell cell = _game.Controller.ItemsPool.CreateItem(PartType.Head_Wazowski, 0, null, playFX: false, showDelay: 0)!;
        ItemModelContainer model = cell.Item!.ModelContainer!;
        Statuette statue = model.Object.GetInChildren<Statuette>(includeInactive: true)!;
        ModelLook own = statue.Look;
        // Two looks are set in a row, so that a reset to the previous look, with FilledTo 1, would
        // be told apart from a reset to the model's own.
        model.SetMaterial(own with { FilledTo = 1 });
        model.SetMaterial(own with { FilledTo = 0 });
        Assert.Equal(0, statue.Look.FilledTo);
        model.ResetMaterial();
        Assert.Equal(own, statue.Look);

        var place = new Vector3(4, 5, 6);
        Vector3 arrived = default;
        // The position is noted inside the callback, which shows that the model had arrived by the
        // time the callback ran.
        model.MoveToPoint(place, () => arrived = model.Transform.Position);
        _game.Run(0.6f);
        Assert.True(model.Object.ActiveSelf);
        _game.Run(0.4f);
        Assert.False(model.Object.ActiveSelf);
        Assert.InRange(Vector3.Distance(place, arrived), 0, 0.01f);
    }

    [Fact]
    public void It_rises_to_the_hand_and_has_its_own_size_again_wherever_the_drag_ends()
    {
        foreach (int cell in (int[])[0, 1])
            _game.Controller.ItemsPool.CreateItem(PartType.Head_Wazowski, 0, _game.Cells[cell], playFX: false, showDelay: 0);
        BodyItem carried = _game.Cells[0].Item!;
        Transform clay = carried.ModelContainer!.Object.Children[0].Transform;
        _game.Press(_game.Cells[0].Object);
        // The pointer is held over cell 1 for 20 moves, which gives the model time to grow to its
        // carried size.
        for (int i = 0; i < 20; i++)
            _game.Move(_game.Cells[1].Object);
        Assert.InRange(clay.LocalScale.X, 1.2f, 1.3f);

        // It is merged away, and comes back from its pool as another one.
        _game.Release(_game.Cells[1].Object);
        _game.Controller.ItemsPool.CreateItem(PartType.Head_Wazowski, 0, _game.Cells[5], playFX: false, showDelay: 0);
        _game.Controller.ItemsPool.CreateItem(PartType.Head_Wazowski, 0, _game.Cells[6], playFX: false, showDelay: 0);
        // The carried item must be among the reused ones, or the check below would look at a model
        // still lying in the pool.
        Assert.Contains(_game.Cells, cell => cell.Item == carried);
        Assert.Equal((Vector3.Zero, Vector3.One), (clay.LocalPosition, clay.LocalScale));
    }
}
