using Engine.Driving;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Whatever comes over the menu by itself is taken and closed.</summary>
internal static class News
{
    private static readonly string[] s_answers =
    [
        "Open!",
        "Great!",
        "That's all",
        "OK",
        "Hello!",
        "Let's see",
        "No thanks",
        "Leave it",
        "Give up",
        "Continue",
    ];

    /// <returns>False when there is nothing of the kind.</returns>
    public static bool Read(Driver player)
    {
        string screen = player.Do("print screen");
        // A boss's treasure may still lie behind other news.
        if (
            screen.Contains("treasure", StringComparison.Ordinal)
            && !screen.Contains("That's all", StringComparison.Ordinal)
            && !screen.Contains("| Great!", StringComparison.Ordinal)
            && !screen.Contains("| Open!", StringComparison.Ordinal)
        )
        {
            for (int chest = 1; chest <= 9; chest++)
                if (player.Do("print screen").Contains("treasure", StringComparison.Ordinal))
                    player.Do($"tap Chest {chest}");
            return true;
        }
        if (Array.Find(s_answers, answer => screen.Contains($"| {answer}", StringComparison.Ordinal)) is not { } close)
            return UIEvents.IsAnyWindowOpen<Screens3D>() || PopupsService.IsAnyInTheWay;
        player.Do($"tap {close}");
        return true;
    }
}
