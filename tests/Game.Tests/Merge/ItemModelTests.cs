using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Hero;
using Game.Looks;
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
        model.SetMaterial(own with { FilledTo = 1 });
        model.SetMaterial(own with { FilledTo = 0 });
        Assert.Equal(0, statue.Look.FilledTo);
        model.ResetMaterial();
        Assert.Equal(own, statue.Look);

        var place = new Vector3(4, 5, 6);
        Vector3 arrived = default;
        model.MoveToPoint(place, () => arrived = model.Transform.Position);
        _game.Run(0.6f);
        Assert.True(model.Object.ActiveSelf);
        _game.Run(0.4f);
        Assert.False(model.Object.ActiveSelf);
        Assert.InRange(Vector3.Distance(place, arrived), 0, 0.01f);
    }
}
