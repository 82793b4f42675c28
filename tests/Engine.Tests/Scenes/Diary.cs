/*
 * Logs each life-cycle hook it overrides into Lines, a list that several diaries can share to show
 * the order of calls across objects. The overrides all go through Note.
 */
using Engine.Scenes;

namespace Engine.Tests.Scenes;

/// <summary>Writes down every hook it hears, and may do something in one of them.</summary>
internal sealed class Diary : Component
{
    public List<string> Lines { get; set; } = [];
    public string Name { get; set; } = "";
    public Action<string, Diary>? React { get; set; }

    protected override void WhenCreated() => Note("created");

    protected override void WhenEnabled() => Note("enabled");

    protected override void WhenStarted() => Note("started");

    protected override void EveryStep() => Note("step");

    protected override void EveryFrame() => Note("frame");

    protected override void EveryFrameLate() => Note("late");

    protected override void WhenDisabled() => Note("disabled");

    protected override void WhenDestroyed() => Note("destroyed");

    private void Note(string hook)
    {
        // Added before React runs, so lines caused by the reaction follow it, and a reaction that
        // throws still leaves its hook on record.
        Lines.Add($"{Name} {hook}".Trim());
        React?.Invoke(hook, this);
    }
}
