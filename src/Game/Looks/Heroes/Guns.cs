/*
 * Each public method pairs a mount with a beast. Hold puts it in the hands, while Saddle serves
 * guns that ride on the head, feet or back, whose callers choose the bone and place first. Both
 * lay down an iron base, turn the level into a step, run the build callback and add the crown. The
 * beasts, Chick, Crocodile, Boar and Stag, are built around the local origin from shared pieces
 * such as Barrel, Eyes and Sides, and add parts as the step grows.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>
/// Living guns: each has eyes on top, where the player looks from, and an outline of its own.
/// They are shaped with the muzzle towards +Z and the hand around the origin. Each rides somewhere else on the hero, so
/// that all four can be worn together.
/// </summary>
internal static class Guns
{
    /// <summary>
    /// Shared by the Stag's bolt between the rails and the single spike it gains at step 3.
    /// </summary>
    private const int Spark = 0x8FF4FF;

    /// <summary>A snub-nosed chick. It grows a comb, further beaks and wings.</summary>
    public static void Pistol(Sculpt s, int level) => Hold(s, level, step => Chick(s, step, Merit.Trim(level, Sun)));

    /// <summary>A long-snouted crocodile that has swallowed its magazines.</summary>
    public static void MachinePistol(Sculpt s, int level) =>
        s.Bone("head")
            .At(0, 1.93f, .02f, -10, 0, 0, 1.3f, () => Saddle(s, level, step => Crocodile(s, step, Merit.Trim(level, Sun))));

    /// <summary>The same beast in both hands.</summary>
    public static void TwinPistols(Sculpt s, int level) => Hold(s, level, step => Crocodile(s, step, Merit.Trim(level, Rose)));

    /// <summary>A boar of wood and iron with trumpets for a snout.</summary>
    public static void Shotgun(Sculpt s, int level) =>
        s.Sym(() =>
            s.Bone("footL")
                .At(
                    .43f,
                    .24f,
                    .06f,
                    -8,
                    34,
                    0,
                    .85f,
                    () => Saddle(s, level, step => Boar(s, step, Merit.Trim(level, Sun)), spikes: .04f)
                )
        );

    /// <summary>Two rails with a storm between them. It gains fins, coils and a third rail.</summary>
    public static void Railgun(Sculpt s, int level) =>
        s.Sym(() =>
            s.Bone("back")
                .At(.68f, .98f, -.10f, -12, 24, 0, .9f, () => Saddle(s, level, step => Stag(s, step, Merit.Trim(level, Sun))))
        );

    private static void Chick(Sculpt s, int step, int trim)
    {
        s.Lump(Coral, .05f, .03f, .6f).Ball(0, .10f, .02f, .155f, .155f, .20f).Ball(0, .08f, .16f, .125f, .12f, .14f);
        Barrel(s, 0, .09f, .22f, .105f, .11f + step * .015f, trim);
        Eyes(s, .095f, .22f, .07f, .088f, Teal);
        // The step test sits in the loop condition, so the comb comes as all three teeth or none.
        // Their tips fall from .43 to .36 and .29 towards the back.
        for (int i = 0; i < 3 && step > 0; i++)
            s.Lump(Sun, .02f, .022f, .5f).Cone(0, .20f, -.06f - i * .05f, .055f, 0, .43f - i * .07f, -.13f - i * .08f, .02f);
        if (step > 1)
            Sides(side => Barrel(s, side * .17f, .05f, .08f, .07f, .13f, trim));
        // One wing only, on the side away from the belly.
        if (step > 2)
            s.Lump(Coral, .02f, .024f, .6f)
                .Cone(.12f, .10f, -.06f, .07f, .40f, .42f, -.16f, .035f)
                .Cone(.12f, .06f, -.06f, .06f, .46f, .20f, -.16f, .03f);
    }

    /// <summary>
    /// Serves both the machine pistol and the twin pistols, which differ in mount and trim. Step 1
    /// adds two magazines, step 2 an upper barrel and step 3 a crest.
    /// </summary>
    private static void Crocodile(Sculpt s, int step, int trim)
    {
        s.Lump(Teal, .03f, .03f, .6f).Box(0, .09f, .08f, .115f, .10f, .30f, .07f);
        Barrel(s, 0, .09f, .34f, .075f, .12f, trim);
        Eyes(s, .085f, .21f, -.04f, .082f, Orange);
        s.At(0, .05f, .14f, 0, 0, 0, 1, () => Magazine(s));
        // The lambda captures the loop variable itself, not a copy. That works because Sides runs
        // it before i moves on, giving teeth at z .14, .22 and .30.
        for (int i = 0; i < 3; i++)
            Sides(side => Tooth(s, side, .14f + i * .08f));
        if (step > 0)
            Sides(side => s.At(0, .05f, .06f, 0, 0, side * 48, 1, () => Magazine(s)));
        if (step > 1)
            Barrel(s, 0, .25f, .14f, .065f, .15f, trim);
        for (int i = 0; i < 4 && step > 2; i++)
            s.Lump(Sun, .02f, .022f, .5f).Cone(0, .16f, -.12f - i * .08f, .06f, 0, .44f - i * .05f, -.20f - i * .10f, .015f);
    }

    private static void Tooth(Sculpt s, int side, float z) =>
        s.Lump(Cream, .01f, .018f, .7f).Cone(side * .10f, .04f, z, .026f, side * .125f, -.03f, z + .01f, .008f);

    /// <summary>
    /// Hangs down from the origin and curls forward, so a turn about Z fans it out to the side. The
    /// ball is a little wider than the tube and closes its lower end.
    /// </summary>
    private static void Magazine(Sculpt s)
    {
        s.Lump(Iron, .01f, .026f, .6f, metal: .4f).Bend(new(0, -.04f, 0), new(0, -.24f, 0), new(0, -.37f, .14f), .066f, .066f, 4);
        s.Lump(Sun, .01f, .022f, .7f).Ball(0, -.375f, .147f, .073f);
    }

    /// <summary>
    /// The trumpets number 2 at step 0, then 3, 5 and 6. The single ones go above and below the
    /// middle, the pairs to the sides.
    /// </summary>
    private static void Boar(Sculpt s, int step, int trim)
    {
        s.Lump(Chocolate, .05f, .03f, .5f)
            .Ball(0, .08f, -.02f, .18f, .15f, .22f)
            .Cone(0, .04f, -.12f, .10f, 0, -.02f, -.36f, .12f);
        Sides(side => Trumpet(s, side * .08f, 0, side * 22, .15f, trim));
        if (step > 0)
            Trumpet(s, 0, -30, 0, .14f, trim);
        if (step > 1)
            Sides(side => Trumpet(s, side * .10f, -24, side * 62, .135f, trim));
        if (step > 2)
            Trumpet(s, 0, 36, 0, .14f, trim);
        Eyes(s, .10f, .25f, -.10f, .095f, Leaf);
        Sides(side =>
            s.Lump(Cream, .02f, .02f, .7f)
                .Bend(new(side * .15f, .0f, -.06f), new(side * .36f, -.06f, -.04f), new(side * .33f, .20f, .02f), .05f, .012f)
        );
    }

    /// <summary>
    /// Funnel grows along +Y, and 90 degrees lays it along +Z. A negative down leaves it short of
    /// that, so -30 aims upwards, while 36 tips it below level.
    /// </summary>
    private static void Trumpet(Sculpt s, float x, float down, float aside, float mouth, int trim) =>
        s.At(x, .09f, .04f, 90 + down, aside, 0, 1, () => Funnel(s, mouth, trim));

    /// <summary>
    /// The mouth scales the bell, rim and dark disc together. The disc is slightly smaller than the
    /// rim and lies .01 behind it, so the rim frames the hole.
    /// </summary>
    private static void Funnel(Sculpt s, float mouth, int trim)
    {
        s.Lump(Iron, .02f, .024f, .7f, metal: .5f)
            .Can(0, .14f, 0, .075f, .14f, .065f, .01f)
            .Can(0, .31f, 0, .06f, .07f, mouth * .9f, .01f);
        s.Lump(trim, .01f, .02f, .6f).Ring(0, .38f, 0, mouth * .86f, .028f);
        s.Lump(Ink, 0, .02f).Can(0, .37f, 0, mouth * .82f, .02f, mouth * .82f, .005f);
    }

    private static void Stag(Sculpt s, int step, int trim)
    {
        s.Lump(Blue, .04f, .03f, .6f).Ball(0, .09f, -.06f, .17f, .15f, .22f);
        // The rails grow with the step, from .30 to .36 at step 3, and the bolt between them
        // follows at 1.6 times that length.
        float length = .30f + step * .02f;
        Sides(side => Rail(s, side * .125f, .09f, length));
        if (step > 1)
            Rail(s, 0, .27f, length);
        s.Lump(Spark, .01f, .022f, .2f, 1).Cone(0, .09f, .10f, .055f, 0, .09f, length * 1.6f, .03f);
        // Min stops the growth at one extra coil: two at step 0, three from step 1 on.
        for (int i = 0; i < 2 + Math.Min(step, 1); i++)
            s.Lump(trim, .01f, .02f, .8f).Ring(0, .09f, .15f + i * .14f, .17f, .026f, 90);
        Eyes(s, .095f, .23f, -.07f, .088f, Violet);
        if (step > 0)
            Sides(side => s.Lump(Sun, .02f, .022f, .6f).Cone(side * .12f, .12f, -.12f, .07f, side * .34f, .44f, -.22f, .014f));
        // Outside Sides on purpose of shape: this spike grows on +X alone.
        if (step > 2)
            s.Lump(Spark, .01f, .022f, .4f, .8f).Cone(.12f, .04f, -.10f, .08f, .56f, .10f, -.16f, .016f);
    }

    /// <summary>
    /// The end block is placed at 1.85 lengths, so it travels with the rail: z .555 for .30 and
    /// .666 for .36.
    /// </summary>
    private static void Rail(Sculpt s, float x, float y, float length)
    {
        s.Lump(Cream, .01f, .026f, .7f).Box(x, y, length, .042f, .062f, length, .03f);
        s.Lump(Blue, .01f, .024f, .6f).Box(x, y, length * 1.85f, .055f, .078f, .06f, .035f);
    }

    /// <summary>Both hands hold their gun a little outwards and up, so that its outline shows from the front.</summary>
    private static void Hold(Sculpt s, int level, Action<int> build)
    {
        s.Sym(() => s.Bone("handL").At(.70f, .46f, .16f, -14, 38, 0, 1.12f, Gun));

        void Gun()
        {
            s.Lump(Iron, .03f, .028f, .4f).Ball(0, -.07f, -.02f, .125f, .115f, .125f);
            // The fingers carry on the iron lump of the grip, so they must be shaped before build
            // opens lumps of its own.
            s.Join(.015f);
            for (int i = 0; i < 3; i++)
                s.Ball(.10f, -.09f, .06f - i * .065f, .05f, .06f, .036f);
            build(Merit.Step(level));
            s.At(0, .09f, -.15f, -90, 0, 0, 1, () => Merit.Crown(s, level, .18f, .06f));
        }
    }

    /// <summary>What a gun sits on where there is no hand.</summary>
    private static void Saddle(Sculpt s, int level, Action<int> build, float spikes = .14f)
    {
        // Selects no bone and no place, so it must run inside the caller's At. The spikes value
        // goes straight to the crown; the shotgun passes .04 instead of the default .14.
        s.Lump(Iron, .03f, .028f, .4f).Ball(0, -.06f, -.02f, .15f, .09f, .17f);
        build(Merit.Step(level));
        s.At(0, .09f, -.15f, -90, 0, 0, 1, () => Merit.Crown(s, level, .18f, spikes));
    }

    /// <summary>
    /// The quarter turn lays the tube along +Z, the way the guns point.
    /// </summary>
    private static void Barrel(Sculpt s, float x, float y, float z, float radius, float halfLength, int trim) =>
        s.At(x, y, z, 90, 0, 0, 1, () => Barrels.Tube(s, radius, halfLength, trim));

    /// <summary>Turned up towards the camera of the battle.</summary>
    private static void Eyes(Sculpt s, float x, float y, float z, float radius, int iris)
    {
        s.At(0, y, z, -28, 0, 0, 1, Pair);

        // The eyes differ on purpose of expression: a radius of .088 gives .099 on one side and
        // .081 on the other, which also sits .01 lower.
        void Pair()
        {
            s.Eye(x, 0, 0, radius * 1.12f, iris, -.10f, .05f);
            s.Eye(-x, -.01f, 0, radius * .92f, iris, .16f);
        }
    }

    /// <summary>
    /// Runs build at once, first for +X and then for -X. The callback multiplies its own x values
    /// and angles by the sign, so this pairs parts about the gun's middle, not the hero's.
    /// </summary>
    private static void Sides(Action<int> build)
    {
        build(1);
        build(-1);
    }
}
