using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Texts;

/// <summary>Writes a label once there is a game to take its words from: layouts are drawn up before.</summary>
internal sealed class Wording : Component
{
    public Func<MenuTexts, string> Words { get; set; } = static _ => "";

    protected override void WhenCreated() => Object.Require<Label>().Text = Words(MenuTexts.Of(Loop));
}

internal static class WordingExtensions
{
    public static Label Says(this Label label, Func<MenuTexts, string> words)
    {
        label.Object.Add<Wording>(wording => wording.Words = words);
        return label;
    }

    public static Button Says(this Button button, Func<MenuTexts, string> words)
    {
        button.Object.GetInChildren<Label>()!.Says(words);
        return button;
    }
}
