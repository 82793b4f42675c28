using Engine.Sculpting;

namespace Game.Looks.Creatures;

/// <summary>The bodies of enemies. A new one is listed here; content files and the gallery find it by its name.</summary>
public static class CreatureModels
{
    public static readonly Sculpture[] All =
    [
        new("mushroom", Mushroom.Shape),
        new("bat", Bat.Shape),
        new("biter", Biter.Shape),
        new("spitter", Spitter.Shape),
        new("bloater", Bloater.Shape),
        new("beetle", Beetle.Shape),
        new("jelly", Jelly.Shape),
        new("ram", Ram.Shape),
        new("toad-king", ToadKing.Shape),
        new("keeper", Beetle.ShapeKeeper),
        new("egg", Egg.Shape),
        new("crab", Crab.Shape),
    ];
}
