/*
 * Builds the components that let a rocket explode by time: when flyDuration has run out, they add
 * a request for an explosion with the given damage and radius, and a tag to destroy the rocket
 * with it.
 */
using Game.Battle.Fighting;
using Game.Battle.Providers;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Hero.Spells.Machines;

/// <summary>What makes a rocket go off where it lands.</summary>
internal sealed class Warhead(float damage, float radius, float flyDuration)
{
    /// <summary>
    /// Built once; RocketSpell hands the same provider to each rocket, so flyDuration has to match
    /// the flight's.
    /// </summary>
    public EntityComponentsProvider Components { get; } =
        new(
            new ComponentProvider<AddCompsOnTimerEnd>(
                new AddCompsOnTimerEnd
                {
                    timeLeft = flyDuration,
                    addComponents = new EntityComponentsProvider(
                        new ComponentProvider<ExplosionRequest>(
                            new ExplosionRequest
                            {
                                damage = damage,
                                radius = radius,
                                targetDeadType = UnitDeadAnimPreset.Type.Directional,
                            }
                        ),
                        new ComponentProvider<DestroyOnExplosionTag>(default)
                    ),
                }
            )
        );
}
