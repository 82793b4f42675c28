using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Effects;

/// <summary>Throws a handful of pictures about on the interface. They leave in an even ring, each living a little longer than the last.</summary>
public sealed class UIParticle : Component
{
    /// <summary>Turns each next one by this angle, so that any number of them spreads evenly.</summary>
    private const float GoldenAngle = 2.39996f;

    /// <summary>The share of its life after which a picture turns to the attractor.</summary>
    private const float TurnsAt = 0.35f;

    private readonly List<Image> _pictures = [];
    private double _start = double.NegativeInfinity;

    public Surface Picture { get; set; } = null!;
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>For icons.</summary>
    public float Outline { get; set; }
    public int Count { get; set; } = 8;
    public float Size { get; set; } = 64;

    /// <summary>How far they are thrown.</summary>
    public float Reach { get; set; } = 130;
    public Spread Lifetime { get; set; } = (0.5f, 0.8f);
    public Rect? Attractor { get; set; }

    /// <summary>
    /// Called once, when the first picture has come to the attractor. Money may hang on it:
    /// if the flight ends before, it is called then.
    /// </summary>
    public Action? WhenArrived { get; set; }

    public void Play()
    {
        while (_pictures.Count < Count)
            _pictures.Add(AddPicture());
        _start = Clock.Now;
        EveryFrame();
    }

    public void Stop()
    {
        _start = double.NegativeInfinity;
        TellArrival();
    }

    protected override void WhenDestroyed() => TellArrival();

    protected override void EveryFrame()
    {
        if (WhenArrived is not null && Clock.Now - _start >= Lifetime.At(1f / Count))
            TellArrival();
        for (int i = 0; i < _pictures.Count; i++)
            Place(_pictures[i], i, (float)(Clock.Now - _start) / Lifetime.At((i + 1f) / Count));
    }

    private void Place(Image picture, int index, float life)
    {
        picture.Object.ActiveSelf = life < 1;
        if (life >= 1)
            return;
        (float sin, float cos) = MathF.SinCos(index * GoldenAngle);
        Vector2 place = new Vector2(cos, sin) * Reach * Ease.OutCubic.At(life / TurnsAt);
        float size = 1;
        if (Attractor is { IsDestroyed: false } attractor)
        {
            Vector2 goal = Object.Require<Rect>().ToLocal(attractor.ToPixel(attractor.Centre));
            place = Vector2.Lerp(place, goal, Ease.InQuad.At((life - TurnsAt) / (1 - TurnsAt)));
        }
        else
            size = 1 - Ease.InQuad.At(life);
        picture.Object.Require<Rect>().At(place.X, place.Y);
        picture.Transform.LocalScale = new Vector3(size);
    }

    private void TellArrival()
    {
        Action? told = WhenArrived;
        WhenArrived = null;
        told?.Invoke();
    }

    private Image AddPicture()
    {
        SceneObject made = Object.AddChild("Picture");
        made.Add<Rect>().Sized(Size, Size);
        return made.Add<Image>(image =>
            (image.Surface, image.Tint, image.Outline, image.MeetsPointer) = (Picture, Tint, Outline, false)
        );
    }
}
