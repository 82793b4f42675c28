/*
 * Pairs gaits with one shared list of acts to make the ready-made body kinds, each built once and
 * kept for the life of the program.
 */
namespace Engine.Motion;

/// <summary>The usual sorts of bodies. They all know the same acts; what differs is how they get about.</summary>
public static class Bodies
{
    /// <summary>
    /// Has to stay above the kinds: static initializers run from top to bottom, so a kind declared
    /// before this list would be built with null.
    /// </summary>
    public static IReadOnlyList<Act> Acts { get; } =
    [
        new(Clips.Death) { While = "death", Covers = 1 },
        new(Clips.Fall) { While = "fall", Covers = 1 },
        new(Clips.Land)
        {
            Trigger = "land",
            Covers = 0.8f,
            Fade = 0.03f,
        },
        new(Clips.Hit) { Trigger = "hit", Fade = 0.03f },
        new(Clips.Attack)
        {
            Trigger = "attack",
            Covers = 0.3f,
            Fade = 0.08f,
        },
        new(Clips.Celebrate) { While = "celebrate", Covers = 1 },
    ];

    public static BodyKind Walker { get; } = new(Gaits.Walk, Acts);
    public static BodyKind Treaded { get; } = new(Gaits.Treads, Acts);
    public static BodyKind Floating { get; } = new(Gaits.Hover, Acts);
    /// <summary>
    /// Shorter, quicker steps than the defaults of 1.1 and 2.8; the two below go the other way.
    /// </summary>
    public static BodyKind ManyLegged { get; } = new(Gaits.Scuttle, Acts) { StepLength = 0.8f, QuickestSteps = 3.5f };
    public static BodyKind Hopping { get; } = new(Gaits.Hop, Acts) { StepLength = 1.4f, QuickestSteps = 2.2f };
    public static BodyKind Slithering { get; } = new(Gaits.Slither, Acts) { StepLength = 1.6f, QuickestSteps = 1.8f };
}
