using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;

namespace Game.Battle.Display;

/// <summary>An arrow on the screen that pops up and nods. Whoever owns it says where.</summary>
public sealed class EnemyPointer : Component
{
    private const float PopTime = 0.25f;
    private const float NodTime = 0.35f;
    private const float Size = 110;

    private Image _image = null!;
    private bool _isShown;
    private float _share;
    private float _nodding;

    public void SetIconPosition(Vector3 position, Quaternion rotation) =>
        (Transform.Position, Transform.Rotation) = (position, rotation);

    public void Show() => _isShown = true;

    public void Hide() => _isShown = false;

    protected override void WhenCreated()
    {
        _image = Object.AddImage(Icons.Arrow, Size);
        _image.Tint = Engine.Drawing.Colour.FromRgb(Palette.Sun);
        _image.Outline = 6;
        _image.Object.ActiveSelf = false;
    }

    protected override void EveryFrame()
    {
        if (_share == 0 && !_isShown)
            return;
        _share = Math.Clamp(_share + (_isShown ? 1 : -1) * Clock.Delta / PopTime, 0, 1);
        _nodding += Clock.Delta;
        _image.Object.ActiveSelf = _share > 0;
        Transform.LocalScale = new Vector3(_share);
        float nod = 1 - MathF.Abs(_nodding / NodTime % 2 - 1);
        _image.Object.Require<Rect>().At(0, -50 - 50 * Ease.InOutSine.At(nod));
    }
}
