using System.Collections;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Merge.Board;

/// <summary>How items fly together. Each curve is read from 0 to 1.</summary>
public sealed class AutoMergeAnimationSettings
{
    /// <summary>The way along the straight line.</summary>
    public Curve lerpPosCurve { get; init; } = Curve.Smooth((0, 0), (1, 1));

    /// <summary>The height above it.</summary>
    public Curve upCurve { get; init; } = Curve.Smooth((0, 0), (0.5f, 1.5f), (1, 0));

    /// <summary>Seconds for each flight, by the number of items on the grid: a full board hurries.</summary>
    public Curve durationOverItemsOnGridCurve { get; init; } = Curve.Straight((2, 0.35f), (16, 0.18f));
}

/// <summary>Merges all that can be merged, one pair after another, and in the end with what is worn. Until it ends, the player's hand has no say.</summary>
public sealed class AutoMergeFeature(AutoMergeAnimationSettings settings, MergeController controller)
{
    private Routine? _currCoroutine;
    private Cell? _currAnimatedCell;

    public bool IsPlaying => _currCoroutine is { IsRunning: true };

    public void RunAutoMerge()
    {
        StopAutoMerge();
        if (!controller.DragAndDropController.Exists() || !controller.PlayerItemsManager.Exists())
        {
            Log.Error("Can't run. NullReferenceException.");
            return;
        }
        _currCoroutine = controller.DragAndDropController.StartRoutine(MergeAll());
    }

    /// <summary>An item in flight goes back to its cell.</summary>
    public void StopAutoMerge() => _currCoroutine?.Stop();

    private IEnumerator MergeAll()
    {
        SetUIBlockActive(true);
        bool isDone = false;
        // However a run ends, the player gets the board back.
        try
        {
            float duration = settings.durationOverItemsOnGridCurve.At(controller.Grid.CountItemsOnCells(includeRewards: false));
            while (controller.Grid.TryGetAvailableMergePair(CanMerge, out Cell? first, out Cell? second))
            {
                _currAnimatedCell = first;
                for (float time = 0; time < 1 && first.CanMergeWith(second.Item); )
                {
                    time += controller.Clock.Delta / duration;
                    Place(first, second, MathF.Min(time, 1));
                    yield return null;
                }
                if (!first.CanMergeWith(second.Item))
                    // One of them has gone meanwhile. What is left lies down again, and others may still merge.
                    first.PutBack();
                else if (!controller.DragAndDropController.Rule.TryMergeItems(first, second))
                    break;
                _currAnimatedCell = null;
            }
            yield return null;
            isDone = true;
        }
        finally
        {
            _currAnimatedCell?.PutBack();
            _currAnimatedCell = null;
            SetUIBlockActive(false);
            if (isDone)
                controller.DragAndDropController.Rule.MergeIntoWorn();
            // While the slots were closed, nothing could be worn.
            controller.DragAndDropController.Rule.TellWhatIsPossible();
        }
    }

    public void SetUIBlockActive(bool isBlocked)
    {
        controller.PlayerItemsManager.SetBlock(isBlocked);
        controller.DragAndDropController.SetPause(isBlocked);
    }

    private bool CanMerge(BodyItem item) => item.Cell is { IsInReach: true } && controller.ItemsPool.CanMergeToNextLevel(item);

    private void Place(Cell from, Cell to, float time)
    {
        float way = settings.lerpPosCurve.At(time);
        Vector3 place = Vector3.Lerp(from.Transform.Position, to.Transform.Position, Math.Clamp(way, 0, 1));
        from.Item!.CarryTo(place + from.Transform.Up * settings.upCurve.At(way), isExact: true);
    }
}
