using Engine.Diagnostics;
using Game.Kinds;
using Game.Tests.Menu;

namespace Game.Tests.Modes;

/// <summary>Players for whom one lesson is due, for playthroughs (--data) that look at it.</summary>
public class LessonRecords
{
    /// <summary>Keeps the player's files in the folder that LESSON_RECORDS names, under the lesson's name.</summary>
    [Fact(Explicit = true)]
    public void Players_before_each_lesson()
    {
        using IDisposable silence = Log.Capture([]);
        string to = Environment.GetEnvironmentVariable("LESSON_RECORDS") ?? Path.Combine(Path.GetTempPath(), "gloomhold-lessons");
        foreach (TutorialScreen lesson in LessonRecord.Lessons.Concat(LessonRecord.Helping))
        {
            using var game = new MenuGame(hasLessons: true);
            LessonRecord.Make(game, lesson, game => game.KeepFiles(Path.Combine(to, $"{lesson}")));
        }
    }
}
