using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Running;
using Game.Battle.Traps;
using Game.Hero;
using Game.Looks;

namespace Game.Modes.Survivor.Run;

/// <summary>
/// Spikes and a roller that lie about in the later waves. There are only a few: what the hero leaves behind turns up again
/// ahead of him, out of his sight. The horde runs over them unhurt.
/// </summary>
public sealed class ArenaTraps(Container battle, BattlePace pace) : IFixedTickable
{
    private const int FirstWave = 2;
    private const int RollerWave = 5;
    private const int Spikes = 4;
    private const float Size = 7;
    private const float Far = 125;
    private const float Ahead = 105;

    private static readonly Template s_spikes = new("Spikes", BuildSpikes);
    private static readonly Template s_roller = new("Roller", BuildRoller);

    private readonly List<SceneObject> _traps = [];
    private Vector3 _lastPlace;
    private Vector3 _way = Vector3.UnitZ;

    /// <param name="isBoss">He needs the room for himself.</param>
    public void Lay(int waveIndex, bool isBoss)
    {
        if (isBoss)
        {
            Clear();
            return;
        }
        if (waveIndex < FirstWave || pace.Player is not { } hero)
            return;
        while (_traps.Count < Spikes)
            Add(s_spikes, hero);
        if (waveIndex >= RollerWave && _traps.Count == Spikes)
            Add(s_roller, hero);
    }

    public void FixedTick()
    {
        if (_traps.Count == 0 || pace.Player is not { IsDestroyed: false } hero)
            return;
        Vector3 moved = hero.Position - _lastPlace;
        if (moved.LengthSquared() > 1)
            (_way, _lastPlace) = (Vector3.Normalize(moved with { Y = 0 }), hero.Position);
        foreach (SceneObject trap in _traps)
            if (Vector3.DistanceSquared(trap.Transform.Position, hero.Position) > Far * Far)
                Place(trap, hero);
    }

    private void Clear()
    {
        _traps.ForEach(static trap => trap.Destroy());
        _traps.Clear();
    }

    private void Add(Template template, PlayerHero hero)
    {
        SceneObject trap = battle.Create(template);
        _traps.Add(trap);
        Place(trap, hero);
    }

    /// <summary>Somewhere in the half that he is running into.</summary>
    private void Place(SceneObject trap, PlayerHero hero)
    {
        // Each keeps to its own sector, so that they don't lie in a heap.
        float sector = (_traps.IndexOf(trap) + trap.Loop.Chance.NextSingle()) / (Spikes + 1);
        float angle = (sector - 0.5f) * 1.2f * MathF.PI;
        Vector3 way = Vector3.Transform(_way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle));
        trap.Transform.Position = (hero.Position + way * Ahead) with { Y = 0 };
    }

    private static void BuildSpikes(SceneObject root)
    {
        root.Add<TriggerBall>(ball => ball.Radius = 5);
        Furnishing.AddTo(root, new ModelKey("spike-plate"), Size);
        Furnishing.AddTo(root, new ModelKey("ground-spikes"), Size).Object.Add<SpikeModel>();
        root.Add<SpikeTrap>(trap => trap.Damage = 4);
    }

    private static void BuildRoller(SceneObject root)
    {
        SceneObject body = root.AddChild("Body");
        Furnishing model = Furnishing.AddTo(body, new ModelKey("spiked-roller"), Size);
        body.Add<TriggerBall>(ball => ball.Radius = 4.5f);
        body.Add<MovingCylinder>(trap =>
        {
            (trap.Damage, trap.MovingObject, trap.RotateObject, trap.RotateZ) = (6, body.Transform, model.Transform, false);
            (trap.StartPoint, trap.EndPoint) = (new Vector3(-22, 0, 0), new Vector3(22, 0, 0));
        });
    }
}
