/*
 * Builds the views for loot, the spawn marker and the arrow that points to enemies. Both public
 * builders of markers and BuildSpinning go through Build, which sets up an EntityView with a model
 * on a child object and hands over the motion components. Collectables makes its views that way
 * and bundles them with the curves and ranges that the battle's loot code takes.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Animations;
using Game.Battle.Loot;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Merge;

namespace Game.Looks;

/// <summary>What lies about after a fight: it hops out, spins, and flies to the hero.</summary>
public static class LootViews
{
    /// <summary>
    /// One turn takes 2.5 seconds, for everything that BuildSpinning makes.
    /// </summary>
    private const float TurnsPerSecond = 0.4f;

    /// <summary>
    /// Coin, token and spark are built once and shared: the three orb values 10, 5 and 1 use the
    /// same spark. The currency map is filled from the enum, so a new CurrencyType gets a view by
    /// itself, but two names with one value would make ToDictionary throw.
    /// </summary>
    public static CollectableData Collectables()
    {
        EntityView coin = BuildSpinning("Coin", new ModelKey("coin", 0, 0.3f), 1.8f);
        EntityView token = BuildSpinning("Token", new ModelKey("token", 0, 0.3f), 2.2f);
        EntityView spark = BuildSpinning("Experience", new ModelKey("spark", 0, 0.3f), 1.5f);
        return new CollectableData
        {
            // It draws back a little before it rushes off.
            AnimData = new CollectAnimationData(Curve.Smooth((0, 0), (0.25f, -0.08f), (1, 1)), 2, 0.4f),
            SpawnAnimData = new SpawnAnimationData(
                new Vector2(0.45f, 0.65f),
                Curve.Presets["easeOut"],
                Curve.Smooth((0, 0), (0.35f, 5), (0.75f, 0), (0.88f, 0.8f), (1, 0)),
                Curve.Smooth((0, 0), (0.5f, 1.15f), (1, 1))
            ),
            OrbData = new OrbSpawnData(
                new Vector2(1, 5),
                new OrbToExp(spark, 10),
                new OrbToExp(spark, 5),
                new OrbToExp(spark, 1)
            ),
            BodyPartData = new BodyPartSpawnData(new Vector2(4, 8), 3),
            HeroShardData = new HeroShardSpawnData(
                BuildSpinning("Shard", new ModelKey("crystal", 0, 0.3f), 1.6f),
                new Vector2(3, 7)
            ),
            DropVisualOrbsCount = 4,
            CurrencyViews = Enum.GetValues<CurrencyType>().ToDictionary(type => type, type => type.IsToken() ? token : coin),
        };
    }

    /// <summary>A ring of teeth on the floor that grows until someone stands in it.</summary>
    public static EntityView SpawnMarker()
    {
        // The curve rises past 1 before it settles there, so the growth ends with a small swell.
        var growth = new AnimScale
        {
            duration = 0.6f,
            from = new Vector3(0.2f),
            to = Vector3.One,
            curve = Curve.Smooth((0, 0), (0.6f, 1.1f), (1, 1)),
        };
        // The height of .02 keeps the flat ring just clear of the floor.
        return Build("Someone comes", new ModelKey("spawn-mark"), 5, 0.02f, new ComponentProvider<AnimScale>(growth));
    }

    /// <summary>Lies at the hero's feet and points ahead of them.</summary>
    public static EntityView ArrowToUnit() => Build("Enemies this way", new ModelKey("arrow"), 5, 0.1f);

    /// <summary>A thing that spins where it lies.</summary>
    public static EntityView BuildSpinning(string name, ModelKey model, float size) =>
        Build(
            name,
            model,
            size,
            0.6f * size,
            new ComponentProvider<RotateAnim>(new RotateAnim { turnPerSecond = TurnsPerSecond })
        );

    /// <summary>
    /// Size and height go to the child, not the root, so the root stays at floor level with its own
    /// scale. A spinning coin of size 1.8 hangs at .6 * 1.8 = 1.08.
    /// </summary>
    private static EntityView Build(string name, ModelKey model, float size, float height, params IComponentProvider[] motion)
    {
        var template = new Template(
            name,
            root =>
            {
                EntityView view = root.Add<EntityView>();
                view.LESAggregator = root.Add<Toolkit.LocalEvents.LESAggregator>();
                SceneObject thing = root.AddChild("model");
                thing.Transform.LocalPosition = new Vector3(0, height, 0);
                thing.Transform.LocalScale = new Vector3(size);
                thing.Add<Furnishing>(furnishing => furnishing.Model = model);
                view.ModelTransform = thing.Transform;
                // The world coordinates tag goes in for each view; with no motion given, as for
                // the arrow, it is the only component.
                view.ComponentsProvider = new EntityComponentsProvider([
                    new ComponentProvider<UseWorldCoordsTag>(default),
                    .. motion,
                ]);
            }
        );
        // The caller gets the view on the template's prototype.
        return template.Prototype.Require<EntityView>();
    }
}
