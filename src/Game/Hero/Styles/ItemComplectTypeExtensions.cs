using Game.Kinds;
using Toolkit.Utils;

namespace Game.Hero.Styles;

public static class ItemComplectTypeExtensions
{
    private static readonly Dictionary<ItemComplectType, string> s_tutorialIds = EnumUtils<ItemComplectType>.Values.ToDictionary(
        type => type,
        type => $"style_{type}"
    );

    /// <summary>What tutorials call the style's tab; null for no style at all.</summary>
    public static string? GetTutorialId(this ItemComplectType type) => s_tutorialIds.GetValueOrDefault(type);
}
