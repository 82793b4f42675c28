namespace Game.Menu.Heroes;

/// <summary>
/// Where a row of acts stands. Act number i is in the middle at the time -i. Four anchors carry the acts in sight; they go
/// round, so that an act stays on its anchor while it passes by.
/// </summary>
public readonly record struct ScrollSnapshot(
    float scrollT,
    int closestLevel,
    int leftLevel,
    int rightLevel,
    int closestAnchor,
    int leftAnchor,
    int rightAnchor
)
{
    public const int Anchors = 4;

    /// <summary>The anchor of the first act.</summary>
    public const int MiddleAnchor = 2;

    public float LeftT => MathF.Ceiling(scrollT);
    public float RightT => MathF.Floor(scrollT);

    /// <summary>In the very middle it is the one on the left.</summary>
    public float ClosestT => MathF.Abs(scrollT - LeftT) > 0.5f ? RightT : LeftT;
    public float LevelsBlendT => MathF.Abs(scrollT - LeftT);
    public float DistToClosest => MathF.Abs(scrollT - ClosestT);

    public static ScrollSnapshot At(float time, int levels)
    {
        float inside = Math.Clamp(time, Math.Min(1 - levels, 0), 0);
        int closest = AnchorAt(MathF.Round(inside, MidpointRounding.ToEven));
        int left = AnchorAt(MathF.Ceiling(inside));
        int right = AnchorAt(MathF.Floor(inside));
        return new(inside, LevelOn(inside, closest), LevelOn(inside, left), LevelOn(inside, right), closest, left, right);
    }

    /// <summary>The act that an anchor carries; it may lie before the first one or after the last.</summary>
    public static int LevelOn(float time, int anchor) =>
        anchor - MiddleAnchor + Anchors * (((int)MathF.Ceiling(-time) + (Anchors - anchor) - 1) / Anchors);

    /// <summary>How many acts an anchor is from the middle, to the right.</summary>
    public static float PlaceOf(float time, int anchor)
    {
        float turn = anchor + time;
        return turn - Anchors * MathF.Floor(turn / Anchors) - MiddleAnchor;
    }

    private static int AnchorAt(float wholeTime) => ((int)MathF.Abs(wholeTime) + MiddleAnchor) % Anchors;
}
