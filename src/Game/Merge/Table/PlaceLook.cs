/*
 * Animates one place of the table from three flags that others set: IsFilled, IsTarget and
 * IsHovered. EveryFrame moves the card's size with a spring and lets glow and lift glide towards
 * their goals, then Show turns these values into scales, heights and colours. The flags may change
 * at any time, as the motion goes on from wherever it stands.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Game.Merge.Table;

/// <summary>
/// A place on the merge table: a coloured card springs up under an item, and a golden rim glows where the carried one can go.
/// </summary>
internal sealed class PlaceLook : Component
{
    private const float Stiffness = 420;
    private const float Damping = 24;
    private const float GlowSpeed = 14;
    private const float PulsesPerSecond = 1.6f;
    private const float Lift = 0.16f;

    /// <summary>
    /// The card is at 0 and the rim at 1, matching the indices given to AddModel.
    /// </summary>
    private readonly Transform[] _raised = new Transform[2];
    private ModelView _card = null!;
    private ModelView _rim = null!;
    private float _size;
    private float _speed;
    private float _glow;
    private float _lift;

    public ModelKey Card { get; set; }
    public ModelKey Rim { get; set; }

    public Colour Colour { get; set; } = Colour.White;
    public Colour RimColour { get; set; } = Colour.White;
    public bool IsFilled { get; set; }

    /// <summary>The carried item would do something here.</summary>
    public bool IsTarget { get; set; }

    /// <summary>The carried item hovers here.</summary>
    public bool IsHovered { get; set; }

    protected override void WhenCreated()
    {
        // Card and Rim are read only here, so they must be set before creation; the colours are
        // read anew in Show.
        _card = AddModel("Card", Card, 0);
        _rim = AddModel("Rim", Rim, 1);
        (_rim.Look.CastsShadow, _rim.Look.HasOutline) = (false, false);
        // Size and glow are still 0, so this hides both models until something happens.
        Show();
    }

    protected override void EveryFrame()
    {
        float goal = IsFilled ? 1 : 0;
        // Short steps keep the spring calm after a long frame.
        for (float left = MathF.Min(Clock.Delta, 0.1f); left > 0; left -= 0.01f)
        {
            // A frame of 0.025 seconds is taken as 0.01, 0.01 and 0.005; one longer than 0.1
            // counts as 0.1, which is about ten steps.
            float step = MathF.Min(left, 0.01f);
            // The speed changes before the size uses it, which keeps the spring stable. With 420
            // and 24 it is damped too little to stop dead, so the card overshoots a bit before it
            // rests.
            _speed += ((goal - _size) * Stiffness - _speed * Damping) * step;
            _size += _speed * step;
        }
        // The share of the remaining way covered in this frame, made so that the pace doesn't hang
        // on the frame rate: about 0.21 at 60 frames a second.
        float follow = 1 - MathF.Exp(-GlowSpeed * Clock.Delta);
        _glow += ((IsHovered || IsTarget ? 1 : 0) - _glow) * follow;
        // A filled place under the carried item rises fully, by 0.16; any other target rises half
        // of that, 0.08.
        _lift +=
            (
                (
                    IsHovered && IsFilled ? 1
                    : IsTarget ? 0.5f
                    : 0
                ) - _lift
            ) * follow;
        Show();
    }

    private void Show()
    {
        // The glow only creeps towards 0 and the spring can swing below it, so small and negative
        // values count as hidden.
        bool hasCard = _size > 0.02f;
        bool hasGlow = _glow > 0.02f;
        _card.Object.ActiveSelf = hasCard;
        _rim.Object.ActiveSelf = hasGlow;
        if (hasCard)
        {
            _raised[0].LocalPosition = new Vector3(0, _lift * Lift, 0);
            _raised[0].LocalScale = new Vector3(_size, 1, _size);
            _card.Look.Tint = Colour;
            _card.Look.Flash = Colour.White.WithOpacity(IsHovered ? 0.25f * _glow : 0);
        }
        if (!hasGlow)
            return;
        // Swings between 0 and 1.
        float pulse = 0.5f + 0.5f * MathF.Sin((float)Clock.Now * MathF.Tau * PulsesPerSecond);
        _raised[1].LocalPosition = new Vector3(0, _lift * Lift, 0);
        _raised[1].LocalScale = new Vector3(1 + (IsTarget ? 0.04f * pulse : 0));
        // Steady under the carried item; elsewhere it breathes between 0.55 and 0.95 of the glow.
        _rim.Look.Tint = RimColour.WithOpacity(_glow * (IsHovered ? 1 : 0.55f + 0.4f * pulse));
    }

    private ModelView AddModel(string name, ModelKey model, int index)
    {
        SceneObject child = Object.AddChild(name);
        _raised[index] = child.Transform;
        return child.Add<Furnishing>(furnishing => furnishing.Model = model).View;
    }
}
