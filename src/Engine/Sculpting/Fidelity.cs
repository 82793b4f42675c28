namespace Engine.Sculpting;

/// <summary>How true a skin stays to its shape while vertices are taken out of it, beside how far it may move.</summary>
/// <param name="Agreement">Cosine of how far the normals of two vertices that merge may lean apart.</param>
/// <param name="ColourCost">What straying colours cost: soft shade may coarsen, edges of colour stay.</param>
/// <param name="SmearCost">The same again for each unit of an edge: on large flat pieces colours would smear.</param>
/// <param name="BendCost">What leaning normals cost.</param>
/// <param name="LeastWidth">Of a triangle, as a share of its longest side.</param>
/// <param name="LeastTurn">Cosine of how far a triangle may turn.</param>
/// <param name="ShortensBorders">They lie buried in another piece, and who looks from afar doesn't see how deep.</param>
internal sealed record Fidelity(
    float Agreement,
    double ColourCost,
    double SmearCost,
    double BendCost,
    float LeastWidth,
    float LeastTurn,
    bool ShortensBorders
)
{
    public static Fidelity Fine { get; } = new(.8f, .01, 0, 5, .06f, .75f, ShortensBorders: false);
    public static Fidelity Rough { get; } = new(.7f, .006, .2, .5, .03f, .3f, ShortensBorders: true);
    public static Fidelity Roughest { get; } = Rough with { Agreement = .3f };

    /// <summary>For what shows as a shape of one colour: a shadow, an outline.</summary>
    public static Fidelity Silhouette { get; } = new(-.3f, .001, .02, .05, .01f, 0, ShortensBorders: true);
}
