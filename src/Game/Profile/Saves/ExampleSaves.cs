/*
 * Two small records, each under a key of its own, in the file that SaveFileNames.Default names.
 */
using Game.Kinds;
using Orix.Saves;

namespace Game.Profile.Saves;

/// <summary>Records to try saving with.</summary>
[Save("TEST_s1", SaveFileNames.Default)]
public sealed class ExampleSave_test1
{
    public int TEST = 21;
}

[Save("TEST_s2", SaveFileNames.Default)]
public sealed class ExampleSave_test2
{
    public CurrencyPack PlayerCurrency;
}
