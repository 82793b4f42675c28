using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu.Visuals;

/// <summary>Lets a picture drift sideways for ever. The image shows part of a picture that repeats itself.</summary>
public sealed class BackgroundTextureAnimator : Component
{
    private Vector4 _uvRect;

    public Image RawImage { get; set; } = null!;

    /// <summary>Whole turns a second.</summary>
    public float ScrollSpeed { get; set; } = 0.1f;

    protected override void WhenEnabled() => _uvRect = RawImage.Source;

    protected override void EveryFrame()
    {
        double turns = Clock.Now * ScrollSpeed;
        float left = (float)(turns - Math.Floor(turns));
        RawImage.Source = _uvRect with { X = left, Z = left + _uvRect.Z - _uvRect.X };
    }
}
