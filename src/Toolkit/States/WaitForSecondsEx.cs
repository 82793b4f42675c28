using Engine.Scenes;

namespace Toolkit.States;

public static class WaitForSecondsEx
{
    /// <summary>How long a wait in game time takes.</summary>
    public static float GetSeconds(this WaitSeconds wait) => wait.Seconds;
}
