/*
 * Shows merge items on the board and the two windows that tell of them. Items and placeholders
 * stand on cells made by hand at the board's cell size, without a real board. AddLocked builds one
 * placeholder and serves both the row of three and the offer, which is opened by tapping it.
 * Wherever an item is shown, its statuette's model is fetched first, so that it is there when the
 * picture is taken.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Merge.Table;
using Game.Shell;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;

namespace Gallery.Exhibits;

/// <summary>Items as the merge board has them.</summary>
internal static class MergeExhibits
{
    public static readonly Exhibit[] All =
    [
        new("merge/items", ShowItems, 1.06f) { Width = 1200, Height = 700 },
        new("merge/locked", ShowLocked, 0.5f) { Width = 900, Height = 400 },
        new("windows/new-level", ShowNewLevel, 1.2f, 1.6f, 3.5f) { Width = 540, Height = 960 },
        new("windows/offer", ShowOffer, 2) { Width = 540, Height = 960 },
    ];

    /// <summary>Placeholders: one to wait for, one that an advertisement would open as well, and one that must be won.</summary>
    private static void ShowLocked(Room room)
    {
        Models.ServeTo(room.Loop);
        room.AddFloor(14);
        room.Look(new Vector3(0, 13, 8), new Vector3(0, 0, 0.2f), 16);
        // The index picks the case: 0 has no feature, 1 can be opened by an advertisement, and 2
        // has that feature too but is unique.
        for (int i = 0; i < 3; i++)
        {
            SceneObject place = room.Scene.Create("Cell");
            place.Transform.Position = new Vector3(i - 1, 0, 0) * MergeBoard.CellSize;
            AddLocked(place, i > 0 ? new ItemUnlockByAd() : null, isUnique: i == 2);
        }
    }

    /// <summary>
    /// Needs an object without a Cell, since it adds one. A null feature is allowed and means there
    /// is no other way to open the place.
    /// </summary>
    private static LockedItem AddLocked(SceneObject to, ItemUnlockByAd? feature, bool isUnique = false)
    {
        Models.Get([new("padlock"), new("gift")]);
        // The result is not checked: the part must exist at level 0, or reading its item on the
        // next line fails.
        PartsContent.Of(to.Loop).TryGetItem(PartType.Hands_Hander, 0, out ItemData data);
        Models.Get([data.Item!.Value!.Object.GetInChildren<Statuette>()!.Model]);
        LockedItem locked = LockedPartLook.Template.AddTo(to).Require<LockedItem>();
        // Set before Init, so that the placeholder already knows it when it is set up.
        locked.IsUnique = isUnique;
        locked.Init(4, PartType.Hands_Hander, to.Add<Cell>());
        locked.SetFeature(feature, static () => { });
        return locked;
    }

    private static void ShowOffer(Room room)
    {
        PlayerServices.Open(room);
        SceneObject cell = room.Scene.Create("Cell");
        // Far below the view: the placeholder is needed only to be tapped, and the popup is what
        // the picture is for.
        cell.Transform.Position = new Vector3(0, -500, 0);
        LockedItem locked = AddLocked(cell, new ItemUnlockByAd());
        // The tap opens its popup through this service, so it has to be given first.
        locked.SetPopupsServices(new PopupsService(PopupsCollection.Of(GameContent.Of(room.Loop))));
        locked.OnTap();
    }

    private static void ShowNewLevel(Room room)
    {
        Container services = PlayerServices.Open(room);
        BodyItemsData parts = PartsContent.Of(room.Loop);
        // Both the level before and the new one are baked; a level that is missing is passed over.
        for (int level = 1; level <= 2; level++)
            if (parts.TryGetItem(PartType.Hands_Hander, level, out ItemData data))
                Models.Get([data.Item!.Value!.Object.GetInChildren<Statuette>()!.Model]);
        // What stands for health and damage in the two lines below the part.
        Models.Get([new("heart"), new("damage")]);
        services
            .Resolve<UIOverlay3DCtrl>()
            .OpenWindow(Screens3D.NewLevelBodyPart, new BodyPartNewLvlData(PartType.Hands_Hander, 2, isNewTier: false));
        // Asked for again, because the data found in the loop does not outlive it.
        parts.TryGetItem(PartType.Hands_Hander, 2, out ItemData made);
        // What merging it would tell.
        BodyItem item = Orix.Pool.ItemsPool.GetItem(made.Item!.Value!)!;
        // The item serves only as the argument of the call below, so it is hidden and does not
        // stand about in the room.
        item.Object.ActiveSelf = false;
        Gloomhold.Services.CallOnCreateNewItemAfterMerge(item);
    }

    /// <summary>Four parts over their levels; the last column is in the player's hand and moves to the right.</summary>
    private static void ShowItems(Room room)
    {
        Models.ServeTo(room.Loop);
        room.AddFloor(14);
        room.Look(new Vector3(0, 13, 8), new Vector3(0, 0, 0.3f), 32);
        BodyItemsData parts = PartsContent.Of(room.Loop);
        // Levels count from zero. They are not in order: the last column, the carried one, has
        // level 2.
        int[] levels = [0, 1, 4, 9, 2];
        StylesContent.Of(room.Loop).TryGetComplect(ItemComplectType.Monster, out ItemComplect style);
        // Rows are the parts of the monster set and columns the levels. Subtracting 2 and 1.5
        // centres five columns and four rows; a set with another number of parts would stand off
        // centre.
        for (int row = 0; row < style.parts.Length; row++)
        for (int column = 0; column < levels.Length; column++)
        {
            // Every part of the set must have all five levels, as the result is used unchecked.
            parts.TryGetItem(style.parts[row].type, levels[column], out ItemData data);
            Models.Get([data.Item!.Value!.Object.GetInChildren<Statuette>()!.Model]);
            SceneObject place = room.Scene.Create("Cell");
            place.Transform.Position = new Vector3(column - 2, 0, row - 1.5f) * MergeBoard.CellSize;
            BodyItem item = Orix.Pool.ItemsPool.GetItem(data.Item.Value, place, false)!;
            item.ModelContainer!.ChangeTransformOnGrid(item.GridLocalTransform);
            // Only the fourth column shows its effect, and the carried one goes without an
            // indicator.
            item.Show(0, showFx: column == 3, showIndicator: column < 4);
            // The hook runs before each frame, so the item is carried anew for every picture. It
            // moves 1.5 units a second: at 1.06 seconds it is about 1.6 to the right of its cell
            // and 0.75 above it. While the clock stands still the shift is zero. Item and place
            // are declared inside the loop, so each hook keeps its own pair.
            if (column == 4)
                room.Loop.Hook(
                    GameLoop.Phase.BeforeFrame,
                    0,
                    () =>
                        item.CarryTo(
                            place.Transform.Position
                                + new Vector3(room.Loop.Clock.Delta > 0 ? 1.5f * (float)room.Loop.Clock.Now : 0, 0.75f, 0)
                        )
                );
        }
    }
}
