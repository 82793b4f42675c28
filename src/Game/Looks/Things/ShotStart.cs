using System.Numerics;
using Engine.Scenes;

namespace Game.Looks.Things;

/// <summary>
/// A shot that is seen to leave a muzzle, though it begins elsewhere: heroes are drawn larger than they are. On its way it
/// comes to where it is.
/// </summary>
internal sealed class ShotStart : Component
{
    /// <summary>How far it has flown by then.</summary>
    private const float Way = 12;

    private Vector3 _start;
    private Vector3 _aside;
    private Vector3 _rest;

    public void Leave(Vector3 muzzle)
    {
        _start = Transform.Parent!.Position;
        _aside = muzzle - _start;
        Enabled = true;
        Place();
    }

    protected override void WhenCreated() => _rest = Transform.LocalPosition;

    protected override void WhenDisabled() => Transform.LocalPosition = _rest;

    protected override void EveryFrame() => Place();

    private void Place()
    {
        float left = 1 - Vector3.Distance(Transform.Parent!.Position, _start) / Way;
        Transform.LocalPosition = _rest;
        if (left > 0)
            Transform.Position += _aside * left;
        else
            Enabled = false;
    }
}
