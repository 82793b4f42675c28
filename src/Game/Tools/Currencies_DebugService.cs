/*
 * Adds a button for each currency type, which transfers the entered amount. The amount is read at
 * the press, so one field serves them all, and a new enum value gets its button by itself.
 */
using System.Numerics;
using Game.Kinds;
using Game.Merge;
using Toolkit.Debugging;

namespace Game.Tools;

internal sealed class Currencies_DebugService(CurrenciesService currencies) : DebugServiceBase
{
    private readonly FieldRef<float> _addCurrencyAmount = new(0);

    protected override void OnInitialize()
    {
        OptionsBuilder.SetCathegory("Currencies", new Vector4(0.1186579f, 0.334f, 0.2108286f, 1)).SetOrder(1);
        OptionsBuilder.AddField("Amount", _addCurrencyAmount);
        foreach (CurrencyType type in Enum.GetValues<CurrencyType>())
            OptionsBuilder.AddButton($"Add {type}", () => currencies.Transfer(type, _addCurrencyAmount));
    }
}
