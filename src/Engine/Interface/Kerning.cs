namespace Engine.Interface;

/// <summary>The font file carries no kerning, so the gaps that an eye trips over are closed here, as shares of the size.</summary>
internal static class Kerning
{
    private static readonly (string Left, string Right, float Amount)[] s_pairs =
    [
        ("AАЛ", "VWYTУТЧ", -0.055f),
        ("VWYTУТ", "AАДЛ", -0.055f),
        ("TYVТУГ", "aceoдаеос", -0.06f),
        ("TYТУГ", "uyrsmnpqwxzилмнпруюя", -0.035f),
        ("TYVWPFТУГР", ".,", -0.08f),
        ("L", "TVYW", -0.06f),
        ("rг", ".,aoeаое", -0.02f),
        ("7", ".,4", -0.05f),
    ];

    private static readonly Dictionary<(int Left, int Right), float> s_amounts = Spread();

    public static float Between(int left, int right) => s_amounts.GetValueOrDefault((left, right));

    private static Dictionary<(int Left, int Right), float> Spread()
    {
        var amounts = new Dictionary<(int, int), float>();
        foreach ((string left, string right, float amount) in s_pairs)
        foreach (char before in left)
        foreach (char after in right)
            amounts[(before, after)] = amount;
        return amounts;
    }
}
