/*
 * Moves one skull for SpiralDamage, which calls Init first and then drives it through OnUpdate and
 * Follow. The bite timer belongs to this component while model and trail hang on a child object,
 * so Show can hide the skull without stopping its bites. Growing and shrinking run on the spell's
 * own Tweens and advance with its updates.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;

namespace Game.Hero.Spells.Bones;

/// <summary>A skull that bites all around it, again and again, also while nobody sees it.</summary>
internal sealed class DamageHead : Component
{
    private const float BiteDelay = 0.03f;
    private const float GrowTime = 0.5f;
    private const float ShrinkTime = 0.25f;

    private SpiralDamage _spiral = null!;
    private SceneObject _model = null!;
    private Trail _trail = null!;
    private Timer _timer = null!;

    public void Init(SpiralDamage spell)
    {
        _spiral = spell;
        _timer = new Timer(MakeDamage, BiteDelay);
        _model = Object.AddChild("Skull");
        _model.Add<Furnishing>(look => look.Model = new("flying-skull"));
        _trail = _model.Add<Trail>(trail => (trail.Width, trail.Lifetime) = (0.6f, 0.3f));
    }

    public void Show(bool show)
    {
        _model.ActiveSelf = show;
        if (!show)
            return;
        _trail.Colour = _spiral.Tone.WithOpacity(0.7f);
        // Growth starts from 1 again, whatever scale an earlier flight left behind.
        Transform.LocalScale = Vector3.One;
        Transform.ScaleTo(_spiral.Settings.skullScale, GrowTime, _spiral.Tweens);
    }

    public void ResetScale() => Transform.ScaleTo(1, ShrinkTime, _spiral.Tweens);

    public void OnUpdate(float deltaTime) => _timer.Update(deltaTime);

    /// <summary>Looks where it goes.</summary>
    public void Follow(Vector3 place)
    {
        Vector3 way = place - Transform.Position;
        // A step shorter than 0.01 gives no usable direction, so the skull keeps its old rotation.
        if (way.LengthSquared() > 1e-4f)
            Transform.Rotation = Facing.Towards(way);
        Transform.Position = place;
    }

    private void MakeDamage() => _spiral.Bite(Transform.Position, Transform.Forward);
}
