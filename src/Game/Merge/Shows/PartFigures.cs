using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Board;
using Game.Shell.WorldWindows;

namespace Game.Merge.Shows;

/// <summary>Parts as figures for the windows in the round.</summary>
internal static class PartFigures
{
    /// <summary>Everything there is to show of a part at a level, or nothing of it.</summary>
    public static bool TryRead(this IBodyPartsDB parts, PartType part, int level, out ItemData item, out PlayerItemData kind)
    {
        kind = null!;
        if (
            !parts.TryGetItemByQueue(part, level, out item)
            || !item.IsValid()
            || !parts.TryGetItemTypeData(part, out PlayerItemData? found)
        )
            return false;
        kind = found;
        return ModelOf(item) is not null;
    }

    public static SceneObject Make(Scene scene, in ItemData item)
    {
        SceneObject figure = scene.Create("Figure");
        ModelKey model = ModelOf(item)!.Value;
        figure.AddChild("Part").Add<Statuette>(part => (part.Model, part.ShowsItsLength) = (model, true));
        return figure;
    }

    /// <summary>How a part stands in a window to begin with.</summary>
    public static PrefabInfo PlaceOf(in ItemData item) =>
        item.Item!.Value!.Object.GetInChildren<ItemModelContainer>(includeInactive: true)?.GetPrefabInfo(isPrefab: false)
        ?? default;

    public static ModelKey? ModelOf(in ItemData item) =>
        item.Item?.Value?.Object.GetInChildren<Statuette>(includeInactive: true)?.Model;
}
