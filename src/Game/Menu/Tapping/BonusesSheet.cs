using Engine.Scenes;
using Game.Merge.Taps;
using Toolkit.Windows;

namespace Game.Menu.Tapping;

/// <summary>Holds the bonus buttons. It is there once the player has won enough, whatever lessons hide meanwhile.</summary>
public sealed class BonusesSheet : Component, IWindowOpeningHandler
{
    private TappingDoors _doors = null!;

    public void Construct(TappingDoors doors) => _doors = doors;

    public void OnOpening() => Object.ActiveSelf = _doors.AreBonusesOpen;
}
