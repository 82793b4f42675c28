/*
 * Puts one ability on a choice card and keeps the colour of its rarity back until the card
 * settles. SetAbility stores the index and type and paints a neutral colour; OnSettled reads the
 * stored type, writes its name and blends the face to its colour, so SetAbility has to come first.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Game.Hero.Catalogue;
using Game.Hero.Skills;
using Game.Looks;

namespace Game.Modes.Survivor.Growth;

/// <summary>An ability on offer. The card takes the colour of its rarity once it has settled.</summary>
public sealed class RogueLikeButton : ARogueLikeButton
{
    private const float TintTime = 0.1f;

    private static readonly RogueLikeRarityData s_rarities = new(
        new(RogueLikeAbbiltyType.Common, Colour.FromRgb(0x8FA6C8)),
        new(RogueLikeAbbiltyType.Rare, Colour.FromRgb(0x4FA8F5)),
        new(RogueLikeAbbiltyType.Epic, Colour.FromRgb(0xA36BF0)),
        new(RogueLikeAbbiltyType.Legend, Colour.FromRgb(0xFFB62E))
    );

    private RogueLikeAbbiltyType _type;

    public Label Rarity { get; set; } = null!;

    /// <summary>Its place in the list of all abilities.</summary>
    public int Index { get; private set; }

    public void SetAbility(int index, ARogueLikeAbillity ability)
    {
        (Index, _type) = (index, ability.Type);
        SetOffer(ability.AbilityIcon, ability.AbilityName, ability.AbilityDescription);
        Paint(Colour.FromRgb(0x6E5AA8));
    }

    protected override void OnSettled()
    {
        Rarity.Text = _type.ToString();
        // First throws when no entry matches, so a new rarity needs its colour in s_rarities too.
        Colour colour = s_rarities.Data.First(rarity => rarity.RarityType == _type).Color;
        // Paint keeps the plain colour in Bottom, which makes it the right start; Top and Edge are
        // mixed anew at each step.
        Tween.Value(Face.Look.Bottom, colour, TintTime, Paint).For(Face).InRealTime();
    }

    private void Paint(Colour colour) =>
        Face.Look = Style.Action with
        {
            Top = Colour.Lerp(colour, Colour.White, 0.35f),
            Bottom = colour,
            Edge = Colour.Lerp(colour, Colour.Black, 0.55f),
            Radius = 44,
        };
}
