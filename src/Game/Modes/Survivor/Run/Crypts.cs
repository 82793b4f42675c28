/*
 * Sets a crypt ahead of the hero in chosen waves, and a chest in it that pays for waiting beside
 * it. Lay replaces or removes the one crypt held in _crypt, and FixedTick wakes it by the hero's
 * distance. Build puts together the roof, the triggers that fade it and the chest. CryptChest then
 * runs by itself: it counts the time the hero stays, shows that on a ring, drops two bonuses and
 * destroys itself.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Bonuses;
using Game.Battle.Rooms.Pieces;
using Game.Battle.Running;
using Game.Looks;
using Game.Looks.Creatures;
using Game.Looks.Sounds;

namespace Game.Modes.Survivor.Run;

/// <summary>
/// A crypt on the hero's way in some waves. Its roof fades while he is under it, and the chest inside opens for who dares to
/// stay beside it.
/// </summary>
public sealed class Crypts(Container battle, BattlePace pace) : IFixedTickable
{
    /// <summary>
    /// Larger than Near, so a new crypt sleeps until the hero has come about 12 closer.
    /// </summary>
    private const float Ahead = 62;
    private const float Near = 50;
    private const float Size = 6.2f;
    /// <summary>
    /// Eight balls on a circle of 17 have their centres about 13 apart, and with a radius of 6.5
    /// they all but touch. Hence they close a ring that is hard to leave unnoticed. A larger circle
    /// or fewer exits would open gaps.
    /// </summary>
    private const float Exit = 17;
    private const int Exits = 8;

    private static readonly int[] s_waves = [2, 5, 6, 8];
    private static readonly Template s_crypt = new("Crypt", Build);

    private LevelObject? _crypt;

    public void Lay(int waveIndex, bool isBoss)
    {
        // Other waves leave an earlier crypt standing: the one from wave index 2 is still there in
        // 3 and 4, unless a boss comes, who clears it.
        if (!isBoss && !s_waves.Contains(waveIndex))
            return;
        _crypt?.Object.Destroy();
        _crypt = null;
        if (isBoss || pace.Player is not { } hero)
            return;
        // Only the direction on the ground counts. If he faces almost straight up or down, hardly
        // anything is left of it, and normalizing a zero vector would give NaN, so UnitZ steps in.
        Vector3 way = hero.Transform.Forward with { Y = 0 };
        way = way.LengthSquared() > 0.01f ? Vector3.Normalize(way) : Vector3.UnitZ;
        _crypt = battle.Create(s_crypt).Require<LevelObject>();
        // The height is dropped before the way is added: from (10, 3, 0) facing UnitZ the crypt
        // stands at (10, 0, 62).
        _crypt.Transform.Position = hero.Position with { Y = 0 } + way * Ahead;
    }

    public void FixedTick()
    {
        // With no living hero the crypt stays as it was, awake or asleep.
        if (_crypt is not null && pace.Player is { IsDestroyed: false } hero)
            _crypt.SetAwake(Vector3.Distance(_crypt.Transform.Position, hero.Position) < Near);
    }

    private static void Build(SceneObject root)
    {
        LevelObject level = root.Add<LevelObject>();
        AddModel(root, "crypt");
        AlphaRoof roof = root.Add<AlphaRoof>(made => made.MeshRenderer = AddModel(root, "crypt-roof").View);
        List<TriggerAlphaRoof> triggers = [AddTrigger(level, Vector3.Zero, 9, TriggerType.Enter)];
        // Steps of 45 degrees: i = 0 gives (0, 0, 17), i = 2 gives (17, 0, 0). These balls begin
        // at 10.5 from the middle, outside the Enter ball's 9, so the two kinds don't overlap.
        for (int i = 0; i < Exits; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / Exits);
            triggers.Add(AddTrigger(level, new Vector3(sine, 0, cosine) * Exit, 6.5f, TriggerType.Exit));
        }
        // Roof and triggers need each other, so they are linked once both exist.
        roof.TriggersAlpha = triggers;
        foreach (TriggerAlphaRoof trigger in triggers)
            trigger.AlphaRoof = roof;
        AddChest(level);
    }

    private static void AddChest(LevelObject level)
    {
        SceneObject chest = level.Object.AddChild("Chest");
        SceneObject body = AddModel(chest, "chest").Object;
        body.Transform.LocalPosition = new Vector3(0, 0.6f, 0);
        level.Colliders.Add(chest.Add<TriggerBall>());
        body.RattleNearHero(zone: chest);
        chest.Add<Lamp>(lamp => (lamp.Colour, lamp.Radius, lamp.Strength) = (Colour.FromRgb(Palette.Sun), 20, 1.2f));
        chest.Add<CryptChest>();
    }

    private static TriggerAlphaRoof AddTrigger(LevelObject level, Vector3 place, float radius, TriggerType type)
    {
        SceneObject way = level.Object.AddChild("Way");
        way.Transform.LocalPosition = place;
        level.Colliders.Add(way.Add<TriggerBall>(ball => ball.Radius = radius));
        return way.Add<TriggerAlphaRoof>(trigger => trigger.TriggerType = type);
    }

    private static Furnishing AddModel(SceneObject parent, string model) =>
        Furnishing.AddTo(parent, new ModelKey(model, 0, 0.5f), Size);
}

/// <summary>Opens for who stays beside it, and has two bonuses inside.</summary>
public sealed class CryptChest : AActivatedObject
{
    private const float Stay = 1.4f;
    private const float Reach = 8;
    private const float Height = 9;
    private const float RingSize = 5;

    /// <summary>
    /// The value is below zero from 0.48 to 0.92 away from the centre, and that band is the ring.
    /// </summary>
    private static readonly Icon s_circle = new("circle", static place => MathF.Abs(place.Length() - 0.7f) - 0.22f);

    private EcsStartupService _battle = null!;
    private TimeService _time = null!;
    private TimerChest _ring = null!;
    /// <summary>
    /// What the ring was last told, so that Show and Reset are called only when the hero comes or
    /// goes, not at every step.
    /// </summary>
    private bool _isRingShown;

    public void Construct(EcsStartupService battle, TimeService time) => (_battle, _time) = (battle, time);

    protected override void WhenCreated()
    {
        (ActivateDuration, ActivateRadius) = (Stay, Reach);
        // Duration and radius are set before this call, so that whatever the base prepares from
        // them gets this chest's values.
        base.WhenCreated();
        SceneObject sheet = Object.AddChild("Timer");
        sheet.Transform.LocalPosition = new Vector3(0, Height, 0);
        sheet.Add<Rect>().Sized(RingSize, RingSize);
        sheet.Add<Canvas>(canvas => (canvas.SeenBy, canvas.MeetsPointer) = (Visuals.Of(Loop).MainCamera, false));
        CanvasGroup group = sheet.Add<CanvasGroup>();
        Image back = sheet.AddImage(s_circle, RingSize);
        back.Tint = Colour.FromRgb(Palette.Ink, 0.6f);
        Image timer = sheet.AddImage(s_circle, RingSize);
        (timer.Tint, timer.FillMode) = (Colour.FromRgb(Palette.Sun), FillMode.Radial);
        _ring = Object.Add<TimerChest>(ring => (ring.Timer, ring.TimerImage) = (group, timer));
        // The same value as ActivateDuration, so that the ring is full just when the chest opens.
        _ring.SetTargetValue(Stay);
    }

    protected override void EveryStep()
    {
        if (isActivated)
            return;
        // Time runs with the battle's own scale: at 0.5 the 1.4 seconds take twice as many steps,
        // at 0 they stand still.
        if (playerCatch)
            currentDuration += Clock.FixedDelta * _time.timeScale;
        if (playerCatch != _isRingShown)
        {
            _isRingShown = playerCatch;
            if (playerCatch)
                _ring.Show();
            else
                _ring.Reset();
        }
        if (!playerCatch)
            return;
        _ring.UpdateValue(currentDuration);
        if (currentDuration >= ActivateDuration)
            Activate();
    }

    protected override void Activate()
    {
        // Set first, since EveryStep checks it: a further step can't drop the bonuses again.
        isActivated = true;
        Loop.GetOrCreate<Splashes>().Treasure(Transform.Position + Vector3.UnitY * 3, 1);
        Loop.TryGet<GameSounds>()?.Play(Effect.Chosen);
        Drop(BonusType.Heal, -5);
        Drop(BonusType.Magnet, 5);
        Object.Destroy();
    }

    /// <summary>
    /// New hands back a reference to the event's place, and the assignment fills it. With -5 and 5
    /// the two bonuses lie 10 apart, both 3 along Z from the chest.
    /// </summary>
    private void Drop(BonusType bonus, float aside) =>
        _battle.Events.New<SpawnBonusEvent>() = new SpawnBonusEvent
        {
            bonusType = bonus,
            CreatorPos = Transform.Position + new Vector3(aside, 0, 3),
        };
}
