/*
 * Adds clay models to the board's grid, cells and hero slots, and ties their looks to the board's
 * events. AddTo does all the wiring, and its handlers hold what they need in captured variables,
 * such as the part a slot is waiting for. It is meant to run once for a board, since a second call
 * would add another set of models and handlers. Cells and slots share ShowItem for the card under
 * an item.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Board;
using Game.Merge.Purchase;

namespace Game.Merge.Table;

/// <summary>Puts the clay under the places of the merge board, and lets it follow what lies there.</summary>
internal static class TableLook
{
    private static readonly ModelKey s_tray = new("merge-tray");
    private static readonly ModelKey s_cell = new("merge-cell");
    private static readonly ModelKey s_card = new("merge-card");
    private static readonly ModelKey s_rim = new("merge-rim");
    private static readonly ModelKey s_slot = new("merge-slot");
    private static readonly ModelKey s_roundCard = new("merge-round-card");
    private static readonly ModelKey s_roundRim = new("merge-round-rim");

    /// <summary>
    /// Has to stand below the keys it lists: static fields are set in the order they are written,
    /// and the array would otherwise copy keys not yet made. The padlock is the one SlotLock hangs
    /// on the slots.
    /// </summary>
    public static readonly ModelKey[] Models =
    [
        s_tray,
        s_cell,
        s_card,
        s_rim,
        s_slot,
        s_roundCard,
        s_roundRim,
        new("merge-badge"),
        new("padlock"),
    ];

    public static void AddTo(MergeBoard board)
    {
        ItemComplectsDataAsset styles = StylesContent.Of(board.Root.Loop);
        Furnishing tray = Add(board.Grid.Object, s_tray);
        board.Controller.StyleShown += (style, _) => tray.View.Look = style.visualInfo.gridBGMaterial;
        foreach (Cell cell in board.Grid.Cells)
        {
            Furnishing bed = Add(cell.Object, s_cell);
            PlaceLook look = AddPlace(cell.Object, s_card, s_rim);
            cell.LookChanged += Follow;
            cell.ContentChanged += Follow;

            // Serves both events and reads everything again, so it makes no difference which of
            // them came.
            void Follow()
            {
                ShowItem(look, cell.Item, styles);
                bed.View.Look = cell.Material;
                look.RimColour = cell.Indicator.Colour;
                look.IsTarget = cell.IsMergeTarget || cell.PurchaseState == PurchaseCellState.Ready;
                look.IsHovered = cell is { IsSelected: true, IsBlock: false };
            }
        }
        foreach (PlayerItemCell slot in board.Slots.ItemCells)
        {
            Add(slot.Object, s_slot);
            PlaceLook look = AddPlace(slot.Object, s_roundCard, s_roundRim);
            Silhouette hint = AddHint(slot.Object);
            slot.Object.Add<SlotLock>();
            // Shared by the two handlers below. It is null until a style is shown, and the hint
            // has nothing to show until then.
            PartType? wanted = null;
            board.Controller.StyleShown += (style, _) =>
            {
                // The cast to a nullable type matters: without it, a style with no part for this
                // slot would give the enum's zero value instead of null.
                wanted = style.parts.Select(part => (PartType?)part.type).FirstOrDefault(part => slot.SlotMask.Has(part!.Value));
                hint.Show(slot.Item is null || slot.ShowsLock ? wanted : null);
            };
            hint.Alpha = slot.IconAlpha;
            slot.LookChanged += () =>
            {
                hint.Alpha = slot.IconAlpha;
                // A locked slot counts as empty even if it holds an item: the hint shows and the
                // card doesn't. An open slot with an item shows the card and no hint.
                hint.Show(slot.Item is null || slot.ShowsLock ? wanted : null);
                ShowItem(look, slot.ShowsLock ? null : slot.Item, styles);
                look.IsTarget = slot.IsOutlined || slot.HasTwin;
            };
        }
    }

    /// <summary>
    /// The colour lies 0.4 of the way from the card's top to its bottom, so channels of 100 and 200
    /// give 140. An item whose type belongs to no style leaves the colour as it was.
    /// </summary>
    private static void ShowItem(PlaceLook look, BodyItem? item, ItemComplectsDataAsset styles)
    {
        look.IsFilled = item is not null;
        // An empty place keeps its colour while the card goes away.
        if (item is not null && styles.TryGetComplect(item.GridType, out ItemComplect style))
            look.Colour = Colour.Lerp(style.visualInfo.card.Top, style.visualInfo.card.Bottom, 0.4f);
    }

    private static PlaceLook AddPlace(SceneObject to, ModelKey card, ModelKey rim) =>
        to.AddChild("Look").Add<PlaceLook>(look => (look.Card, look.Rim) = (card, rim));

    /// <summary>An empty slot shows what the style on the board has for it.</summary>
    private static Silhouette AddHint(SceneObject slot)
    {
        SceneObject hint = slot.AddChild("Hint");
        hint.Transform.SetLocal(new Vector3(0, -0.1f, 0.45f), Angles.ToRotation(new Vector3(-48, 0, 0)), new Vector3(1.05f));
        return hint.Add<Silhouette>();
    }

    private static Furnishing Add(SceneObject to, ModelKey model) =>
        to.AddChild("Clay").Add<Furnishing>(furnishing => furnishing.Model = model);
}
