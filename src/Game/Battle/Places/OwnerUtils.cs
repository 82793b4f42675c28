using Engine.Worlds;

namespace Game.Battle.Places;

public static class OwnerUtils
{
    private const int LongestChain = 10;

    /// <summary>The highest living entity up the chain of owners; the one asked for if it is gone itself.</summary>
    public static Entity GetTopmostOwner(Entity start, World world, Pool<Owner> owners)
    {
        Entity topmost = start;
        Entity at = start;
        for (int visited = 1; world.TryUnpack(at, out int entity); visited++)
        {
            topmost = at;
            if (visited == LongestChain || !owners.Has(entity))
                break;
            at = owners.Get(entity).value;
        }
        return topmost;
    }
}
