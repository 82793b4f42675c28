/*
 * Hops for as long as it is enabled: 0.375 seconds through 0.9 and 1.1 back to 1, with a wait of
 * 0.75.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Effects.Buttons;

/// <summary>Hops now and then, so that it isn't overlooked.</summary>
public sealed class Bouncer : Component
{
    private Tween _beat;

    protected override void WhenEnabled() =>
        _beat = Transform.Pulse((0.9f, 0.125f), (1.1f, 0.125f), (1, 0.125f)).Wait(0.75f).Tween.Forever().For(this);

    protected override void WhenDisabled()
    {
        _beat.Kill();
        // The kill may come in mid-hop.
        Transform.LocalScale = Vector3.One;
    }
}
