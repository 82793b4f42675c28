using System.Text.Json;
using Engine.Scenes;
using Engine.Storage;
using Game.Shell;

namespace Game.Battle.Waves;

public enum RewardType
{
    None = 0,
    Merge = 1,
    PassiveSkills = 2,
    BodyParts = 3,
}

/// <summary>The experience that one level takes, and what reaching the next one brings if that is special.</summary>
public sealed record LevelExpData(int Exp, RewardType[]? Rewards = null);

/// <summary>How the hero rises within one battle. Levels count from 1; past the table there is none (-1).</summary>
public sealed record ExpProgressData(RewardType[] DefaultLvlUpRewards, LevelExpData[] LevelExp)
{
    private const int None = -1;
    private const string File = "hero-levels";

    public static void Declare(ContentFolder content) => content.Declare<ExpProgressData>(File, Check);

    public static ExpProgressData Of(GameLoop loop) => GameContent.Of(loop).Read<ExpProgressData>(File);

    public int ExpToLevel(int exp)
    {
        int level = FindLevel(exp, out _);
        return level < LevelExp.Length ? level + 1 : None;
    }

    public int GetExpAmountOfCurrentLevel(int exp) => FindLevel(exp, out int rest) < LevelExp.Length ? rest : None;

    /// <summary>Past the table its last level goes on for ever.</summary>
    public int GetExpAmountToNextLevel(int exp)
    {
        if (LevelExp.Length == 0)
            return None;
        int level = FindLevel(exp, out int rest);
        if (level < LevelExp.Length)
            return LevelExp[level].Exp - rest;
        int last = Math.Max(LevelExp[^1].Exp, 1);
        return last - rest % last;
    }

    public float ExpFillAmountOfLevel(int exp)
    {
        int level = FindLevel(exp, out int rest);
        return exp < 1 ? 0
            : level < LevelExp.Length ? rest / (float)LevelExp[level].Exp
            : 1;
    }

    /// <summary>For reaching a level, from 2 on.</summary>
    public RewardType[] GetLevelUpRewards(int level) =>
        LevelExp.Length == 0 ? [] : LevelExp[Math.Clamp(level - 2, 0, LevelExp.Length - 1)].Rewards ?? DefaultLvlUpRewards;

    private static void Check(ExpProgressData data)
    {
        if (data.LevelExp.Length == 0 || data.LevelExp.Any(level => level.Exp <= 0))
            throw new JsonException("There must be levels, and each must take some experience.");
    }

    private int FindLevel(int exp, out int rest)
    {
        rest = exp;
        int level = 0;
        while (level < LevelExp.Length && rest >= LevelExp[level].Exp)
            rest -= LevelExp[level++].Exp;
        return level;
    }
}
