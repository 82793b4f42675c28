using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Effects.Buttons;
using Orix.Pool;

namespace Game.Menu.Heroes;

/// <summary>A hero's face in the strip; the nearer to the middle, the larger.</summary>
public sealed class UILevelItem : PoolableComponent<UILevelItem>
{
    public const float Size = 120;

    /// <summary>To the next one.</summary>
    public const float Gap = 24;

    public static readonly Template Face = new(
        "Face",
        root =>
        {
            root.Add<Rect>().Sized(Size, Size);
            Image face = root.AddImage(Icons.Star, Size);
            root.Add<UILevelItem>(item => item.IcoImage = face);
            root.Add<TapButtonFeedback>(press => press.MinScale = 0.85f);
        }
    );

    private PhaseInfo? _context;

    public Image IcoImage { get; set; } = null!;

    /// <summary>The act that it stands for.</summary>
    public PhaseInfo? Context
    {
        get => _context;
        set
        {
            _context = value;
            Refresh();
        }
    }

    /// <summary>Dark as long as he has to be won.</summary>
    public void Refresh()
    {
        if (_context?.HeroShardsSprite is { } face)
            IcoImage.Surface = face;
        IcoImage.Tint = _context?.isOpen == false ? Colour.FromRgb(0x6E639C) : Colour.White;
    }

    /// <param name="share">1 in the middle, 0 a whole step away or further.</param>
    /// <param name="lowered">In heights of the face.</param>
    public void SetSelectionPercent(float share, float leastScale, float lowered)
    {
        float near = Math.Clamp(share, 0, 1);
        float scale = float.Lerp(leastScale, 1, near);
        IcoImage.Transform.LocalScale = new Vector3(scale);
        IcoImage.Object.Require<Rect>().At(0, -(1 - near) * (1 - near) * scale * Size * lowered);
    }
}
