using Engine.Composition;
using Game.Kinds;
using Game.Modes.Floors.Chest;
using Game.Tools.HotKeys;
using Toolkit.Debugging;

namespace Game.Tools;

internal sealed class Chest_DebugService(Container container) : DebugServiceBase
{
    private readonly FieldRef<int> _luckyTaps = new(0);

    protected override void OnInitialize()
    {
        CasinoChestSimulate chest = container.Create<CasinoChestSimulate>();
        OptionsBuilder.SetCathegory("Chest").SetOrder(110).AddField("Lucky taps", _luckyTaps);
        foreach (RewardsType type in Enum.GetValues<RewardsType>())
            if (type != RewardsType.None)
                OptionsBuilder.AddButton($"Chest with {type}", () => chest.Open(new(_luckyTaps, type)));
    }
}
