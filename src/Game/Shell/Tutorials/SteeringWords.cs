using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Tutorials;

/// <summary>A label that says how to steer, with what the player has at hand.</summary>
internal sealed class SteeringWords : Component
{
    private bool? _hasPad;

    /// <summary>What steering is good for, such as "move".</summary>
    public string Deed { get; set; } = "";

    protected override void WhenEnabled() => Write();

    /// <summary>A gamepad may come and go at any time.</summary>
    protected override void EveryFrame() => Write();

    private void Write()
    {
        bool hasPad = Loop.GetOrCreate<InputState>().HasPad;
        if (hasPad == _hasPad)
            return;
        _hasPad = hasPad;
        Object.Require<Label>().Text = (hasPad ? "Push the left stick to " : "Drag or press WASD to ") + Deed;
    }
}

internal static class SteeringWordsExtensions
{
    public static Label TellsHowTo(this Label label, string deed)
    {
        label.Object.Add<SteeringWords>(words => words.Deed = deed);
        return label;
    }
}
