/*
 * Runs the item spread of the toolkit once, from a chest on the left to a hero on the right. Show
 * builds the coin from a template, hangs a start point on the chest and an end point on the hero,
 * and gives a Fountain its defaults before RunSpread. The nested Prize, Prizes and Fountain types
 * add no behaviour: they fill in the type arguments of the generic base classes.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Orix.ItemsSpread;

namespace Gallery.Exhibits;

/// <summary>Coins burst out of a chest and find their way to the one who earned them.</summary>
internal static class SpreadExhibit
{
    public static readonly Exhibit[] All = [new("toolkit/coins", Show, 0.5f, 1.2f) { Width = 1000, Height = 600 }];

    private static void Show(Room room)
    {
        room.AddFloor(5);
        room.Look(new Vector3(0, 2.8f, 12), new Vector3(0, 1.3f, 0), 20);
        ModelView chest = room.Show(Models.Get("chest"), new Vector3(-2.2f, 0, 0), 25);
        ModelView hero = room.Show(Models.Hero("monster"), new Vector3(2.2f, 0, 0), -25);
        SpreadItem coin = new Template(
            "Coin",
            root =>
            {
                root.AddChild("Look").Add<ModelView>(view => view.Set("coin", Models.Get("coin")));
                // The size is set on the child with the model, so the root that carries the
                // SpreadItem keeps its own scale.
                root.Children[0].Transform.LocalScale = new Vector3(0.42f);
                root.Add<SpreadItem>(item => item.EndPathFX = new(s_glint));
            }
        ).Prototype.Require<SpreadItem>();
        // A child of the chest, so its offset and its tilt of -70 follow the chest's place and its
        // turn of 25.
        Transform mouth = chest.Object.AddChild("Mouth").Transform;
        mouth.LocalPosition = new Vector3(0, 0.8f, 0.2f);
        mouth.LocalRotation = Angles.ToRotation(new Vector3(-70, 0, 0));
        Transform chestHigh = hero.Object.AddChild("Pocket").Transform;
        chestHigh.LocalPosition = new Vector3(0, 0.8f, 0.4f);
        Fountain fountain = room.Scene.Create("Spread").Add<Fountain>();
        // RunSpread is told the target, the prize and the settings but neither a start nor a
        // prefab, so both defaults must be set before it.
        fountain.DefaultSpawnTransform = mouth;
        fountain.DefaultSpreadItemsSO = new Prizes { CTypeToPrefabs = [new(Prize.Coin, [coin])] };
        fountain.RunSpread(
            chestHigh,
            Prize.Coin,
            new SpreadSettings<Prize, Prizes>
            {
                SpawnDelayRange = new Vector2(0.04f, 0.08f),
                SpeedCurve = Curve.Smooth((0, 0), (0.5f, 0.3f), (1, 1)),
                UseDirSpread = true,
                DirSpreadPowerOverTime = new(Curve.Smooth((0, 0), (0.3f, 1), (1, 0)), 1.6f),
                HorizontalSpreadRange = new Vector2(-180, 180),
                VerticalSpreadRange = new Vector2(-35, 35),
                UseRotateOverTime = true,
                RotationPowerOverTime = new(Curve.Presets["one"]),
                UseScaleOverTime = true,
                ScaleOverTime = new(Curve.Smooth((0, 0.3f), (0.15f, 1), (0.85f, 1), (1, 0.5f))),
            }
        );
    }

    private enum Prize
    {
        Coin,
    }

    private sealed class Prizes : SpreadItemsBaseSO<Prize>;

    private sealed class Fountain : ItemsSpreadBase<Prize, Prizes>;

    /// <summary>
    /// Declared after All, yet set in time: the coin's template reads it when Show runs, and by
    /// then the static fields are filled.
    /// </summary>
    private static readonly Template s_glint = new(
        "Glint",
        root =>
            root.Add<Particles>(glint =>
                glint.Effect = new ParticleEffect
                {
                    Burst = 5,
                    Speed = (1, 2.5f),
                    Drag = 3,
                    Shape = BrushShape.Star,
                    Glow = 0.3f,
                    Size = (0.12f, 0.28f),
                    Lifetime = (0.2f, 0.4f),
                    ColourOverLife = new((0, Colour.FromRgb(Palette.Cream)), (1, Colour.FromRgb(Palette.Sun))),
                }
            )
    );
}
