/*
 * Models quest rewards as records behind IQuestReward, which System.Text.Json tells apart by a
 * "type" property. Its values are the names of QuestRewardType's members, so renaming a member
 * changes the JSON that can be read.
 */
using System.Text.Json.Serialization;
using Game.Kinds;

namespace Game.Battle.Waves;

public enum QuestRewardType
{
    MetaCurrency = 0,
    MetaWeapon = 1,
    Ticket = 2,
}

/// <summary>What the player may claim for getting as far as a wave.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "type")]
[JsonDerivedType(typeof(MetaCurrency), nameof(QuestRewardType.MetaCurrency))]
[JsonDerivedType(typeof(MetaWeapon), nameof(QuestRewardType.MetaWeapon))]
[JsonDerivedType(typeof(Tickets), nameof(QuestRewardType.Ticket))]
public interface IQuestReward
{
    /// <summary>
    /// The discriminator already says this in the JSON, and a second property of that name could
    /// clash with it.
    /// </summary>
    [JsonIgnore]
    QuestRewardType Type { get; }
}

public sealed record MetaCurrency(int Amount) : IQuestReward
{
    /// <summary>
    /// Repeated on the record, because the attribute on the interface's property is not inherited.
    /// </summary>
    [JsonIgnore]
    public QuestRewardType Type => QuestRewardType.MetaCurrency;
}

public sealed record MetaWeapon(PartType WeaponType, int Level) : IQuestReward
{
    [JsonIgnore]
    public QuestRewardType Type => QuestRewardType.MetaWeapon;
}

public sealed record Tickets(int Amount) : IQuestReward
{
    [JsonIgnore]
    public QuestRewardType Type => QuestRewardType.Ticket;
}

public sealed record WaveQuestsRewardsData(IQuestReward QuestRewardData);
