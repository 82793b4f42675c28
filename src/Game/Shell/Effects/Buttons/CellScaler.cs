using Engine.Scenes;

namespace Game.Shell.Effects.Buttons;

/// <summary>A value whose number hops whenever somebody takes it.</summary>
public sealed class CellScaler : Component
{
    public int Value { get; set; }
    public Transform Text { get; set; } = null!;

    public int GetValue()
    {
        Text.Pulse((1.1f, 0.125f), (0.9f, 0.125f), (1, 0.125f)).Tween.For(this);
        return Value;
    }
}
