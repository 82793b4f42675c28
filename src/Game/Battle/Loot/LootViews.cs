/*
 * Builds the views of loot and of the signs around a fight in code, and gathers those for loot in
 * one CollectableData. Each view goes through Build, which sets up a root with its listeners and a
 * child named model, then hands that child to a callback that gives it shape. The callbacks reach
 * back to the root through the child's parent, for its chime or its event aggregator, so Build has
 * to add these first. What comes back is the view on the template's prototype.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Animations;
using Game.Battle.Bonuses;
using Game.Battle.Display;
using Game.Battle.Lifecycle;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;

namespace Game.Battle.Loot;

/// <summary>What lies about after a fight: it hops out, spins, and flies to the hero.</summary>
public static class LootViews
{
    /// <summary>
    /// Coin and spark are built once and shared: the three orb sizes use the same spark, and each
    /// currency that is no token uses the same coin, so a change to either shows in all of them.
    /// Each hero in the collection gets a shard view of its own, and as the hero is the key, one
    /// listed twice would make ToDictionary throw.
    /// </summary>
    public static CollectableData Collectables(HeroesCollectionData heroes)
    {
        EntityView coin = BuildSpinning("Coin", new ModelKey("coin", 0, 0.5f), 2.5f);
        EntityView spark = BuildSpinning("Experience", new ModelKey("spark", 0, 0.5f), 2.3f);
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
            BodyPartData = new BodyPartSpawnData(new Vector2(4, 8), 5),
            HeroShardData = new HeroShardSpawnData(heroes.All.ToDictionary(hero => hero.Hero, Shard), new Vector2(3, 7)),
            DropVisualOrbsCount = 4,
            CurrencyViews = Enum.GetValues<CurrencyType>()
                .ToDictionary(
                    type => type,
                    type => type.IsToken() ? BuildSpinning("Token", type.Model() with { Detail = 0.8f }, 2.7f) : coin
                ),
            Bonuses =
            [
                Bonus(BonusType.Heal, BuildSpinning("Heart", new ModelKey("heart", 0, 0.6f), 5, Effect.Heal)),
                Bonus(BonusType.Magnet, BuildSpinning("Magnet", new ModelKey("magnet", 0, 0.6f), 6, Effect.PickUp)),
                Bonus(BonusType.Bomb, BuildSpinning("Bomb", new ModelKey("bomb", 0, 0.6f), 6, Effect.PickUp)),
            ],
            BoxBonusPref = Build("Crate", thing => Place(thing, new ModelKey("crate", 0, 0.6f), 6, height: 0)),
        };
    }

    private static IBonus Bonus(BonusType type, EntityView look)
    {
        // The type has to be one for which BonusesUtils makes a bonus: a null would only fail when
        // the prefab is set.
        IBonus bonus = BonusesUtils.CreateBonusByType(type)!;
        bonus.Prefab = look;
        return bonus;
    }

    /// <summary>A ring of teeth that grows until someone stands in it, just above what is let into the floor.</summary>
    public static EntityView SpawnMarker()
    {
        // The curve climbs to 1.1 at six tenths of its length and then settles at 1, so it goes
        // past its end value before it comes to rest.
        var growth = new AnimScale
        {
            duration = 0.6f,
            from = new Vector3(0.2f),
            to = Vector3.One,
            curve = Curve.Smooth((0, 0), (0.6f, 1.1f), (1, 1)),
        };
        return Build(
            "Someone comes",
            thing => Place(thing, new ModelKey("spawn-mark"), 5, height: 0.7f),
            new ComponentProvider<AnimScale>(growth)
        );
    }

    /// <summary>Lies before the hero's feet, far enough that he hides it from no side.</summary>
    public static EntityView ArrowToUnit() =>
        Build(
            "Enemies this way",
            thing =>
            {
                thing.Transform.LocalPosition = new Vector3(0, 0.1f, 0);
                EnemyPointer pointer = thing.Add<EnemyPointer>();
                // The aggregator sits on the root, one above this model. Feedback other than
                // OnSpawn and OnDead leaves the pointer as it is. The entity's destroy timer takes
                // its length from EnemyPointer.PopTime, so the two stay equal when that value
                // changes.
                thing
                    .Parent!.Require<LESAggregator>()
                    .AddCodeEventListener<SurvUnitFeedback>(
                        pointer,
                        told =>
                        {
                            if (told == SurvUnitFeedback.OnSpawn)
                                pointer.Show();
                            else if (told == SurvUnitFeedback.OnDead)
                                pointer.Hide();
                        }
                    );
            },
            new ComponentProvider<HasDestroyAnimationTimer>(new HasDestroyAnimationTimer { timeLeft = EnemyPointer.PopTime })
        );

    /// <summary>A part as it looks on the board.</summary>
    public static EntityView Part(ModelKey model, float size) =>
        Build(
            $"{model.Name}, dropped",
            thing =>
            {
                // Only the scale is set, so the part keeps to the root's own point instead of
                // being raised like a coin. The chime stays at its defaults and therefore plays
                // the plain spark.
                thing.Transform.LocalScale = new Vector3(size);
                thing.Add<Statuette>(part => part.Model = model);
                thing.Add<Spinning>();
            }
        );

    /// <summary>The hero's face on a plate in its colour. It turns like a token, and sounds like one, but higher.</summary>
    private static EntityView Shard(HeroAsset hero) =>
        Build(
            $"Shard of {hero.Data.info.heroName}",
            thing =>
            {
                thing.Transform.LocalPosition = new Vector3(0, 2, 0);
                // Plate and face are both children of this object, so they turn as one.
                thing.Add<Spinning>();
                SceneObject plate = thing.AddChild("plate");
                plate.Transform.LocalScale = new Vector3(3.6f, 3.6f, 1.3f);
                plate.Add<Furnishing>(furnishing => furnishing.Model = new ModelKey("shard", 0, 0.6f)).View.Look.Tint = hero.Data
                    .info
                    .dioramaColor;
                // A sibling of the plate and not its child, or the plate's flattened scale of 3.6
                // by 3.6 by 1.3 would squash the face as well.
                SceneObject face = thing.AddChild("face");
                face.Transform.LocalPosition = new Vector3(0, -1.35f, 0);
                face.Transform.LocalScale = new Vector3(2.7f);
                // A hero without a picture gets the bare plate.
                if (hero.Data.shardsSprite is { } picture)
                    face.Add<Statuette>(head => head.Model = picture.Model with { Detail = 0.5f });
                // The effect stays Spark, but a value other than 0 makes PickUpChime play it with
                // a pitch instead of through PlaySpark.
                thing.Parent!.Require<PickUpChime>().HalfTones = 4;
            }
        );

    private static EntityView BuildSpinning(string name, ModelKey model, float size, Effect sound = Effect.Spark) =>
        Build(
            name,
            thing =>
            {
                // The height grows with the size, so that bigger things are lifted further: a coin
                // of 2.5 sits at 1.5, a heart of 5 at 3.
                Place(thing, model, size, height: 0.6f * size);
                thing.Add<Spinning>();
                thing.Parent!.Require<PickUpChime>().Sound = sound;
            }
        );

    /// <summary>
    /// Position and scale belong to the model and not to the root, which leaves the root's own
    /// transform untouched.
    /// </summary>
    private static void Place(SceneObject thing, ModelKey model, float size, float height)
    {
        thing.Transform.LocalPosition = new Vector3(0, height, 0);
        thing.Transform.LocalScale = new Vector3(size);
        thing.Add<Furnishing>(furnishing => furnishing.Model = model);
    }

    private static EntityView Build(string name, Action<SceneObject> shape, params IComponentProvider[] components)
    {
        // Made once, outside the callback, so whatever the template builds refers to the same
        // list. UseWorldCoordsTag comes first in it, before the components of the caller.
        var list = new EntityComponentsProvider([new ComponentProvider<UseWorldCoordsTag>(default), .. components]);
        var template = new Template(
            name,
            root =>
            {
                EntityView view = root.Add<EntityView>();
                view.LESAggregator = root.Add<LESAggregator>();
                // The chime has to be registered here to hear the pickup, and to exist before
                // shape runs, since BuildSpinning and Shard require it from the parent.
                view.LESAggregator.AddComponent(root.Add<PickUpChime>());
                DarkLootView dark = root.Add<DarkLootView>();
                view.LESAggregator.AddCodeEventListener<LootDarkens>(dark, told => dark.Turn(told.IsDark));
                SceneObject thing = root.AddChild("model");
                // Runs only now that the child hangs on the root: before that, its Parent could
                // not lead to the listeners.
                shape(thing);
                view.ModelTransform = thing.Transform;
                view.ComponentsProvider = list;
            }
        );
        return template.Prototype.Require<EntityView>();
    }
}
