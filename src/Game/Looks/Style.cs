/*
 * Holds the shared looks as static values, built once when the class is first used. Some are
 * written out in full, and others copy an earlier one and change a few values. Static fields are
 * set from top to bottom, so a look that is copied has to stand above its copies.
 */
using Engine.Interface;

namespace Game.Looks;

/// <summary>The panels and letters that all windows share. A window that needs another one varies these.</summary>
public static class Style
{
    // Buttons, by what they are for.
    public static readonly PanelLook Main = new(0xFFE14D, 0xFF9A1F, 0x9A4A08)
    {
        Radius = 56,
        Border = 8,
        Lip = 20,
        Gloss = 0.18f,
    };
    public static readonly PanelLook Action = new(0x7FE0FF, 0x2F8FF0, 0x17458C)
    {
        Radius = 48,
        Border = 7,
        Lip = 16,
        Gloss = 0.15f,
    };
    /// <summary>
    /// Takes radius, border, lip and gloss from Action and changes only the three colours, so a new
    /// shape for Action reshapes Good and Bad too.
    /// </summary>
    public static readonly PanelLook Good = Action with { Top = Rgb(0xB4F06A), Bottom = Rgb(0x4DB450), Edge = Rgb(0x23662F) };
    public static readonly PanelLook Bad = Action with { Top = Rgb(0xFF9A8A), Bottom = Rgb(0xF0445A), Edge = Rgb(0x7A1730) };
    /// <summary>
    /// Sets only the radius; border, lip and gloss stay at what PanelLook gives by itself. The same
    /// goes for Tool.
    /// </summary>
    public static readonly PanelLook Side = new(0xFF8FC0, Palette.Rose, 0x7A1747) { Radius = 34 };
    public static readonly PanelLook Tool = new(0xA98BFF, 0x7A55E0, 0x3B2288) { Radius = 30 };

    // What buttons stand on.
    public static readonly PanelLook Board = new(0x6E4FD0, 0x5638B4, 0x35207A)
    {
        Radius = 54,
        Border = 8,
        Lip = 12,
        Gloss = 0.04f,
    };
    public static readonly PanelLook Pill = new(0x3A2378, 0x2B1860, 0x21124C)
    {
        Radius = 39,
        Lip = 4,
        Gloss = 0,
    };
    /// <summary>
    /// Keeps the colours, radius and missing gloss of Pill, but has a border and neither lip nor
    /// shadow.
    /// </summary>
    public static readonly PanelLook Groove = Pill with { Border = 4, Lip = 0, Shadow = 0 };
    public static readonly PanelLook Badge = new(0xFFE680, Palette.Orange, 0x6B3A10)
    {
        Radius = 29,
        Border = 4,
        Lip = 5,
        Gloss = 0.2f,
    };

    // Cards, by the kind of part on them.
    public static readonly PanelLook MonsterCard = Card(0xBDF07A, 0x62BF4A, 0x2F7A34);
    public static readonly PanelLook MachineCard = Card(0xFFC98A, 0xF58A3C, 0x99481A);
    public static readonly PanelLook SpiritCard = Card(0xC9A8FF, 0x8457E0, 0x472796);
    public static readonly PanelLook SweetCard = Card(0xFFB8D6, 0xF56FA6, 0x9B2A62);

    public static readonly TextLook Shout = new(112) { Thickness = 6, Shadow = 0.35f };
    public static readonly TextLook Title = new(70) { Shadow = 0.35f };
    public static readonly TextLook Caption = new(58);
    public static readonly TextLook Number = new(46);
    /// <summary>
    /// Has the same first argument as Number, so a price and a number side by side differ only in
    /// colour.
    /// </summary>
    public static readonly TextLook Price = new(46, Palette.Sun);
    public static readonly TextLook Small = new(34);

    /// <summary>
    /// The four kinds of card differ in colour alone; what is changed here changes them all.
    /// </summary>
    private static PanelLook Card(int top, int bottom, int edge) =>
        new(top, bottom, edge)
        {
            Radius = 40,
            Border = 6,
            Lip = 12,
            Gloss = 0.1f,
        };

    /// <summary>
    /// The constructor calls above pass plain numbers, but a copy made with "with" sets the colours
    /// themselves, which have to be of type Colour.
    /// </summary>
    private static Engine.Drawing.Colour Rgb(int rgb) => Engine.Drawing.Colour.FromRgb(rgb);
}
