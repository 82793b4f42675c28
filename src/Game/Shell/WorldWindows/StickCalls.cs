using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Shell.WorldWindows;

/// <summary>Sends the stick away and brings it back. Windows that fill the screen do so without knowing the battle.</summary>
public static class StickCalls
{
    public static ref Action? OnHide => ref Current.Hide;
    public static ref Action? OnShow => ref Current.Show;

    private static Slots Current => GameLoop.Current.GetOrCreate<Slots>();

    public static void CallOnHide() => Faults.CallEach(OnHide);

    public static void CallOnShow() => Faults.CallEach(OnShow);

    private sealed class Slots
    {
        public Action? Hide;
        public Action? Show;
    }
}
