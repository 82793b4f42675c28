/*
 * Sums the damage of HitTaken events into one number and shows it below the hero. Hits only add to
 * _lost; EveryStep decides when the sum becomes a text and then clears both sum and timer. Show
 * takes the first text in _texts that has run out and adds a new one only when none has. Each
 * DamageText then times its own rest and shrinking, and frees itself through IsShown.
 */
using System.Buffers;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Cameras;
using Game.Battle.Views;
using Game.Looks;
using Toolkit.LocalEvents;
using Toolkit.Texts;

namespace Game.Battle.Display;

/// <summary>What the hero loses: numbers below him that stay where they came up, and shrink away.</summary>
public sealed class DamageTextManager : Component
{
    /// <summary>All that strikes him within it is shown as one: two at a time would lie on each other.</summary>
    private const float Moment = 0.65f;

    private readonly List<DamageText> _texts = [];
    private float _lost;
    /// <summary>
    /// Starts full, so the first hit is shown at the next step instead of waiting.
    /// </summary>
    private float _sinceShown = Moment;

    public static void AddTo(SceneObject hero, LESAggregator told)
    {
        // He turns about; his numbers keep to their side of the screen.
        SceneObject screen = hero.AddChild("Losses");
        screen.Add<RotateAsMainCamera>();
        DamageTextManager losses = screen.AddChild("below").Add<DamageTextManager>();
        losses.Transform.LocalPosition = new Vector3(0, -10, 0);
        told.AddCodeEventListener<HitTaken>(losses, hit => losses._lost += hit.Damage);
    }

    public void Show(float damageValue)
    {
        // A text lives 0.75 s, longer than Moment, so the one before may still be in sight when
        // the next comes.
        DamageText? free = _texts.Find(static text => !text.IsShown);
        if (free is null)
            _texts.Add(free = Object.AddChild("Damage").Add<DamageText>());
        free.Show(damageValue);
    }

    protected override void EveryStep()
    {
        _sinceShown += Clock.FixedDelta;
        // A loss below 1 stays in _lost and adds up: cut to a whole number, it would be shown as
        // 0.
        if (_sinceShown < Moment || _lost < 1)
            return;
        Show(_lost);
        (_lost, _sinceShown) = (0, 0);
    }

    private sealed class DamageText : Component
    {
        private const float RestTime = 0.6f;
        private const float ShrinkTime = 0.15f;
        private const float Spread = 5;

        private static readonly TextLook s_look = FloatingTexts.Letters with { Size = 3.5f };

        private readonly ArrayBufferWriter<char> _letters = new(16);
        private WorldText _text = null!;
        private Vector3 _place;
        private float _passed;

        public bool IsShown { get; private set; }

        public void Show(float value)
        {
            _letters.ResetWrittenCount();
            RichTextEx.NumberFormatter.AppendShortNum(_letters, -(int)value);
            _text.SetText(_letters.WrittenSpan);
            var aside = new Vector3(Loop.Chance.NextSingle() - 0.5f, 0.35f + Loop.Chance.NextSingle() * 0.3f, 0);
            // Set within the parent first: the world position read from it next is what
            // EveryFrameLate holds while the hero walks on.
            Transform.LocalPosition = aside * Spread;
            (_place, _passed, IsShown) = (Transform.Position, 0, true);
            Transform.LocalScale = Vector3.One;
        }

        protected override void WhenCreated() =>
            _text = Object.Add<WorldText>(text => (text.Look, text.Tint) = (s_look, Colour.FromRgb(Palette.Rose)));

        protected override void EveryFrameLate()
        {
            if (!IsShown)
                return;
            _passed += Clock.Delta;
            IsShown = _passed < RestTime + ShrinkTime;
            float share = Math.Clamp((_passed - RestTime) / ShrinkTime, 0, 1);
            // At 0.675 s share is 0.5 and the scale 0.75. It shrinks to half, then drops to 0,
            // which hides a free text without removing it.
            Transform.LocalScale = new Vector3(IsShown ? 1 - share / 2 : 0);
            Transform.Position = _place;
        }
    }
}
