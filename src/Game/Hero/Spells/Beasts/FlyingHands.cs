/*
 * Keeps a ring of fists circling the hero in alternating spells of flight and rest. OnInit makes
 * one prop and one DamageSphere per fist; from then on ActivateSpeel and Hide hand over to each
 * other through two timers, and _handsState tells OnUpdate which of the two is running. Each
 * update also advances the shared angle, lets Reach adjust the shared radius, and passes both to
 * the spheres. MakeDamage is the way in for a blow and adds the damage from the settings.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Utils;

namespace Game.Hero.Spells.Beasts;

public struct FlyingSphersSettings()
{
    /// <summary>What flies.</summary>
    public string originFist = "flying-fist";
    public int fistCount;
    public float fistScale = 1;
    public float damage = 10;

    /// <summary>Between two flights.</summary>
    public float cooldown = 1;

    /// <summary>How far out they can run; they come in to where the nearest enemy is.</summary>
    public float radiusDistance = 4;
    public float turnPerSec = 1;

    /// <summary>How long a flight stays out.</summary>
    public float lifetime = 3;
    public float inDuration = 0.5f;
    public float outDuration = 0.5f;
}

public enum FlyingHandsState
{
    Showing = 0,
    Hiding = 1,
}

/// <summary>Fists fly out, run round the hero, hit whoever is in their way, and come home.</summary>
public sealed class FlyingHands : AttackSpell<FlyingSphersSettings>
{
    /// <summary>
    /// Lower bound of the reach while radiusDistance is larger than this, and the reach that the
    /// first flight starts from.
    /// </summary>
    private const float Closest = 6;

    /// <summary>How fast their round grows and shrinks.</summary>
    private const float Stretching = 25;

    private readonly List<DamageSphere> _spheres = [];
    private Timer _showHandsTimer = null!;
    private Timer _hideTimer = null!;
    private FlyingHandsState _handsState;
    private float _angle;
    private float _reach = Closest;

    public override void Activate()
    {
        if (IsActive)
            return;
        // ActivateSpeel gives up while IsActive is false, so the base call has to come first.
        base.Activate();
        ActivateSpeel();
    }

    public override void Diactivate()
    {
        base.Diactivate();
        foreach (DamageSphere fist in _spheres)
            fist.Hide();
    }

    public override void OnUpdate(float deltaTime)
    {
        (_handsState == FlyingHandsState.Hiding ? _showHandsTimer : _hideTimer).Update(deltaTime);
        // The remainder keeps the angle below a full turn, so float steps don't grow coarse in a
        // long battle.
        _angle = (_angle + Settings.turnPerSec * 360 * deltaTime) % 360;
        Reach(deltaTime);
        for (int i = 0; i < _spheres.Count; i++)
        {
            // Spaces the fists evenly: four of them stand at 0, 90, 180 and 270 degrees from the
            // shared angle.
            Vector3 way = Turn(Vector3.UnitZ, _angle + 360f / _spheres.Count * i);
            _spheres[i].OnUpdate(deltaTime, Center + Vector3.UnitY * 1.5f, way, _reach);
        }
    }

    internal void MakeDamage(Vector3 at, float radius, Vector3 direction) =>
        Strike(at, radius, Settings.damage, direction: direction);

    protected override void OnInit()
    {
        _showHandsTimer = new Timer(ActivateSpeel, 1);
        _hideTimer = new Timer(Hide, 1);
        for (int i = 0; i < Settings.fistCount; i++)
        {
            SceneObject fist = AddProp("Flying fist");
            fist.Add<Furnishing>(look => look.Model = new(Settings.originFist));
            fist.Add<Trail>(trail => (trail.Width, trail.Lifetime) = (0.7f, 0.2f));
            _spheres.Add(new DamageSphere(this, fist));
        }
    }

    private void Reach(float deltaTime)
    {
        float farthest = Settings.radiusDistance;
        // Without a nearest enemy the goal is the full radius.
        float goal = PlaceOf(Battle.nearestEnemy) is { } enemy ? MathfEx.DistanceXZ(Center, enemy) : farthest;
        float step = Stretching * deltaTime;
        // The inner Min keeps the lower bound from passing the upper one, on which Math.Clamp
        // throws: a radiusDistance of 4 gives the range 4 to 4, not 6 to 4. The outer clamp limits
        // the change to 25 units a second either way.
        _reach += Math.Clamp(Math.Clamp(goal, MathF.Min(Closest, farthest), farthest) - _reach, -step, step);
    }

    private void ActivateSpeel()
    {
        if (!IsActive)
            return;
        // By default 3 + 0.5, so the fists go home 3.5 seconds after they were shown.
        _hideTimer.Reset(Settings.lifetime + Settings.inDuration);
        _handsState = FlyingHandsState.Showing;
        foreach (DamageSphere fist in _spheres)
            fist.Show();
    }

    private void Hide()
    {
        _showHandsTimer.Reset(Settings.cooldown + Settings.outDuration);
        _handsState = FlyingHandsState.Hiding;
        foreach (DamageSphere fist in _spheres)
            fist.Hide();
    }
}
