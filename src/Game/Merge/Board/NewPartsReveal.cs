using System.Collections;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Styles;
using Game.Menu;
using Game.Merge.Grids;
using Game.Screens;
using Game.Shell.Saves;
using Game.Toolkit.Windows;

namespace Game.Merge.Board;

/// <summary>
/// Makes a moment of the parts that the last battle has opened: what stood for each gives way, and the part is introduced.
/// They are the player's already, so nothing is lost when the show breaks off.
/// </summary>
public sealed class NewPartsReveal : Component
{
    private const float HideTime = 1.35f;
    private const float LookTime = 0.5f;
    private const float UnblockDelay = 0.25f;

    private readonly List<(PartType Part, bool IsNews)> _opened = [];
    private readonly List<BodyItem> _hidden = [];
    private MergeGridsService _grids = null!;
    private SavesService _saves = null!;
    private bool _isShowing;

    /// <summary>A part lies on this cell, unseen until so many seconds have passed.</summary>
    public event Action<Cell, float>? Begun;

    public MergeController Board { get; set; } = null!;

    public void Construct(MergeGridsService grids, SavesService saves)
    {
        (_grids, _saves) = (grids, saves);
        _grids.LockedParts.Opened += Remember;
    }

    protected override void WhenCreated() => Board.StyleShown += Follow;

    protected override void WhenDisabled() => BreakOff();

    protected override void WhenDestroyed()
    {
        Board.StyleShown -= Follow;
        _grids?.LockedParts.Opened -= Remember;
    }

    private void Remember(PartType part) => _opened.Add((part, _saves.ActualData.SurvivorData.MetaData.TryUnlockPart(part)));

    private void Follow(ItemComplect style, bool isOpen)
    {
        BreakOff();
        if (_opened.Count > 0 && IsActiveAndEnabled)
            StartRoutine(Show([.. _opened]));
        _opened.Clear();
    }

    private IEnumerator Show((PartType Part, bool IsNews)[] opened)
    {
        _isShowing = true;
        foreach (Cell cell in Board.Grid.Cells)
            if (
                cell.Item is { Level: 0 } item
                && Array.Exists(opened, one => one.Part == item.Type)
                && _hidden.TrueForAll(other => !other.IsLike(item))
            )
            {
                _hidden.Add(item);
                item.Show(false, showIndicator: false);
                Begun?.Invoke(cell, HideTime);
            }
        // The screen over the board opens in this same frame.
        yield return null;
        UIEvents.SendData(MainMenu.MainMerge, new SetRaycastBlock(true));
        yield return new WaitSeconds(HideTime);
        ShowHidden();
        yield return new WaitSeconds(LookTime);
        foreach ((PartType part, bool isNews) in opened)
            if (isNews)
                UIEvents.ShowWindow(Screens3D.UnlockBodyPart, new BodyPartUnlockData(part, 0));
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
    }
}
