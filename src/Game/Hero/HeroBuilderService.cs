namespace Game.Hero;

/// <summary>Knows the hero that is being played.</summary>
public sealed class HeroBuilderService
{
    public HeroBuilder? ActiveHero { get; private set; }

    public void ForceSetActiveHero(HeroBuilder? builder) => ActiveHero = builder;
}

public sealed record HeroBuilder(PlayerHero hero);
