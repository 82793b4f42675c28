namespace Engine.Sculpting;

/// <summary>A model as a recipe: a name and the function that shapes it, told the merge level.</summary>
public sealed record Sculpture(string Name, Action<Sculpt, int> Shape, Skeleton? Skeleton = null)
{
    /// <summary>How many levels look different; higher ones look like the last.</summary>
    public int Levels { get; init; } = 1;
}
