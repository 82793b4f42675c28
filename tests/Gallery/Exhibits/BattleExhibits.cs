using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Running;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Shell;

namespace Gallery.Exhibits;

/// <summary>Things of the battle, alive in a real one.</summary>
internal static class BattleExhibits
{
    private const float Spacing = 14;

    public static readonly Exhibit[] All = [new("battle/entities", ShowEntities, 0.2f, 1) { Width = 1200 }];

    /// <summary>One of every file below "entities/", side by side.</summary>
    private static void ShowEntities(Room room)
    {
        Container container = OpenBattle(room, Gamemode.Floors);
        var templates = container.Resolve<EntityTemplates>();
        string[] names = [.. templates.Names];
        int columns = (int)MathF.Ceiling(MathF.Sqrt(names.Length));
        float half = (columns - 1) * Spacing / 2;
        room.AddFloor(half * 2 + 20);
        room.Look(new Vector3(0, half * 2 + 24, half * 3 + 36), Vector3.Zero, 30);
        for (int i = 0; i < names.Length; i++)
            container
                .Resolve<WorldObjectAspect>()
                .CreateView(
                    container.Resolve<World>().Create(),
                    templates.Get(names[i]),
                    new Vector3(i % columns * Spacing - half, 0, i / columns * Spacing - half),
                    Quaternion.Identity
                );
    }

    internal static Container OpenBattle(Room room, Gamemode mode)
    {
        Models.ServeTo(room.Loop);
        var container = new Container(room.Scene);
        BattleServices.Bind(container, room.Scene, mode);
        container.Build();
        return container;
    }
}
