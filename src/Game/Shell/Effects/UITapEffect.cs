using Engine.Interface;
using Engine.Scenes;
using Orix.Pool;

namespace Game.Shell.Effects;

/// <summary>Pictures that burst from a place on the screen, and may fly on to a balance. Gone when the last has lived its life.</summary>
public sealed class UITapEffect : PoolableComponent<UITapEffect>, IAttractableParticle
{
    private double _nextActivityCheckTime;

    public Rect RectTransform { get; private set; } = null!;
    public UIParticle Particle { get; private set; } = null!;
    public bool CanCheckActivity => Clock.Now >= _nextActivityCheckTime;

    /// <summary>Where the pictures fly. It is forgotten when the effect ends.</summary>
    public void SetAttractor(Rect? attractor) => Particle.Attractor = attractor;

    public void SetParent(Transform parent) => Object.SetParent(parent.Object);

    protected internal override void OnCreated()
    {
        RectTransform = Object.Require<Rect>();
        Particle = Object.Require<UIParticle>();
    }

    protected internal override void OnActivated()
    {
        Particle.Play();
        _nextActivityCheckTime = Clock.Now + Particle.Lifetime.Most;
    }

    protected internal override void OnDeactivated()
    {
        SetAttractor(null);
        Particle.Stop();
    }

    protected override void EveryFrame()
    {
        if (CanCheckActivity)
            ReturnToPool();
    }
}
