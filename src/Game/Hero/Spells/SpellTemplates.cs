/*
 * Finds a spell's prototype by name. A static table tells how to put each kind of spell on a scene
 * object, and each SpellTemplates keeps the templates it has built from that table. Find looks
 * among the built ones first and builds a template only when its name is first asked for.
 */
using Engine.Scenes;
using Game.Hero.Spells.Beasts;
using Game.Hero.Spells.Bones;
using Game.Hero.Spells.Elements;
using Game.Hero.Spells.Gear;
using Game.Hero.Spells.Guns;
using Game.Hero.Spells.Machines;

namespace Game.Hero.Spells;

/// <summary>The spells by the names that the parts' content files call them. A new spell is entered here.</summary>
public sealed class SpellTemplates
{
    /// <summary>
    /// The keys are the class names themselves, so renaming a spell class also changes the name
    /// that content files must use. Case counts: "jetpackArea" doesn't find JetpackArea.
    /// </summary>
    private static readonly Dictionary<string, Action<SceneObject>> s_builders = new(StringComparer.Ordinal)
    {
        [nameof(BonesAttack)] = root => root.Add<BonesAttack>(),
        [nameof(BubbleSpell)] = root => root.Add<BubbleSpell>(),
        [nameof(ElectroGunSpell)] = root => root.Add<ElectroGunSpell>(),
        [nameof(FlyingHands)] = root => root.Add<FlyingHands>(),
        [nameof(HandGunSpell)] = root => root.Add<HandGunSpell>(),
        [nameof(HeadLaserSpell)] = root => root.Add<HeadLaserSpell>(),
        [nameof(JetpackArea)] = root => root.Add<JetpackArea>(),
        [nameof(MachinePistol)] = root => root.Add<MachinePistol>(),
        [nameof(MetaArmorSpell)] = root => root.Add<MetaArmorSpell>(),
        [nameof(MetaBraceletSpell)] = root => root.Add<MetaBraceletSpell>(),
        [nameof(MinigunSpell)] = root => root.Add<MinigunSpell>(),
        [nameof(RailgunSpell)] = root => root.Add<RailgunSpell>(),
        [nameof(RocketLauncher)] = root => root.Add<RocketLauncher>(),
        [nameof(ScytheSpell)] = root => root.Add<ScytheSpell>(),
        [nameof(Shotgun)] = root => root.Add<Shotgun>(),
        [nameof(SpeakerWave)] = root => root.Add<SpeakerWave>(),
        [nameof(SpiderSpell)] = root => root.Add<SpiderSpell>(),
        [nameof(SpiralDamage)] = root => root.Add<SpiralDamage>(),
        [nameof(SpiralShotSpell)] = root => root.Add<SpiralShotSpell>(),
        [nameof(TailAttackSpell)] = root => root.Add<TailAttackSpell>(),
        [nameof(TankSpell)] = root => root.Add<TankSpell>(),
        [nameof(TentaclesSpell)] = root => root.Add<TentaclesSpell>(),
        [nameof(WazowskiLaser)] = root => root.Add<WazowskiLaser>(),
    };

    /// <summary>
    /// Filled by Find alone, one template for each name that was asked for and known.
    /// </summary>
    private readonly Dictionary<string, Template> _templates = new(StringComparer.Ordinal);

    /// <summary>
    /// Gives null for an unknown name and stores nothing for it. Repeated calls with one name go to
    /// the same template.
    /// </summary>
    public AAdditionalSpell? Find(string name)
    {
        if (!_templates.TryGetValue(name, out Template? template))
        {
            if (!s_builders.TryGetValue(name, out Action<SceneObject>? build))
                return null;
            _templates[name] = template = new Template(name, build);
        }
        // Relies on the builder having added a component that derives from AAdditionalSpell, so
        // each entry in the table must do that.
        return template.Prototype.Require<AAdditionalSpell>();
    }
}
