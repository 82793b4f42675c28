using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Screens;

/// <summary>What the battle asks of its screens, without knowing them.</summary>
public static class UIEventServices
{
    public static event Action OnShowJoystick
    {
        add => Current.ShowJoystick += value;
        remove => Current.ShowJoystick -= value;
    }

    public static event Action OnHideJoystick
    {
        add => Current.HideJoystick += value;
        remove => Current.HideJoystick -= value;
    }

    private static Slots Current => GameLoop.Current.TryGet<Slots>() ?? GameLoop.Current.Install(new Slots());

    public static void CallOnShowJoystick() => Faults.CallEach(Current.ShowJoystick);

    public static void CallOnHideJoystick() => Faults.CallEach(Current.HideJoystick);

    private sealed class Slots
    {
        public Action? ShowJoystick { get; set; }
        public Action? HideJoystick { get; set; }
    }
}
