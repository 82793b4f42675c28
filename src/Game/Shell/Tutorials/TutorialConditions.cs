using System.Text.Json.Serialization;
using Game.Kinds;

namespace Game.Shell.Tutorials;

public enum TutorialConditionType
{
    BattleEntering = 1,

    /// <summary>A hero can be won with the shards that the player has.</summary>
    FullShards = 2,
    ArenaOpen = 3,
    TapsOpen = 4,

    /// <summary>The next part costs more than the player has, but so little that clicks can bring it.</summary>
    OutOfCoins = 5,

    /// <summary>The battle pass has something to take.</summary>
    RewardReady = 6,

    /// <summary>The board holds something for a place where the hero wears nothing.</summary>
    PartForEmptySlot = 7,

    /// <summary>Another hero than the first plays, and wears next to nothing.</summary>
    HeroUndressed = 8,

    /// <summary>The player stands at the merge station of a run.</summary>
    StationOpen = 9,

    /// <summary>The player has just won a hero, and looks at the heroes.</summary>
    NewHeroInSight = 10,
}

/// <summary>When a lesson may come.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "is")]
[JsonDerivedType(typeof(BattleEnteringCondition), "wins")]
[JsonDerivedType(typeof(HeroShardsCondition), "fullShards")]
[JsonDerivedType(typeof(FactCondition), "fact")]
public abstract record ATutorCondition
{
    [JsonIgnore]
    public abstract TutorialConditionType ConditionType { get; }
}

/// <param name="enterAmount">The least number of battles won.</param>
public sealed record BattleEnteringCondition(int enterAmount) : ATutorCondition
{
    public override TutorialConditionType ConditionType => TutorialConditionType.BattleEntering;
}

public sealed record HeroShardsCondition : ATutorCondition
{
    public override TutorialConditionType ConditionType => TutorialConditionType.FullShards;
}

/// <summary>Something that one of the <see cref="ITutorialFacts"/> knows.</summary>
public sealed record FactCondition(TutorialConditionType fact) : ATutorCondition
{
    public override TutorialConditionType ConditionType => fact;
}

/// <summary>What lessons ask about the player. Each part of the game answers for itself, and says no to all else.</summary>
public interface ITutorialFacts
{
    bool Holds(TutorialConditionType condition);

    /// <summary>The player has found out without being taught.</summary>
    bool Knows(TutorialScreen lesson);

    /// <summary>The player went past it, and has lost for want of it.</summary>
    bool Misses(TutorialScreen lesson);
}
