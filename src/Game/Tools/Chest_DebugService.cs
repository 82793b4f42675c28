/*
 * Opens chests from the tools window: the next one in line, or one of a chosen reward type with
 * the lucky taps typed in as digits.
 */
using Engine.Composition;
using Game.Kinds;
using Game.Tools.HotKeys;
using Toolkit.Debugging;

namespace Game.Tools;

internal sealed class Chest_DebugService(Container container) : DebugServiceBase
{
    /// <summary>
    /// Shared by the text field and the chest buttons, so a chest gets the taps as they stand when
    /// pressed.
    /// </summary>
    private readonly CasionChestSumulateTaps _taps = new();

    protected override void OnInitialize()
    {
        CasinoChestSimulate chest = container.Create<CasinoChestSimulate>();
        // One digit for each tap, 0 for one without luck.
        var taps = new FieldRef<string>("") { GetAction = () => string.Concat(_taps.Taps.Select(isLucky => isLucky ? 1 : 0)) };
        taps.SetAction = SetTaps;
        OptionsBuilder
            .SetCathegory("Chest")
            .SetOrder(110)
            .AddButton("Next chest", () => chest.Open(new(RostersEmulation: true)))
            .AddField("Lucky taps", taps);
        foreach (RewardsType type in Enum.GetValues<RewardsType>())
            if (type != RewardsType.None)
                OptionsBuilder.AddButton($"Chest with {type}", () => chest.Open(new(false, _taps, type)));
    }

    /// <summary>
    /// Short input is filled up with zeros: "1" becomes "100", one lucky tap and two without luck.
    /// Any character but 0 counts as lucky. "1111" has too many, so ValidateTaps puts the last
    /// accepted taps back.
    /// </summary>
    private void SetTaps(string digits)
    {
        _taps.Taps = [.. digits.PadRight(CasionChestSumulateTaps.Fewest, '0').Select(digit => digit != '0')];
        _taps.ValidateTaps();
    }
}
