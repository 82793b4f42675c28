/*
 * Turns the ability file into ability objects. Of reads the file once per game loop and keeps the
 * result installed there; GetAbilityByIndex then builds a fresh object from the entry at that
 * place, choosing its class through s_kinds. Declare ties Check to the same file, so that what the
 * building relies on, a known kind, an existing sculpture and a text that can be formatted, is
 * tested there.
 */
using System.Globalization;
using System.Text.Json;
using Engine.Scenes;
using Engine.Storage;
using Game.Looks;
using Game.Shell;

namespace Game.Hero.Skills;

public sealed record AbillitiesContent(AbillityContent[] Abilities);

/// <summary>All abilities there are. Their places in the list are saved: new ones go to its end.</summary>
public sealed class DatabaseAbillities
{
    private const string File = "battle/abilities";

    /// <summary>
    /// Keyed by class name, which is what Kind holds in the file. These are factories because
    /// abilities keep state of their own, such as a timer or a stat layer, and must not be shared.
    /// A new class needs an entry here, or Check refuses its kind.
    /// </summary>
    private static readonly Dictionary<string, Func<ARogueLikeAbillity>> s_kinds = new()
    {
        [nameof(RLAdditionalHealthValue)] = static () => new RLAdditionalHealthValue(),
        [nameof(RLPlayerSpeed)] = static () => new RLPlayerSpeed(),
        [nameof(RLPlayerMakeDamage)] = static () => new RLPlayerMakeDamage(),
        [nameof(RLPlayerTakeDamage)] = static () => new RLPlayerTakeDamage(),
        [nameof(RLDamageLowHealth)] = static () => new RLDamageLowHealth(),
        [nameof(RLPlayerHealthRecovery)] = static () => new RLPlayerHealthRecovery(),
        [nameof(RLExtraLife)] = static () => new RLExtraLife(),
        [nameof(RLPlayerIncome)] = static () => new RLPlayerIncome(),
    };

    private readonly GameLoop _loop;

    private DatabaseAbillities(GameLoop loop) =>
        (_loop, Content) = (loop, GameContent.Of(loop).Read<AbillitiesContent>(File).Abilities);

    /// <summary>
    /// In file order; the index into it is what GetAbilityByIndex takes and RogueLikeManager
    /// reports on removal.
    /// </summary>
    public IReadOnlyList<AbillityContent> Content { get; }

    /// <summary>The running game's, read at the first call.</summary>
    public static DatabaseAbillities Of(GameLoop loop) =>
        loop.TryGet<DatabaseAbillities>() ?? loop.Install(new DatabaseAbillities(loop));

    public static void Declare(ContentFolder content) => content.Declare<AbillitiesContent>(File, Check);

    /// <summary>A new one of that place in the list; null where the list is shorter.</summary>
    public ARogueLikeAbillity? GetAbilityByIndex(int index)
    {
        // One comparison covers both ends: -1 becomes 4294967295 as a uint and so is out of range
        // too.
        if ((uint)index >= (uint)Content.Count)
            return null;
        AbillityContent content = Content[index];
        // The lookup throws for an unknown kind, which is why Check tests for it.
        ARogueLikeAbillity made = s_kinds[content.Kind]();
        (made.AbilityName, made.Type) = (content.Name, content.Type);
        // Place 0 takes the percentage and place 1 the other number. The text shows Percent as
        // written, while Share is a hundredth of it: 20 reads as 20 but works as 0.2.
        made.AbilityDescription = string.Format(CultureInfo.InvariantCulture, content.Text, content.Percent, content.Other);
        made.AbilityIcon = ModelIcons.Of(_loop, content.Icon);
        (made.Share, made.Other) = (content.Percent / 100, content.Other);
        return made;
    }

    private static void Check(AbillitiesContent content)
    {
        foreach (AbillityContent ability in content.Abilities)
        {
            if (!s_kinds.ContainsKey(ability.Kind))
                throw new JsonException($"There is no kind of ability '{ability.Kind}'.");
            if (!Sculptures.Has(ability.Icon))
                throw new JsonException($"{ability.Name}: there is no sculpture '{ability.Icon}'.");
            // Formats on trial with the same two numbers as GetAbilityByIndex, so a text with a
            // place {2} fails here.
            PassiveSkillsData.CheckText(ability.Text, ability.Percent, ability.Other);
        }
    }
}
