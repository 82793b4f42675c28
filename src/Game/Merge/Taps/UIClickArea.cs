using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Merge.Taps;

/// <summary>Every tap on it brings money, the moment the finger comes down. Until the hero pays, he only gives way to it.</summary>
public sealed class UIClickArea : Component, IPressHandler, IWindowOpeningHandler
{
    private DataProvider<MergeClickerService> _clicker = null!;
    private TappingDoors _doors = null!;

    public void Construct(DataProvider<MergeClickerService> clicker, TappingDoors doors) => (_clicker, _doors) = (clicker, doors);

    public void OnOpening() => _clicker.Value?.AutoClicksModule.FindArea = FindArea;

    public void PointerDown(in PointerEvent pointer)
    {
        if (_doors.IsTappingOpen)
            _clicker.Value?.SimulateClick(ToShare(pointer.Pixel), MergeClickerService.ClickType.User);
        else
            _clicker.Value?.Poke();
    }

    public void PointerUp(in PointerEvent pointer) { }

    /// <summary>Pixels are counted downwards, shares upwards.</summary>
    private Vector2 ToShare(Vector2 pixel)
    {
        Vector2 share = pixel / Stage.Of(Loop).WindowSize;
        return share with { Y = 1 - share.Y };
    }

    /// <summary>Taps that come by themselves keep to the middle, where the hero surely is.</summary>
    private AutoClicksModule.ClickArea FindArea()
    {
        Rect rect = Object.Require<Rect>();
        Vector2 least = ToShare(rect.ToPixel(rect.Centre - rect.Size / 4));
        Vector2 most = ToShare(rect.ToPixel(rect.Centre + rect.Size / 4));
        return new(least.X, most.X, least.Y, most.Y);
    }
}
