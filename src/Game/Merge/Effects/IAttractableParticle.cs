using Engine.Interface;
using Engine.Scenes;

namespace Game.Merge.Effects;

/// <summary>Pictures that can be sent to a place on the screen.</summary>
public interface IAttractableParticle
{
    UIParticle Particle { get; }
    void SetAttractor(Rect? attractor);
    void SetParent(Transform parent);
}
