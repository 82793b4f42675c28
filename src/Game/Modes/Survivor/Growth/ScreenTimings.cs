namespace Game.Modes.Survivor.Growth;

/// <summary>How long cards spin before they show what is on them, in seconds.</summary>
/// <param name="IconRollDuratiion">Of one picture passing by.</param>
/// <param name="NextIconDealy">From one picture to the next.</param>
/// <param name="RoletteDuration">Of the first card.</param>
/// <param name="RoletteOffset">So much longer for each further one.</param>
public sealed record ScreenTimings(
    float IconRollDuratiion = 0.35f,
    float NextIconDealy = 0.2f,
    float RoletteDuration = 1.75f,
    float RoletteOffset = 0.25f
)
{
    public static readonly ScreenTimings First = new();

    /// <summary>With ten choices a run nobody wants to wait for each.</summary>
    public static readonly ScreenTimings Later = new(0.16f, 0.09f, 0.5f, 0.1f);
}
