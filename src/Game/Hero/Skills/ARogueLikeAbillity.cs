using Engine.Drawing;
using Game.Hero.Catalogue;

namespace Game.Hero.Skills;

/// <summary>An ability as its file describes it.</summary>
/// <param name="Kind">The name of the class that does it.</param>
/// <param name="Text">With places for the percentage and for <paramref name="Other"/>.</param>
/// <param name="Percent">As the player feels it.</param>
/// <param name="Other">A second number, where the kind has one.</param>
public sealed record AbillityContent(
    string Kind,
    string Name,
    string Icon,
    RogueLikeAbbiltyType Type,
    string Text,
    float Percent = 0,
    float Other = 0
);

/// <summary>An ability that the player may pick after a boss, for the rest of the run.</summary>
public abstract class ARogueLikeAbillity
{
    public string AbilityName { get; internal set; } = "";
    public string AbilityDescription { get; internal set; } = "";
    public Surface? AbilityIcon { get; internal set; }
    public RogueLikeAbbiltyType Type { get; internal set; }

    /// <summary>As a factor.</summary>
    public float Share { get; internal set; }
    public float Other { get; internal set; }

    public abstract void OnUse(PlayerHero hero);

    /// <summary>It is taken away again.</summary>
    public virtual void OnRemove(PlayerHero hero) { }

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void DoUpdate(PlayerHero hero, float deltaTime) { }

    /// <summary>Every battle step, too: whether the hero stands about.</summary>
    public virtual void SetPauseAbillity(PlayerHero hero, bool pause) { }
}
