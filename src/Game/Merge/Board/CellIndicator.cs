using Engine.Drawing;
using Engine.Scenes;
using Game.Looks;

namespace Game.Merge.Board;

/// <summary>What the border of a cell shows while an item is carried about.</summary>
public sealed class CellIndicator : Component
{
    public event Action? Changed;

    public Colour DefaultColor { get; set; } = Colour.White;
    public Colour OnMergeTargetColor { get; set; } = Colour.FromRgb(Palette.Orange);

    /// <summary>The carried item hovers here.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The carried item would merge with the one here.</summary>
    public bool IsMergeTarget { get; private set; }

    /// <summary>A merge target has its own colour until the item comes to it.</summary>
    public Colour Colour => IsMergeTarget && !IsActive ? OnMergeTargetColor : DefaultColor;

    public void Acivate(bool isActive) => Show(isActive, IsMergeTarget);

    public void OnTargetMerge() => Show(IsActive, isMergeTarget: true);

    public void Reset() => Show(false, false);

    private void Show(bool isActive, bool isMergeTarget)
    {
        if ((isActive, isMergeTarget) == (IsActive, IsMergeTarget))
            return;
        (IsActive, IsMergeTarget) = (isActive, isMergeTarget);
        Changed?.Invoke();
    }
}
