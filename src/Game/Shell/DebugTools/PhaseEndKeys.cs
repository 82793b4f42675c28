using Engine.Input;
using Engine.Scenes;
using Game.Shell.Phases;

namespace Game.Shell.DebugTools;

/// <summary>The function keys F1 to F7 end the phase in each way there is, without any result, to try them out.</summary>
internal sealed class PhaseEndKeys : Component
{
    /// <summary>Only there for tests; never for players.</summary>
    internal sealed record Switch(bool IsOn);

    public ASceneModule Module { get; set; } = null!;

    protected override void EveryFrame()
    {
        foreach (InputEvent happened in Loop.Get<InputState>().Events)
            if (happened is { Kind: InputKind.KeyDown, Code: ['F', >= '1' and <= '7' and var number] })
                Module.EndModule((EndModuleType)(number - '0'), [null]);
    }
}
