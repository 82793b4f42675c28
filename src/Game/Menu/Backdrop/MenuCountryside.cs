/*
 * Describes the menu's scenery as three lines of pieces, listed from the nearest to the farthest.
 * ParallaxBGCtrl matches lines to its pivots by index, so that order has to stay. Each line offers
 * all variants of one kind, and each variant becomes a template with its model, scale, haze and
 * the component that lets it scroll.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Backdrop;
using Game.Looks.Rooms;

namespace Game.Menu.Backdrop;

/// <summary>Hills, trees before them, and at the hero's heels grass: the nearer, the faster.</summary>
internal static class MenuCountryside
{
    public const string Key = "menu/countryside";

    /// <summary>The light of the menu, which the background has to leave as it is.</summary>
    public static ParallaxPreset Make() =>
        new(
            EnvType.OutdoorLab,
            [
                Line("tuft", -3.4f, 1.2f, 1.9f, 0.1f, 3.2f, 16),
                Line("tree", -9, 0.7f, 3.1f, 0.25f, 3, 17),
                Line("hill", -14, 0.35f, 9, 0.4f, 4.2f, 7),
            ]
        );

    /// <param name="haze">How much of its colours the distance takes.</param>
    private static ParallaxPreset.LineSetings Line(
        string kind,
        float depth,
        float speed,
        float width,
        float haze,
        float size,
        int count
    ) =>
        new(
            depth,
            width,
            [
                .. Enumerable
                    .Range(0, Countryside.Variants)
                    .Select(variant => new ParallaxPreset.ChunkPreset(
                        Chunk($"country-{kind}-{variant}", haze, size),
                        ParallaxPreset.RotateType.MirrorRnd
                    )),
            ]
        )
        {
            // Pieces stand one width apart, so count times width is the stretch covered: 16 tufts
            // fill 30.4 units, 7 hills 63. Change one and check the other, or gaps may come into
            // view.
            chunksOnLineCount = count,
            scrollSpeedMult = speed,
        };

    private static Template Chunk(string model, float haze, float size) =>
        new(
            model,
            root =>
            {
                root.Transform.LocalScale = new Vector3(size);
                root.Add<Furnishing>(piece =>
                {
                    (piece.Model, piece.IsGround) = (new ModelKey(model), true);
                    // The haze is the alpha of one violet, from 0.1 on the tufts to 0.4 on the
                    // hills.
                    piece.View.Look.Flash = Colour.FromRgb(0xA985F5) with { A = haze };
                });
                root.Add<ParallaxChunk>();
            }
        );
}
