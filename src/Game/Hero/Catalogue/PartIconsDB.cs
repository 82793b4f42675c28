/*
 * Holds a part's pictures, one per level, as model keys alone: SlotIcon looks the drawing up in
 * the running game's PartPictures at each read, so nothing is drawn before then.
 */
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Toolkit.Debugging;

namespace Game.Hero.Catalogue;

/// <summary>The pictures of one part, by its level.</summary>
public sealed class PartIconsDB(PartIconsData data)
{
    public PartIconsData Data => data;
}

public sealed class PartIconsData(IReadOnlyList<IconData> icons)
{
    public IReadOnlyList<IconData> Icons => icons;
}

public readonly record struct IconData(ModelKey Model)
{
    public Surface SlotIcon => PartPictures.Of(GameLoop.Current).Get(Model);
}

public sealed class DropDownIconsData : SerializedDropDownFlat<PartIconsDB>;
