using Engine.Drawing;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>What effects can change on a model, by name. At 0 each leaves the model as it was.</summary>
internal static class ModelProperties
{
    private static readonly (string Name, Writer Write)[] s_all =
    [
        ("flash", static (ref look, in _, value) => look.Flash = look.Flash with { A = value }),
        ("dissolve", static (ref look, in _, value) => look.Dissolve = value),
        ("fade", static (ref look, in rest, value) => look.Tint = look.Tint with { A = rest.Tint.A * (1 - value) }),
        (
            "glow",
            static (ref look, in rest, value) =>
                look.Tint = new Colour(
                    rest.Tint.R * (1 + value),
                    rest.Tint.G * (1 + value),
                    rest.Tint.B * (1 + value),
                    look.Tint.A
                )
        ),
    ];

    private delegate void Writer(ref ModelLook look, in ModelLook rest, float value);

    /// <summary>The property's number, or -1.</summary>
    public static int Find(string name) => Array.FindIndex(s_all, property => property.Name == name);

    /// <summary><paramref name="rest"/> is how the model looks without effects.</summary>
    public static void Write(ref ModelLook look, in ModelLook rest, int id, float value) =>
        s_all[id].Write(ref look, rest, value);
}
