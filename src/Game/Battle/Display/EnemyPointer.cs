using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Game.Battle.Display;

/// <summary>An arrow on the ground that pops up, nods to where it points, and shrinks away. Whoever owns it says where.</summary>
public sealed class EnemyPointer : Component
{
    /// <summary>Its owner has to keep it for so long after <see cref="Hide"/>.</summary>
    public const float PopTime = 0.25f;
    private const float NodTime = 0.35f;
    private const float NodWidth = 1.5f;
    private const float Size = 9;

    private Transform _image = null!;
    private bool _isShown;
    private float _share;
    private float _nodding;

    public void SetIconPosition(Vector3 position, Quaternion rotation) =>
        (Transform.Position, Transform.Rotation) = (position, rotation);

    public void Show() => _isShown = true;

    public void Hide() => _isShown = false;

    protected override void WhenCreated()
    {
        SceneObject image = Object.AddChild("arrow");
        image.Add<Furnishing>(furnishing => furnishing.Model = new ModelKey("arrow"));
        _image = image.Transform;
        Place();
    }

    protected override void WhenDisabled()
    {
        (_isShown, _share, _nodding) = (false, 0, 0);
        Place();
    }

    protected override void EveryFrame()
    {
        if (_share == 0 && !_isShown)
            return;
        _share = Math.Clamp(_share + (_isShown ? 1 : -1) * Clock.Delta / PopTime, 0, 1);
        _nodding += Clock.Delta;
        Place();
    }

    private void Place()
    {
        float nod = 1 - MathF.Abs(_nodding / NodTime % 2 - 1);
        _image.LocalScale = new Vector3(Size * _share);
        _image.LocalPosition = new Vector3(0, 0, NodWidth * Ease.InOutSine.At(nod));
    }
}
