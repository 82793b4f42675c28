using Engine.Drawing;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Battle.Effects;

/// <summary>Marks on the floor where something will hurt. Always the same colour, whoever strikes.</summary>
public static class Dangers
{
    private static readonly Colour s_danger = Colour.FromRgb(Palette.Coral);

    public static DamageAreaEffect Circle() => DamageAreaEffect.CreateTemplate(DamageAreaEffect.Type.Circle, s_danger);

    public static DamageAreaEffect Line() => DamageAreaEffect.CreateTemplate(DamageAreaEffect.Type.Line, s_danger);
}
