using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>What the menu's hero stands on: so wide that its edge melts into the light.</summary>
internal static class StageFloor
{
    public static void Floor(Sculpt s, int level) => s.Lump(0xB9A2F5, .01f, .4f, .1f).Can(0, -.3f, 0, 3.7f, .3f, 3.7f, .04f);
}
