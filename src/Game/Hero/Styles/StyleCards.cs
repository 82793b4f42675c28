/*
 * Picks the panel look of a style, either one that Style already has or one of the four that Card
 * builds here. Card copies the monster card and changes three colours, so any other change to that
 * card shows in these four too. A style without a case gets the secret look.
 */
using Engine.Interface;
using Game.Kinds;
using Game.Looks;

namespace Game.Hero.Styles;

/// <summary>What the parts of each style stand on, on cards, boards and buttons.</summary>
public static class StyleCards
{
    private static readonly PanelLook s_pocket = Card(0xFFE68A, 0xF5BE2E, 0x97690F);
    private static readonly PanelLook s_guns = Card(0xC3CFE6, 0x7285B0, 0x364569);
    private static readonly PanelLook s_gadgets = Card(0x8CF0E6, 0x23B3B0, 0x0F6466);
    private static readonly PanelLook s_secret = Card(0x5B4690, Palette.Ink, Palette.Gold);

    public static PanelLook Of(ItemComplectType style) =>
        style switch
        {
            ItemComplectType.Monster => Style.MonsterCard,
            ItemComplectType.Mechanical => Style.MachineCard,
            ItemComplectType.Necromancy => Style.SpiritCard,
            ItemComplectType.Dockemons => s_pocket,
            ItemComplectType.Guns => s_guns,
            ItemComplectType.Gadgets => s_gadgets,
            ItemComplectType.Sweets => Style.SweetCard,
            _ => s_secret,
        };

    /// <summary>
    /// The bottom colour does more than shade the card: StylesContent also takes it as the style's
    /// colour and its board's tint.
    /// </summary>
    private static PanelLook Card(int top, int bottom, int edge) =>
        Style.MonsterCard with
        {
            Top = Engine.Drawing.Colour.FromRgb(top),
            Bottom = Engine.Drawing.Colour.FromRgb(bottom),
            Edge = Engine.Drawing.Colour.FromRgb(edge),
        };
}
