using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;

namespace Game.Hero.Skills;

/// <summary>By these a player sees from afar what a hero has become.</summary>
internal static class SkillLooks
{
    public static readonly ParticleEffect Dust = new()
    {
        IsLooping = true,
        Rate = 26,
        Radius = 1.4f,
        IsFlat = true,
        Speed = (0.5f, 2.5f),
        Size = (1.6f, 3.4f),
        Lifetime = (0.35f, 0.6f),
        ColourOverLife = Fade(0x9FE8FF),
    };

    public static readonly ParticleEffect Rage = new()
    {
        IsLooping = true,
        Rate = 34,
        Radius = 2.6f,
        IsHollow = true,
        Angle = 20,
        Speed = (5, 10),
        Size = (1.4f, 3),
        Glow = 0.5f,
        Lifetime = (0.3f, 0.55f),
        ColourOverLife = Fade(Palette.Orange),
    };

    public static Particles Add(PlayerHero hero, ParticleEffect effect)
    {
        SceneObject sparks = hero.Object.AddChild("Skill");
        sparks.Transform.LocalPosition = new Vector3(0, 0.6f, 0);
        return sparks.Add<Particles>(made => (made.Effect, made.PlaysOnActivation) = (effect, false));
    }

    /// <summary>Plays it or lets it run out.</summary>
    public static void Show(this Particles effect, ref bool isShown, bool isWanted)
    {
        if (isShown == isWanted)
            return;
        isShown = isWanted;
        if (isWanted)
            effect.Play();
        else
            effect.Stop();
    }

    private static Gradient Fade(int colour) => new((0, Colour.FromRgb(colour)), (1, Colour.FromRgb(colour, 0)));
}
