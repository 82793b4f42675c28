using System.Diagnostics;
using System.Linq.Expressions;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Binary;

namespace StraelUtils;

// Lists, chance and texts. Chance is the game's own, so that a run with the same number goes the same way.
public static partial class Utilities
{
    private const string Letters = "qwertyuiopasdfghjklzxcvbnm1234567890_";

    public static T RandomEnumValue<T>()
        where T : struct, Enum => GameLoop.Current.Chance.GetItems(Enum.GetValues<T>(), 1)[0];

    /// <summary>A new list; the old one stays as it is.</summary>
    public static List<T> RandomizeList<T>(IReadOnlyList<T> list)
    {
        T[] items = [.. list];
        GameLoop.Current.Chance.Shuffle(items);
        return [.. items];
    }

    public static IList<T> Swap<T>(IList<T> list, int a, int b)
    {
        (list[a], list[b]) = (list[b], list[a]);
        return list;
    }

    public static string GenerateRandomString(int size) => new(GameLoop.Current.Chance.GetItems<char>(Letters, size));

    public static string[] SplitString(string source, string splitter) =>
        source.Split(splitter, StringSplitOptions.RemoveEmptyEntries);

    public static string RemoveWhitespace(string text) => string.Concat(text.Where(letter => !char.IsWhiteSpace(letter)));

    public static Colour ConvertColor(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f, 1);

    /// <summary>The name of the member that the expression reads.</summary>
    public static string GetVariableName<T>(Expression<Func<T>> expression) => ((MemberExpression)expression.Body).Member.Name;

    /// <summary>The bytes it would take in a saved file.</summary>
    public static long GetObjectSize(object data) => RecordWriter.Write(data, RecordFormat.Of(data.GetType())).Length;

    /// <summary>One key for each letter or digit, as the keyboard names them.</summary>
    public static List<string> GetKeyCodesFromString(string text) => [.. text.ToUpperInvariant().Select(key => key.ToString())];

    public static void ShowExecutionTime(Action action)
    {
        var watch = Stopwatch.StartNew();
        action();
        Log.Info($"Execution time: {watch.Elapsed.TotalSeconds}");
    }

    /// <summary>A desktop game can't ask for other apps.</summary>
    public static bool IsAppInstalled(string bundleID) => false;
}
