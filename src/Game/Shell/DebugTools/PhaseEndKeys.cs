using Game.Shell.Phases;

namespace Game.Shell.DebugTools;

/// <summary>The function keys F1 to F7 end the phase in each way there is, without any result, to try them out.</summary>
internal sealed class PhaseEndKeys : TestKeys
{
    /// <summary>Only there for tests; never for players.</summary>
    internal sealed record Switch(bool IsOn);

    public ASceneModule Module { get; set; } = null!;

    protected override void WhenCreated()
    {
        for (int way = 1; way <= 7; way++)
        {
            var end = (EndModuleType)way;
            On($"F{way}", () => Module.EndModule(end, [null]));
        }
    }
}
