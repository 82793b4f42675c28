using Engine.Drawing;
using Engine.Scenes;
using Game.Looks;

namespace Game.Merge.Board;

/// <summary>What the border of a cell shows while an item is carried about.</summary>
public sealed class CellIndicator : Component
{
    private bool _onMerge;

    public event Action? Changed;

    public Colour DefaultColor { get; set; } = Colour.White;
    public Colour OnMergeTargetColor { get; set; } = Colour.FromRgb(Palette.Lime);

    public bool IsShown { get; private set; }
    public Colour Colour { get; private set; } = Colour.White;

    /// <summary>A merge target goes back to its own colour instead of going out.</summary>
    public void Acivate(bool isActive) => Show(isActive || _onMerge, isActive || !_onMerge ? DefaultColor : OnMergeTargetColor);

    public void OnTargetMerge()
    {
        _onMerge = true;
        Show(true, OnMergeTargetColor);
    }

    public void Reset()
    {
        _onMerge = false;
        Show(false, DefaultColor);
    }

    private void Show(bool isShown, Colour colour)
    {
        if (isShown == IsShown && colour == Colour)
            return;
        (IsShown, Colour) = (isShown, colour);
        Changed?.Invoke();
    }
}
