using System.Globalization;
using System.Text.Json;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Kinds;
using Game.Looks;
using Game.Shell;

namespace Game.Hero.Skills;

/// <summary>A level of a skill, counted from 0.</summary>
/// <param name="percentValue">As the player feels it.</param>
public readonly record struct SkillInfo(float percentValue, string description);

/// <summary>A skill as its file describes it.</summary>
/// <param name="Icon">The name of a sculpture.</param>
/// <param name="Text">With a place for the number, so that it always tells what the skill does.</param>
/// <param name="IsSeen">The hero looks different with it, from the first level on.</param>
public sealed record SkillContent(
    PassiveSkillType Type,
    string Name,
    string Icon,
    string Text,
    float[] Percents,
    bool IsSeen = false
);

public sealed record SkillsContent(SkillContent[] Skills, SkillDuoContent[] Duos);

/// <summary>A skill with all that is shown of it.</summary>
public sealed class SkillData(SkillContent content, Surface icon)
{
    public Surface Icon => icon;
    public string SkillName => content.Name;
    public bool IsSeen => content.IsSeen;

    public IReadOnlyList<SkillInfo> Progress { get; } =
    [
        .. content.Percents.Select(percent => new SkillInfo(
            percent,
            string.Format(CultureInfo.InvariantCulture, content.Text, percent)
        )),
    ];

    /// <summary>Past the table the last level holds.</summary>
    public float GetSkillValueByLevel(int level) => At(level).percentValue;

    public string GetSkillDescriptionByLevel(int level) => At(level).description;

    private SkillInfo At(int level) => Progress[Math.Clamp(level, 0, Progress.Count - 1)];
}

/// <summary>All skills there are.</summary>
public sealed class PassiveSkillsData
{
    private const string File = "battle/skills";

    private readonly Dictionary<PassiveSkillType, SkillData> _skills = [];

    private PassiveSkillsData(GameLoop loop)
    {
        foreach (SkillContent skill in GameContent.Of(loop).Read<SkillsContent>(File).Skills)
            _skills.Add(skill.Type, new SkillData(skill, ModelIcons.Of(loop, skill.Icon)));
        Duos = GameContent.Of(loop).Read<SkillsContent>(File).Duos;
    }

    public IReadOnlyList<SkillDuoContent> Duos { get; }

    public IReadOnlyList<Surface> AllIcons => [.. _skills.Values.Select(skill => skill.Icon)];
    public IReadOnlyList<string> AllHeaders => [.. _skills.Values.Select(skill => skill.SkillName)];
    public IEnumerable<PassiveSkillType> AllTypes => _skills.Keys;

    /// <summary>The running game's, read at the first call.</summary>
    public static PassiveSkillsData Of(GameLoop loop) =>
        loop.TryGet<PassiveSkillsData>() ?? loop.Install(new PassiveSkillsData(loop));

    public static void Declare(ContentFolder content) => content.Declare<SkillsContent>(File, Check);

    public SkillData GetInfo(PassiveSkillType type) => _skills[type];

    /// <summary>What the skill would complete for a hero who has learnt the others; none if he has it already.</summary>
    public SkillDuoContent? DuoWith(PassiveSkillType type, IReadOnlyCollection<PassiveSkillType> learnt) =>
        learnt.Contains(type) ? null : Duos.FirstOrDefault(duo => duo.PartnerOf(type) is { } other && learnt.Contains(other));

    /// <summary>A text with a place for something that isn't given would break whatever shows it.</summary>
    internal static void CheckText(string text, params object?[] numbers)
    {
        try
        {
            _ = string.Format(CultureInfo.InvariantCulture, text, numbers);
        }
        catch (FormatException)
        {
            throw new JsonException($"'{text}' has a place for a number that there isn't.");
        }
    }

    private static void Check(SkillsContent content)
    {
        if (content.Skills.DistinctBy(skill => skill.Type).Count() != content.Skills.Length)
            throw new JsonException("A skill is listed twice.");
        foreach (SkillContent skill in content.Skills)
        {
            if (skill.Percents.Length == 0)
                throw new JsonException($"{skill.Type} has no levels.");
            if (!Sculptures.Has(skill.Icon))
                throw new JsonException($"{skill.Type}: there is no sculpture '{skill.Icon}'.");
            CheckText(skill.Text, skill.Percents[0]);
        }
        foreach (SkillDuoContent duo in content.Duos)
            if (duo.First == duo.Second || duo.Percent <= 0)
                throw new JsonException($"{duo.Name} needs two skills and an effect.");
    }
}
