using Engine.Drawing;
using Engine.Scenes;

namespace Game.Shell.Effects;

/// <summary>Plays particles whenever its object is switched on, and switches it off when they have run their time.</summary>
public sealed class PartSysCtrl : Component
{
    private Particles? _ps;
    private float _timeLife;

    public bool IsWorking => Object.ActiveSelf;

    public void Init(Particles particles)
    {
        _ps = particles;
        WhenEnabled();
    }

    protected override void WhenEnabled()
    {
        if (_ps is null)
            return;
        _ps.Play();
        _timeLife = _ps.Duration;
    }

    protected override void WhenDisabled() => _ps?.Stop();

    protected override void EveryFrame()
    {
        if (_timeLife > 0 && (_timeLife -= Clock.Delta) <= 0)
            Object.ActiveSelf = false;
    }
}
