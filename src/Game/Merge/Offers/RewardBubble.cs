using System.Globalization;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Merge.Board;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Merge.Offers;

/// <summary>
/// Floats over a free cell for a while and may be tapped. It takes nobody's place: when something is put where it is,
/// it drifts on to the next cell that is free and has no bubble, and bursts when there is none.
/// </summary>
public sealed class RewardBubble : Component
{
    private const float GrowTime = 0.45f;
    private const float Drift = 9;

    private Cell? _cell;
    private float _left;
    private bool _isPlaced;

    public event Action? TimeRanOut;

    /// <summary>It burst, as the board has filled up.</summary>
    public event Action? PlaceWasTaken;
    public event Action? Tapped;

    public Button Button { get; set; } = null!;
    public Image Content { get; set; } = null!;
    public Label TimerText { get; set; } = null!;
    public CanvasGroup Group { get; set; } = null!;

    public MergeGrid Grid { get; set; } = null!;

    /// <summary>All bubbles of this board: none may hide another.</summary>
    public IReadOnlyList<RewardBubble> Bubbles { get; set; } = [];

    /// <summary>The one that looks at the board.</summary>
    public Camera Camera { get; set; } = null!;

    /// <summary>Rather than burst it takes the place of one that comes again.</summary>
    public bool ComesOnlyOnce { get; set; }

    /// <summary>Its clock stands: another style is shown, or the player is asked about it.</summary>
    public bool IsPaused { get; set; }

    public void Show(Cell cell, float seconds, Surface content)
    {
        (_cell, _left, Content.Surface) = (cell, seconds, content);
        (Object.ActiveSelf, IsPaused, _isPlaced) = (true, false, false);
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(1, GrowTime).With(Ease.OutBack);
        EveryFrame();
    }

    /// <summary>Where something that it held would land.</summary>
    public Cell? FindPlace()
    {
        if (_cell is not null && FitsOver(_cell))
            return _cell;
        foreach (Cell cell in Grid.Cells)
            if (FitsOver(cell))
                return cell;
        return ComesOnlyOnce ? Grid.GetEmptyCell() : null;
    }

    public bool FitsOver(Cell cell)
    {
        if (!cell.IsEmpty)
            return false;
        foreach (RewardBubble other in Bubbles)
            if (other != this && other is { IsPaused: false, Object.ActiveSelf: true } && other._cell == cell)
                return false;
        return true;
    }

    public void Hide() => Object.ActiveSelf = false;

    protected override void WhenCreated()
    {
        Button.Clicked.Add(() => Tapped?.Invoke());
        Object.ActiveSelf = false;
    }

    protected override void EveryFrame()
    {
        bool isBusy = IsPaused || UIEvents.IsAnyWindowOpen<Screens3D>();
        (Group.Alpha, Group.BlocksPointer) = (IsPaused ? 0 : 1, !isBusy);
        if (isBusy)
            return;
        _cell = FindPlace();
        // Nobody sees it run out below the settings or the battle pass.
        if (Object.Require<Rect>().IsInReach())
            _left -= Clock.Delta;
        if (_cell is null || _left <= 0)
        {
            Hide();
            (_cell is null ? PlaceWasTaken : TimeRanOut)?.Invoke();
            return;
        }
        Follow(_cell);
        if (float.IsInfinity(_left))
        {
            TimerText.Text = "FREE";
            return;
        }
        int seconds = (int)MathF.Ceiling(_left);
        TimerText.Text = string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
    }

    private void Follow(Cell cell)
    {
        Vector3 pixel = Camera.ToScreen(cell.Transform.Position);
        Rect rect = Object.Require<Rect>();
        Vector2 place = Stage.Of(Loop).WindowToStage(new Vector2(pixel.X, pixel.Y));
        rect.AnchoredPosition = _isPlaced ? Vector2.Lerp(rect.AnchoredPosition, place, MathF.Min(Clock.Delta * Drift, 1)) : place;
        _isPlaced = true;
    }
}
