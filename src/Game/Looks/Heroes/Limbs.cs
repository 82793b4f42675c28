/*
 * Each public method takes two colours and returns an action that sculpts later, so nothing is
 * shaped until a caller runs it with a Sculpt and a level. Hands and Feet wrap the shape: they
 * cover both sides, select the bone and ignore the level. Hand shapes are written around a local
 * origin, foot shapes around the bone's place in the hero.
 */
using Engine.Sculpting;

namespace Game.Looks.Heroes;

/// <summary>Hands and feet the heroes are born with. They stay plain, so that every part found later is a gain.</summary>
internal static class Limbs
{
    /// <summary>Three soft fingers and a thumb below a cuff.</summary>
    public static Action<Sculpt, int> Mittens(int skin, int cuff) =>
        Hands(s =>
        {
            s.Lump(skin, .035f, .028f).Ball(0, 0, 0, .165f, .155f, .145f);
            for (int i = -1; i < 2; i++)
                s.Cone(i * .09f, -.08f, .05f, .066f, i * .12f, -.18f, .11f, .062f);
            // Fingers and thumb add to the skin lump opened for the palm, so they share its
            // colour; the cuff opens its own.
            s.Cone(-.12f, .02f, .07f, .058f, -.20f, -.03f, .14f, .052f);
            s.Lump(cuff, .01f, .026f).Ring(-.095f, .085f, -.055f, .085f, .048f, -22, 0, 40);
        });

    /// <summary>Paws with pads and claws.</summary>
    public static Action<Sculpt, int> Paws(int skin, int claws) =>
        Hands(s =>
        {
            s.Lump(skin, .04f, .028f).Ball(0, -.02f, .02f, .185f, .165f, .15f);
            for (int i = -1; i < 2; i++)
                s.Ball(i * .11f, -.14f, .10f, .072f);
            // A second loop, because each claw opens a new lump. In one loop, the pads after the
            // first claw would take the claw colour.
            for (int i = -1; i < 2; i++)
                s.Lump(claws, .01f, .018f, .7f).Cone(i * .115f, -.19f, .13f, .036f, i * .125f, -.27f, .17f, .010f);
        });

    /// <summary>Broad swimming hands.</summary>
    public static Action<Sculpt, int> Flippers(int skin, int tips) =>
        Hands(s =>
        {
            s.Lump(skin, .05f, .028f).Ball(0, 0, 0, .13f, .13f, .10f);
            // The fingers spread from one point like a fan. Abs makes the middle one longest: it
            // ends at y -.24, the outer two at -.19.
            for (int i = -1; i < 2; i++)
                s.Cone(0, -.02f, .02f, .09f, i * .17f, -.24f + Math.Abs(i) * .05f, .08f, .058f);
            s.Blush(tips, 0, -.27f, .08f, .28f, .09f, .2f, .07f);
        });

    public static Action<Sculpt, int> Boulders(int stone, int moss) =>
        Hands(s =>
        {
            s.Lump(stone, .02f, .032f, .1f, flat: true)
                .Box(0, -.04f, .02f, .18f, .17f, .16f, .05f, 12, 20, 10)
                .Box(-.15f, -.10f, .12f, .07f, .08f, .07f, .03f, 20, 10, 35);
            s.Lump(moss, .03f, .026f, .1f).Ball(.06f, .12f, 0, .12f, .05f, .11f).Ball(.14f, .07f, .05f, .07f, .06f, .07f);
        });

    /// <summary>Round-toed boots with a thick sole.</summary>
    public static Action<Sculpt, int> Boots(int leather, int sole) =>
        Feet(s =>
        {
            s.Lump(leather, .05f, .032f, .6f)
                .Ball(.21f, .13f, .12f, .165f, .12f, .19f)
                .Can(.20f, .20f, -.02f, .135f, .09f, .13f, .04f);
            s.Lump(sole, .03f, .03f).Box(.21f, .035f, .08f, .165f, .035f, .23f, .034f);
            s.Lump(sole, .01f, .026f).Ring(.20f, .28f, -.02f, .115f, .038f);
        });

    public static Action<Sculpt, int> Toes(int skin, int claws) =>
        Feet(s =>
        {
            s.Lump(skin, .06f, .032f).Ball(.21f, .10f, .08f, .165f, .10f, .21f).Ball(.20f, .17f, 0, .125f, .10f, .13f);
            for (int i = 0; i < 3; i++)
                s.Ball(.10f + i * .11f, .07f, .26f, .066f, .066f, .075f);
            // Claws wait until the three toes are done, so that the toes stay in the skin lump.
            // Both loops use x .10, .21 and .32.
            for (int i = 0; i < 3; i++)
                s.Lump(claws, .01f, .018f, .7f).Ball(.10f + i * .11f, .085f, .325f, .034f, .03f, .026f);
        });

    public static Action<Sculpt, int> Fins(int skin, int tips) =>
        Feet(s =>
        {
            s.Lump(skin, .06f, .03f).Ball(.20f, .15f, 0, .125f, .12f, .13f);
            // The middle ray reaches z .36 and the outer ones .32, which rounds the front edge.
            for (int i = -1; i < 2; i++)
                s.Cone(.21f, .08f, .04f, .075f, .23f + i * .13f, .055f, .36f - Math.Abs(i) * .04f, .052f);
            s.Blush(tips, .23f, .05f, .38f, .28f, .12f, .09f, .07f);
        });

    public static Action<Sculpt, int> Stones(int stone, int moss) =>
        Feet(s =>
        {
            s.Lump(stone, .02f, .032f, .1f, flat: true).Box(.22f, .13f, .06f, .17f, .13f, .21f, .05f, 0, 14, 0);
            s.Lump(moss, .03f, .026f, .1f).Ball(.27f, .25f, .03f, .12f, .045f, .12f);
        });

    /// <summary>
    /// Shapes passed in treat the palm as their origin; the place and the 10 degree tilt are
    /// applied here, so a change moves each kind of hand.
    /// </summary>
    private static Action<Sculpt, int> Hands(Action<Sculpt> shape) =>
        (s, _) => s.Sym(() => s.Bone("handL").At(.66f, .49f, .16f, 0, 0, 10, 1, () => shape(s)));

    /// <summary>
    /// No At here, unlike Hands: foot shapes carry their full position, with x near .21, and would
    /// land between the feet if written around zero.
    /// </summary>
    private static Action<Sculpt, int> Feet(Action<Sculpt> shape) => (s, _) => s.Sym(() => shape(s.Bone("footL")));
}
