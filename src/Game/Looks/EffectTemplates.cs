using Engine.Drawing;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Makes particles into things that a pool can lend out.</summary>
public static class EffectTemplates
{
    /// <param name="effects">They start together.</param>
    public static Template Of(string name, params ParticleEffect[] effects) =>
        new(
            name,
            root =>
            {
                foreach (ParticleEffect effect in effects)
                    root.Add<Particles>(particles => particles.Effect = effect);
            }
        );
}
