/*
 * Draws three rings on top of each other to show a loss of health, then fades them out. ShowLoss
 * passes a loss to UpdateView, which stops what still runs, sets the fills, fades the rings in and
 * leaves the rest to Tell. Tell slides the red ring down to the green one and hides all three
 * after a stay. The waits are kept in _routines so that a new hit or death can stop them, while
 * each Circle does its own fading and drawing.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Routines;

namespace Game.Battle.Display;

/// <summary>A ring on the ground around the hero that shows for a moment what a hit has cost.</summary>
public sealed class PlayerHealthUi : Component
{
    private const float ShowTime = 0.15f;
    private const float HideTime = 0.15f;
    private const float SlideTime = 0.25f;
    private const float StayTime = 0.5f;
    private const float BackAlpha = 0.35f;

    private readonly List<CustomCoroutine> _routines = [];
    private Circle _greenCircle = null!;
    private Circle _redCircle = null!;
    private Circle _blackCircle = null!;

    public float Green => _greenCircle.Fill;
    public float Red => _redCircle.Fill;
    public bool IsShown => _blackCircle.Alpha > 0;

    public static PlayerHealthUi AddTo(SceneObject hero) => hero.AddChild("Health ring").Add<PlayerHealthUi>();

    public void Hide(float time)
    {
        foreach (Circle circle in (Circle[])[_greenCircle, _redCircle, _blackCircle])
            circle.FadeTo(0, time);
    }

    /// <summary>What he regains he sees above his head.</summary>
    public void ShowLoss(float before, float now, float full)
    {
        // A deadly hit shows no loss: pending steps are stopped first, then whatever is in sight
        // fades out.
        if (now <= 0)
        {
            OnPlayerDead();
            Hide(HideTime);
        }
        else if (now < before)
            UpdateView(before, now, full);
    }

    /// <summary>
    /// From 80 to 60 of 100, green is filled to 0.6 and red to 0.8 beneath it, so red is seen only
    /// between the two. A full value of 0 or less gives empty rings instead of a division by zero.
    /// </summary>
    public void UpdateView(float perviusValue, float currentValue, float startValue)
    {
        (float from, float to) = startValue > 0 ? (perviusValue / startValue, currentValue / startValue) : (0, 0);
        // Without this the Hide still waiting from an earlier hit would fade out the new display
        // halfway.
        OnPlayerDead();
        _greenCircle.FadeTo(1, ShowTime);
        _redCircle.FadeTo(1, ShowTime);
        _blackCircle.FadeTo(BackAlpha, ShowTime);
        (_greenCircle.Fill, _redCircle.Fill, _blackCircle.Fill) = (to, from, 1);
        _routines.Add(this.DoWait(ShowTime).ContinueWith(() => Tell(from, to)));
    }

    /// <summary>Nothing moves any more.</summary>
    public void OnPlayerDead()
    {
        foreach (CustomCoroutine routine in _routines)
            routine.Stop();
        _routines.Clear();
        // Wanting the opacity it already has stops a circle in the middle of its fade.
        foreach (Circle circle in (Circle[])[_greenCircle, _redCircle, _blackCircle])
            circle.FadeTo(circle.Alpha, 0);
    }

    protected override void WhenCreated()
    {
        // From below to above.
        _blackCircle = AddCircle(Palette.Ink, 0.10f);
        _redCircle = AddCircle(Palette.Rose, 0.14f);
        _greenCircle = AddCircle(Palette.Lime, 0.18f);
    }

    private void Tell(float from, float to)
    {
        // Capped at 1, so that red can't slide past the green end.
        _routines.Add(this.DoCustomLerp(SlideTime, t => _redCircle.Fill = float.Lerp(from, to, MathF.Min(t, 1))));
        _routines.Add(this.DoWait(StayTime).ContinueWith(() => Hide(HideTime)));
    }

    private Circle AddCircle(int colour, float height)
    {
        SceneObject circle = Object.AddChild("circle");
        circle.Transform.LocalPosition = new Vector3(0, height, 0);
        return circle.Add<Circle>(made => made.Colour = Colour.FromRgb(colour));
    }

    /// <summary>Filled from the far side on, clockwise as the player sees it.</summary>
    private sealed class Circle : Visual
    {
        private const float Radius = 4.6f;
        private const float Width = 1.1f;
        private const int Corners = 40;

        private readonly List<RibbonPoint> _points = [];
        private float _wanted;
        private float _speed;

        public Colour Colour { get; set; }
        public float Alpha { get; private set; }
        public float Fill { get; set; }

        /// <summary>
        /// The speed is set by the way still to go, so a fade takes the given time from wherever it
        /// starts. With no time the opacity jumps, and the old speed does nothing as the goal is
        /// reached.
        /// </summary>
        public void FadeTo(float alpha, float time)
        {
            _wanted = alpha;
            if (time > 0)
                _speed = MathF.Abs(alpha - Alpha) / time;
            else
                Alpha = alpha;
        }

        public override void Show(View view)
        {
            if (Alpha <= 0 || Fill <= 0)
                return;
            _points.Clear();
            // A fill of 0.6 takes 24 pieces and 25 points. The angle is shared out over the
            // pieces, so the last point lies exactly at the end of the fill.
            int count = Math.Max((int)MathF.Ceiling(Corners * MathF.Min(Fill, 1)), 1);
            for (int i = 0; i <= count; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * MathF.Min(Fill, 1) * i / count);
                Vector3 way = new Vector3(sine, 0, -cosine) * Radius;
                _points.Add(new RibbonPoint(Transform.Position + way, Width, Colour.WithOpacity(Alpha * 0.9f)));
            }
            Ribbon.Add(view.Brushes, null, CollectionsMarshal.AsSpan(_points), 0);
        }

        /// <summary>
        /// Moves by one step at most and stops at the goal. The speed must not be negative, or
        /// Math.Clamp would throw for crossed bounds.
        /// </summary>
        protected override void EveryFrame() =>
            Alpha = Math.Clamp(_wanted, Alpha - _speed * Clock.Delta, Alpha + _speed * Clock.Delta);
    }
}
