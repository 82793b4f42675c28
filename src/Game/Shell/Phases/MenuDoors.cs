using Engine.Scenes;
using Engine.Storage;

namespace Game.Shell.Phases;

/// <summary>After how many battles won each part of the menu opens. Written in content/doors.json.</summary>
public sealed record MenuDoors(int Wardrobe, int Duels, int Heroes, int Tapping, int Bonuses, int BattlePass)
{
    private const string File = "doors";

    public static void Declare(ContentFolder content) => content.Declare<MenuDoors>(File);

    public static MenuDoors Of(GameLoop loop) => GameContent.Of(loop).Read<MenuDoors>(File);
}
