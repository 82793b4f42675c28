using System.Globalization;
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Battle.Display;

/// <summary>Plain numbers that stay where a thing was hit, and shrink away at once. For things outside a battle.</summary>
public sealed class DamageTextManager : Component
{
    private readonly List<DamageText> _texts = [];

    public void Show(float damageValue)
    {
        DamageText? free = _texts.Find(text => !text.IsShown);
        if (free is null)
            _texts.Add(free = Object.AddChild("Damage").Add<DamageText>());
        free.Show(damageValue);
    }

    private sealed class DamageText : Component
    {
        private const float RestTime = 0.1f;
        private const float ShrinkTime = 0.15f;

        private WorldText _text = null!;
        private Vector3 _place;
        private float _passed;

        public bool IsShown { get; private set; }

        public void Show(float value)
        {
            _text.Text = "-" + value.ToString(CultureInfo.InvariantCulture);
            Random chance = Loop.Chance;
            Transform.LocalPosition = new Vector3(chance.NextSingle() - 0.5f, 0.35f + chance.NextSingle() * 0.3f, 0);
            (_place, _passed, IsShown) = (Transform.Position, 0, true);
            Transform.LocalScale = Vector3.One;
        }

        protected override void WhenCreated() => _text = Object.Add<WorldText>(text => text.Look = FloatingTexts.Letters);

        protected override void EveryFrameLate()
        {
            if (!IsShown)
                return;
            _passed += Clock.Delta;
            IsShown = _passed < RestTime + ShrinkTime;
            float share = Math.Clamp((_passed - RestTime) / ShrinkTime, 0, 1);
            Transform.LocalScale = new Vector3(IsShown ? 1 - share / 2 : 0);
            Transform.Position = _place;
        }
    }
}
