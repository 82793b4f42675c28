namespace Game.Merge;

/// <summary>Shows the currencies of the part styles flying in, for trying things out. Until it is built its slot stays empty.</summary>
public sealed class ItemComplectsService;
