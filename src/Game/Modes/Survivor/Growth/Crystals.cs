using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Passives;
using Game.Battle.Running;
using Game.Battle.Waves;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// Lays two crystals in the hero's way as some waves begin. They hold stronger gifts than levels bring, for whoever dares to
/// stand still beside them.
/// </summary>
public sealed class Crystals(Scene scene, World world, BattlePace pace, PassiveAbilitiesService abilities)
{
    private const int First = 1;
    private const int Every = 2;

    /// <summary>Well in sight, in a tall window too.</summary>
    private const float Ahead = 24;
    private const float Aside = 21;

    public void Lay(ActData act, int waveIndex)
    {
        if (waveIndex < First || (waveIndex - First) % Every != 0 || pace.Player is not { } hero)
            return;
        bool isBoss = Array.Exists(act.Waves[waveIndex].SubWaves, static part => part.IsBoss);
        abilities.Wanted = isBoss ? UsefulFor.Boss : UsefulFor.Waves;
        Vector3 ahead = hero.Transform.Forward with { Y = 0 };
        ahead = ahead.LengthSquared() > 0.01f ? Vector3.Normalize(ahead) : Vector3.UnitZ;
        Vector3 middle = hero.Position with { Y = 0 } + ahead * Ahead;
        Vector3 aside = new Vector3(ahead.Z, 0, -ahead.X) * Aside;
        world.Pool<SpawnPassiveAbilitiesRequest>().Add(world.Create()).points = [Place(middle - aside), Place(middle + aside)];
    }

    private Transform Place(Vector3 at)
    {
        SceneObject place = scene.Create("Crystal's place");
        place.Transform.Position = at;
        place.Destroy(afterSeconds: 1);
        return place.Transform;
    }
}
