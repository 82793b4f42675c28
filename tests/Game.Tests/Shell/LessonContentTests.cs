/*
 * Checks that a tutorials.json with lessons that could never come is refused on reading, with an
 * error that tells the file, the place and the reason. Each case writes its rows, made by Row from
 * a short notation, into a temporary folder of its own and opens that folder as content. Dispose
 * deletes the folder afterwards.
 */
using Engine.Storage;
using Game.Shell.Tutorials;
using Game.Start;

namespace Game.Tests.Shell;

public sealed class LessonContentTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Lessons that could never come are found when the file is read.</summary>
    [Theory]
    [InlineData(
        "[0].dependencies[0]",
        "wait for one another",
        "Menu_FirstEnter<Menu_FillSlots",
        "Menu_FillSlots<Menu_FirstEnter"
    )]
    [InlineData("[1].dependencies[0]", "wait for one another", "Menu_FirstEnter", "Menu_FillSlots<Menu_FillSlots")]
    [InlineData("[0].tutorialType", "no window", "Game_JoystickMove")]
    [InlineData("[1].tutorialType", "listed twice", "Menu_FirstEnter", "Menu_FirstEnter")]
    [InlineData("[0].dependencies[0]", "no lesson that can be done", "Menu_FirstEnter<Menu_BattlePass")]
    [InlineData("[0].tutorialType", "One of", "Menu_Nonsense")]
    public void A_lesson_that_could_never_come_is_refused(string place, string reason, params string[] lessons)
    {
        string rows = string.Join(",", lessons.Select(Row));
        File.WriteAllText(Path.Combine(_folder, "tutorials.json"), $$"""{ "tutorials": [{{rows}}] }""");
        ContentException error = Assert.Throws<ContentException>(() =>
            ContentFiles.Open(_folder).Read<TutorialsSequenceAsset>("tutorials")
        );
        Assert.Contains("tutorials.json", error.Message, StringComparison.Ordinal);
        // Places count from zero: in "Menu_FirstEnter", "Menu_FillSlots<Menu_FillSlots" the second
        // row waits for itself, so the error points to $.tutorials[1].dependencies[0].
        Assert.Contains($"$.tutorials{place}", error.Message, StringComparison.Ordinal);
        Assert.Contains(reason, error.Message, StringComparison.Ordinal);
    }

    /// <summary>
    /// The sign "&lt;" means "waits for": "A&lt;B" gives type A with dependencies ["B"], and a
    /// plain "A" gives an empty list. One dependency a row is all the notation can hold.
    /// </summary>
    private static string Row(string lesson)
    {
        string[] names = lesson.Split('<');
        string needed = names.Length > 1 ? $"\"{names[1]}\"" : "";
        return $$"""{ "tutorialType": "{{names[0]}}", "priority": "High", "conditions": [], "dependencies": [{{needed}}] }""";
    }
}
