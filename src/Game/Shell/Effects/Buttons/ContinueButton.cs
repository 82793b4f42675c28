/*
 * Makes its button hop by a chain: each Bounce plays one pulse after a delay, and the end of that
 * pulse calls Bounce again. A click or disabling breaks the chain, and enabling starts it anew
 * with the shorter first wait.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Effects.Buttons;

/// <summary>The way on from a result. It hops until it is pressed.</summary>
public sealed class ContinueButton : Component
{
    private const float FirstHop = 0.25f;
    private const float Rest = 0.75f;

    private Tween _hops;
    private bool _isTap;

    protected override void WhenCreated() =>
        Object
            .Require<Button>()
            .Clicked.Add(() =>
            {
                // Set before the kill, so that a later Bounce does nothing.
                _isTap = true;
                _hops.Kill();
            });

    protected override void WhenEnabled()
    {
        _isTap = false;
        Bounce(FirstHop);
    }

    protected override void WhenDisabled() => _hops.Kill();

    private void Bounce(float delay)
    {
        if (!_isTap)
            _hops = Transform
                .Pulse((1.1f, 0.12f), (0.9f, 0.11f), (1, 0.11f))
                .Tween.After(delay)
                .For(this)
                .WhenDone(() => Bounce(Rest));
    }
}
