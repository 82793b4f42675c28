using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Passives;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Waves;
using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Modes.Survivor.Growth;

/// <summary>What crystals have given in a run that may be broken off.</summary>
[Save("CrystalGifts", SaveFileNames.Default)]
public sealed class CrystalGifts
{
    public string[] Names { get; set; } = [];

    /// <summary>That are still to be spent.</summary>
    public int Lives { get; set; }

    /// <summary>Those that were laid last were still there to choose from.</summary>
    public bool AreOnOffer { get; set; }
}

/// <summary>
/// Lays two crystals in the hero's way as some waves begin. They hold stronger gifts than levels bring, for whoever dares to
/// stand still beside them. Only one can be taken: the others go out with it.
/// </summary>
public sealed class Crystals(
    Scene scene,
    World world,
    BattlePace pace,
    PassiveAbilitiesService abilities,
    DestroyAspect destroy,
    ISavesHelper records
) : IInitializable, IFixedTickable, IDisposable
{
    private const int First = 1;
    private const int Every = 2;

    /// <summary>Well in sight, in a tall window too.</summary>
    private const float Ahead = 24;
    private const float Aside = 21;

    /// <summary>In the far corners of the ring that will close round him: the boss stands before them.</summary>
    private static readonly Vector2 s_inRing = new(31, 17);

    /// <summary>From here on their words can be read. From far away they would only lie over the fight.</summary>
    private const float Readable = 26;
    private const float FadeOver = 6;

    private readonly Pool<PassiveAbilityCollectableView> _signs = world.Pool<PassiveAbilityCollectableView>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<ExtraLife> _lives = world.Pool<ExtraLife>();
    private readonly Pool<SetupPassiveAbility<ExtraLife>> _newLives = world.Pool<SetupPassiveAbility<ExtraLife>>();
    private readonly Filter _lying = world
        .Filter<PassiveAbilityCollectableView>()
        .With<TRS>()
        .Without<DestroyRequest>()
        .Without<DestroyTag>()
        .Build();

    private readonly CrystalWords _words = new(scene.Loop);
    private IDisposable? _lateFrames;

    private int _left;
    private bool _areLaid;

    /// <summary>The run was broken off while some were on offer, and the next wave may lay none of its own.</summary>
    private bool _comeAgain;

    /// <summary>Nobody has taken one of those that were laid last.</summary>
    public bool AreOnOffer => _areLaid && _lying.Count >= _left;

    /// <summary>The camera moves last. Placed any earlier, words at the window's edge would tremble while the hero walks.</summary>
    public void Initialize() => _lateFrames = scene.Loop.Hook(GameLoop.Phase.EndOfFrame, 0, PlaceWords);

    public void Dispose() => _lateFrames?.Dispose();

    /// <summary>Notes what the hero has got so far. Saving it is up to the caller.</summary>
    public void Keep()
    {
        CrystalGifts gifts = records.GetDataOrDefault<CrystalGifts>();
        (gifts.Names, gifts.Lives, gifts.AreOnOffer) = ([.. abilities.Given], 0, AreOnOffer);
        if (pace.Player is not { } hero || !world.TryUnpack(hero.Entity, out int player) || !_lives.Has(player))
            return;
        gifts.Names = [.. gifts.Names, .. abilities.LeftOn(player)];
        // One that was just given waits for the next step of the battle.
        int all = _lives.Get(player).freeCount + (_newLives.Has(player) ? _newLives.Get(player).value.freeCount : 0);
        // Those that a boss has left come back with all else that he left.
        gifts.Lives = Math.Max(all - (hero.RogueLike?.Lives ?? 0), 0);
    }

    /// <summary>Gives a new hero back what it had got before the run was broken off.</summary>
    public void Restore()
    {
        CrystalGifts gifts = records.GetDataOrDefault<CrystalGifts>();
        _comeAgain = gifts.AreOnOffer;
        abilities.GiveBack(gifts.Names);
        if (pace.Player is { } hero && world.TryUnpack(hero.Entity, out int player))
            _lives.GetOrAdd(player).Add(gifts.Lives, adCount: 0);
    }

    public void Lay(ActData act, int waveIndex)
    {
        bool isDue = waveIndex >= First && (waveIndex - First) % Every == 0;
        if (!(isDue || _comeAgain) || pace.Player is not { } hero)
            return;
        // What was left lying would stand among the new ones, and their words over each other.
        PutOut();
        (_areLaid, _comeAgain) = (true, false);
        bool isBoss = Array.Exists(act.Waves[waveIndex].SubWaves, static part => part.IsBoss);
        abilities.Wanted = isBoss ? UsefulFor.Boss : UsefulFor.Waves;
        Vector3 ahead = isBoss ? -Vector3.UnitZ : hero.Transform.Forward with { Y = 0 };
        ahead = ahead.LengthSquared() > 0.01f ? Vector3.Normalize(ahead) : Vector3.UnitZ;
        Vector2 way = isBoss ? s_inRing : new Vector2(Ahead, Aside);
        Vector3 middle = hero.Position with { Y = 0 } + ahead * way.X;
        Vector3 aside = new Vector3(ahead.Z, 0, -ahead.X) * way.Y;
        world.Pool<SpawnPassiveAbilitiesRequest>().Add(world.Create()).points = [Place(middle - aside), Place(middle + aside)];
    }

    public void FixedTick()
    {
        if (pace.Player is not { IsDestroyed: false })
            return;
        // Nothing else takes them away.
        if (_lying.Count < _left)
            PutOut();
        _left = _lying.Count;
    }

    private void PlaceWords()
    {
        if (pace.Player is not { IsDestroyed: false } hero || _lying.Count == 0)
            return;
        _words.Begin(hero.Position);
        foreach (int crystal in _lying)
            _words.Keep(_places.Get(crystal).pos);
        foreach (int crystal in _lying)
        {
            PassiveAbilityCollectableView sign = _signs.Get(crystal);
            float way = Vector3.Distance(hero.Position, _places.Get(crystal).pos);
            Colour tint = Colour.White.WithOpacity(Math.Clamp((Readable - way) / FadeOver, 0, 1));
            Vector3 offset = sign.headerText?.Offset ?? default;
            if (tint.A > 0)
                _words.Move(sign, ref offset);
            Show(sign.headerText);
            Show(sign.descriptionText);

            void Show(WorldText? words)
            {
                words?.Tint = tint;
                words?.Offset = offset;
            }
        }
    }

    private void PutOut()
    {
        foreach (int crystal in _lying)
            destroy.SoftKill(crystal);
        (_left, _areLaid) = (0, false);
    }

    private Transform Place(Vector3 at)
    {
        SceneObject place = scene.Create("Crystal's place");
        place.Transform.Position = at;
        place.Destroy(afterSeconds: 1);
        return place.Transform;
    }
}
