/*
 * Stages the game's merge screen without a merge. Show opens the player services, bakes the
 * models, builds the canvas, the close button and an anchor, and hands them to a MergeManager. The
 * event for a new merged item comes last, because the manager has to be in place by then. AddInfo
 * builds the card from the fixed texts in s_values, so its words and numbers do not follow the
 * catalogue.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Shows;

namespace Gallery.Exhibits;

/// <summary>A part's new level, worn by the hero on a screen of its own.</summary>
internal static class ShowcaseExhibit
{
    public static readonly Exhibit[] All = [new("merge/showcase", Show, 1.6f, 1) { Width = 720, Height = 900 }];

    /// <summary>
    /// Positions inside the Values area. Entries with y 0 share one row, and AddInfo gives those a
    /// narrower label.
    /// </summary>
    private static readonly (string Text, float X, float Y)[] s_values =
    [
        ("Level 5", -250, 0),
        ("Damage", -60, 0),
        ("12", 90, 0),
        ("18", 250, 0),
        ("Slaps harder", 0, -70),
    ];

    private static void Show(Room room)
    {
        Container services = PlayerServices.Open(room);
        room.AddFloor(3);
        room.Look(new Vector3(0, 2.4f, 9), new Vector3(0, 1.4f, 0), 34);
        // Levels count from 0, so 4 is what the card calls Level 5. The catalogue must hold this
        // part at that level with at least one body part, as its first entry is read next.
        PartsContent.Of(room.Loop).TryGetItem(PartType.Hands_Hander, 4, out ItemData data);
        UnitPart worn = data.bodyPart![0].bodyPart!.Value!;
        Models.Get([worn.Model, new("monster-body"), new("monster-head"), new("monster-hands"), new("monster-legs")]);

        SceneObject screen = room.Scene.AddCanvas("Showcase");
        MergeScreenInfo info = AddInfo(screen);
        Button close = screen.AddTextButton("Great!", Style.Main, Style.Title, 420, 150);
        close.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 60);
        SceneObject anchor = room.Scene.Create("Anchor");
        MergeManager manager = room
            .Scene.Create("Showcase manager")
            .Add<MergeManager>(made =>
            {
                (made.ScreenInfo, made.MergeScreen, made.Button) = (info, screen, close);
                made.PlayerModelAnchor = anchor.Transform;
                made.Construct(services.Resolve<HeroBuilderService>());
            });
        Gloomhold.Services.CallOnCreateNewItemAfterMerge(Orix.Pool.ItemsPool.GetItem(data.Item!.Value!, manager.Object, false)!);
        // Must follow the event: the index needs the manager to have a child.
        manager.Object.Children[0].ActiveSelf = false;
    }

    private static MergeScreenInfo AddInfo(SceneObject screen)
    {
        SceneObject card = screen.AddPanel("Info", Style.Board, 760, 250).PinTo(0.5f, 1).At(0, -40).Object;
        card.AddLabel("Big hands", Style.Caption, 700, 80).Object.Require<Rect>().At(0, 70);
        SceneObject values = card.AddArea("Values", 0, 0).Object;
        foreach ((string text, float x, float y) in s_values)
            values.AddLabel(text, Style.Small with { Size = 46 }, y == 0 ? 220 : 600, 70).Object.Require<Rect>().At(x, y);
        // 170 is midway between 12 at 90 and 18 at 250, so the arrow leads from the old value to
        // the new.
        values.AddImage(Icons.Play, 44).Object.Require<Rect>().At(170, 0);
        // The group spans the values but not the caption, which hangs on the card itself.
        return card.Add<MergeScreenInfo>(info => info.Values = values.Add<CanvasGroup>());
    }
}
