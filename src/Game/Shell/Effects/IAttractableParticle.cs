using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Effects;

/// <summary>Pictures that can be sent to a place on the screen.</summary>
public interface IAttractableParticle
{
    UIParticle Particle { get; }
    void SetAttractor(Rect? attractor);
    void SetParent(Transform parent);
}
