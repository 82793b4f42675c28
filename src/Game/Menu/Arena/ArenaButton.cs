using Engine.Interface;
using Engine.Scenes;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Menu.Arena;

/// <summary>The player wants into the arena.</summary>
public readonly record struct ArenaRun;

/// <summary>Whether the way into the arena is open.</summary>
public readonly record struct ArenaDoorData(bool IsOpen);

/// <summary>The second door beside the fight: there once the arena is.</summary>
public sealed class ArenaButton : Component, IWindowDataListener
{
    /// <summary>Makes room where both stand side by side.</summary>
    public Rect Fight { get; set; } = null!;

    /// <summary>Tells the player what is missing.</summary>
    public Func<bool> IsHeroReady { get; set; } = static () => true;

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<ArenaDoorData>(Show);

    protected override void WhenCreated() =>
        Object
            .Require<Button>()
            .Clicked.Add(() =>
            {
                if (IsHeroReady())
                    EventAggregator.Invoke(new ArenaRun());
            });

    private void Show(ArenaDoorData door)
    {
        Object.ActiveSelf = door.IsOpen;
        Fight.StandInRow(MergeTabLayout.PlaceFight, door.IsOpen ? WideMenu.PlaceFightBesideDoor : WideMenu.PlaceFight);
    }
}
