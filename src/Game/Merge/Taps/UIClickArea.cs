using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Merge.Taps;

/// <summary>Every tap on it brings money.</summary>
public sealed class UIClickArea : Component
{
    private MergeClickerService _mergeClicker = null!;

    public Button ClickArea { get; set; } = null!;

    public void Construct(MergeClickerService mergeClicker) => _mergeClicker = mergeClicker;

    protected override void WhenCreated() => ClickArea.Clicked.Add(Tap);

    private void Tap()
    {
        InputState input = Loop.Get<InputState>();
        Vector2 share = input.Pointer.Position / input.Size;
        // Pixels are counted downwards, shares upwards.
        _mergeClicker.SimulateClick(share with { Y = 1 - share.Y }, MergeClickerService.ClickType.User);
    }
}
