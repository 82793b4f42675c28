using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Menu.Lessons;

/// <summary>
/// Dims all but one button where nothing else matters. As with the hand, whoever wants it says so in every frame; it gives way
/// to the first thing that the player does.
/// </summary>
public sealed class LessonLight : Component
{
    private const float FadeTime = 0.3f;
    private const float Air = 14;

    /// <summary>Far beyond the edges of any window.</summary>
    private const float Reach = 4000;

    private static readonly PanelLook s_look = new(Colour.Clear, Colour.Clear, Colour.FromRgb(Palette.Ink) with { A = 0.45f })
    {
        Radius = Reach + 60,
        Border = Reach,
        Lip = 0,
        Gloss = 0,
        Shadow = 0,
    };

    private Panel _panel = null!;
    private Rect? _button;
    private bool _isOver;
    private int _lastWanted = -2;
    private int _frame;
    private float _alpha;

    public void Show(Rect button)
    {
        if (button != _button)
            (_button, _isOver) = (button, false);
        _lastWanted = _frame;
    }

    /// <summary>What is done elsewhere meanwhile doesn't count.</summary>
    public void Hide() => (_button, _isOver, _lastWanted, _alpha) = (null, false, -2, 0);

    protected override void WhenCreated()
    {
        _panel = Object.Add<Panel>();
        (_panel.Look, _panel.MeetsPointer) = (s_look, false);
    }

    protected override void EveryFrameLate()
    {
        _frame++;
        _isOver |= IsPlayerActing(Loop);
        bool isWanted = _lastWanted >= _frame - 1 && !_isOver;
        _alpha = Math.Clamp(_alpha + (isWanted ? 1 : -1) * Clock.RealDelta / FadeTime, 0, 1);
        _panel.Tint = Colour.White with { A = _alpha };
        _panel.Enabled = _alpha > 0;
        if (_lastWanted < _frame - 1)
            _button = null;
        if (_button is not { IsDestroyed: false } button)
            return;
        Rect area = Object.Parent!.Require<Rect>();
        (Vector2 min, Vector2 max) = (area.ToLocal(button.ToPixel(button.Min)), area.ToLocal(button.ToPixel(button.Max)));
        Rect rect = Object.Require<Rect>();
        rect.AnchoredPosition = (min + max) / 2;
        rect.Resize(max - min + new Vector2(2 * (Reach + Air)));
    }

    /// <summary>Whatever it is, in this frame.</summary>
    internal static bool IsPlayerActing(GameLoop loop) => loop.TryGet<InputState>()?.Events.Any(IsDeed) == true;

    private static bool IsDeed(InputEvent input) =>
        input.Kind is InputKind.PointerDown or InputKind.KeyDown or InputKind.PadButtonDown;
}
