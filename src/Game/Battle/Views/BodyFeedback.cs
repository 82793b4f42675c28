namespace Game.Battle.Views;

/// <summary>What the looks of a body answer to: it moves, lights up, stirs up dust.</summary>
public enum BodyFeedback
{
    /// <summary>A blow that hurts.</summary>
    Struck,

    /// <summary>The last one.</summary>
    Felled,

    /// <summary>All of its weight comes down on the ground.</summary>
    Thud,
}
