namespace Game.Kinds;

/// <summary>Says on a kind of part where it sits, and whether it is gear worn in every mode.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SlotAttribute(PlayerItemType type, bool isMeta = false) : Attribute
{
    public PlayerItemType type { get; } = type;
    public bool isMeta { get; } = isMeta;
}
