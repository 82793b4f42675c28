using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Merge.Board;

namespace Game.Menu.Station;

/// <summary>Has the next level of all that lies on the board baked in advance, so that a merge shows its result at once.</summary>
public sealed class MergeForesight : Component
{
    public MergeGrid Grid { get; set; } = null!;

    protected override void WhenStarted() => Grid.ContentChanged += LookAhead;

    protected override void WhenDestroyed() => Grid.ContentChanged -= LookAhead;

    private void LookAhead()
    {
        ModelLibrary library = Loop.Get<ModelLibrary>();
        foreach (Cell cell in Grid.Cells)
            if (
                cell.Item is { } item
                && item.Level < item.MaxLevel
                && item.Object.GetInChildren<Statuette>(includeInactive: true) is { Model: var model }
            )
                library.Ask(model with { Level = item.Level + 1 }, Urgency.Soon);
    }
}
