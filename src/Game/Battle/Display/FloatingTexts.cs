/*
 * Holds the lettering that texts in the world start from, and builds the preset for damage numbers
 * that rise and fade.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Effects;
using Game.Battle.Providers;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Battle.Display;

/// <summary>Texts that fly up from the battle.</summary>
public static class FloatingTexts
{
    /// <summary>Of all that is written into the world.</summary>
    public static readonly TextLook Letters = new(2.6f) { Thickness = 0.25f };

    private static Colour Struck => Colour.FromRgb(Palette.Sun);

    /// <summary>
    /// The height gains 3 units in the first quarter and only 2 in the rest. The colour is full
    /// from 0.2 to 0.75, then just its opacity falls.
    /// </summary>
    public static FloatingTextPreset Damage() =>
        new(
            Build(),
            duration: 0.7f,
            yCurve: Curve.Straight((0, 2), (0.25f, 5), (1, 7)),
            colorGradient: new Gradient((0, Colour.White), (0.2f, Struck), (0.75f, Struck), (1, Struck.WithOpacity(0)))
        );

    /// <summary>
    /// Each call makes a new template, whose EntityView hands out its text as a RichTextRef.
    /// </summary>
    private static EntityView Build()
    {
        var template = new Template(
            "Damage number",
            root =>
            {
                WorldText text = root.Add<WorldText>(written => written.Look = Letters);
                root.Add<EntityView>().ComponentsProvider = new EntityComponentsProvider(
                    new ComponentProvider<RichTextRef>(new RichTextRef { value = text })
                );
            }
        );
        return template.Prototype.Require<EntityView>();
    }
}
