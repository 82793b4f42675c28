namespace Game.Hero.Skills;

/// <summary>Abilities of one rarity.</summary>
public sealed record RogueLikeAbillityData(ARogueLikeAbillity[] Abillities);

/// <summary>All abilities as a boss may leave them, the commonest first.</summary>
public sealed record RogueLikeAbilitesData(RogueLikeAbillityData[] RogueLikeAbillityDatas)
{
    public static RogueLikeAbilitesData Of(DatabaseAbillities all) =>
        new([
            .. Enumerable
                .Range(0, all.Content.Count)
                .Select(index => all.GetAbilityByIndex(index)!)
                .GroupBy(ability => ability.Type)
                .OrderBy(rarity => rarity.Key)
                .Select(rarity => new RogueLikeAbillityData([.. rarity])),
        ]);
}
