using Engine.Sculpting;

namespace Game.Looks.Heroes;

/// <summary>What every hero has: a pear-shaped body, thin arms and short legs, in the colour of the head.</summary>
internal static class Body
{
    /// <summary>The markings, if any, are put on the finished body.</summary>
    public static Action<Sculpt, int> Of(int skin, int belly, Action<Sculpt, Lump>? markings = null) =>
        (s, _) =>
        {
            s.Lump(skin, .12f, .038f).Bone("hips").Ball(0, .48f, 0, .30f, .25f, .26f);
            s.Bone("torso").Ball(0, .70f, 0, .25f, .25f, .22f).Cone(0, .86f, 0, .13f, 0, .98f, 0, .13f);
            s.Sym(() =>
            {
                s.Bone("armL").Join(.07f).Cone(.2f, .80f, 0, .095f, .46f, .66f, .04f, .085f);
                s.Bone("foreL").Cone(.46f, .66f, .04f, .085f, .60f, .54f, .12f, .08f);
            });
            s.Sym(() => s.Bone("legL").Cone(.15f, .42f, 0, .13f, .19f, .20f, 0, .105f));
            Lump body = s.Last;
            s.Decal(body, belly, .007f, .026f).Bone("hips").Ball(0, .50f, .3f, .205f, .23f, .24f);
            markings?.Invoke(s, body);
        };
}
