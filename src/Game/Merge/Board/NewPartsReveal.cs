using System.Collections;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Grids;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Merge.Board;

/// <summary>
/// Makes a moment of the parts that have just been opened: what stood for each gives way, and the part is introduced.
/// They are the player's already, so nothing is lost when the show breaks off.
/// </summary>
public sealed class NewPartsReveal : Component
{
    private const float HideTime = 1.35f;
    private const float LookTime = 0.5f;
    private const float UnblockDelay = 0.25f;

    private readonly List<PartType> _opened = [];
    private readonly List<BodyItem> _hidden = [];
    private MergeGridsService _grids = null!;
    private bool _isShowing;

    /// <summary>A part lies on this cell, unseen until so many seconds have passed.</summary>
    public event Action<Cell, float>? Begun;

    public MergeController Board { get; set; } = null!;

    public void Construct(MergeGridsService grids)
    {
        _grids = grids;
        _grids.PartOpened += Remember;
    }

    protected override void WhenCreated() => Board.StyleShown += Follow;

    protected override void WhenDisabled() => BreakOff();

    protected override void WhenDestroyed()
    {
        Board.StyleShown -= Follow;
        _grids?.PartOpened -= Remember;
    }

    private void Remember(PartType part, bool isOnBoard)
    {
        _opened.Add(part);
        if (isOnBoard)
            Begin();
    }

    private void Follow(ItemComplect style, bool isOpen) => Begin();

    private void Begin()
    {
        BreakOff();
        if (_opened.Count > 0 && IsActiveAndEnabled)
            StartRoutine(Show([.. _opened]));
        _opened.Clear();
    }

    private IEnumerator Show(PartType[] opened)
    {
        _isShowing = true;
        foreach (Cell cell in Board.Grid.Cells)
            if (cell.Item is { Level: 0 } item && opened.Contains(item.Type) && _hidden.TrueForAll(other => !other.IsLike(item)))
            {
                _hidden.Add(item);
                item.Show(false, showIndicator: false);
                Begun?.Invoke(cell, HideTime);
            }
        // The screen over the board opens in this same frame.
        yield return null;
        UIEvents.SendData(MainMenu.MainMerge, new SetRaycastBlock(true));
        EventAggregator.Invoke(new ProcessFunction(ProcessFunctionType.LockedItem, ProcessFunction.Begun));
        yield return new WaitSeconds(HideTime);
        ShowHidden();
        yield return new WaitSeconds(LookTime);
        foreach (PartType part in opened)
            _grids.ShowUnlockScreen(part);
        yield return new WaitSeconds(UnblockDelay);
        BreakOff();
    }

    private void ShowHidden()
    {
        foreach (BodyItem item in _hidden)
            if (item.Cell is not null)
                item.Show(0, showFx: true, showIndicator: true);
        _hidden.Clear();
    }

    private void BreakOff()
    {
        if (!_isShowing)
            return;
        _isShowing = false;
        StopRoutines();
        ShowHidden();
        UIEvents.SendData(MainMenu.MainMerge, new SetRaycastBlock(false));
        EventAggregator.Invoke(new ProcessFunction(ProcessFunctionType.LockedItem, ProcessFunction.Over));
    }
}
