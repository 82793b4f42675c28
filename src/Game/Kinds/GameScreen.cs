/*
 * Numbers the windows that a battle can show. Since the numbers are stored, an entry has to keep
 * its own when others come or go, and a new one needs a number not yet used.
 */
namespace Game.Kinds;

/// <summary>The windows of a battle. Their numbers are stored.</summary>
public enum GameScreen
{
    Pause = -100,
    Fade = -99,
    FadePureBlack = -98,
    FadeWithAction = -97,
    Default = 0,
    Win = 1,
    Lose = 2,
    LevelProgress = 3,
    SubPhaseResult = 4,
    ChoiseBodyPart = 5,
    ChoisePassiveSkill = 6,
    SurvivorGamePlay = 7,
    BossHealthBar = 8,
    HealReward = 9,
    BodyItemReward = 10,
    BattleShopItemsReward = 11,
    BattleShopCurrencyReward = 12,
    RewardCurrencyFeedback = 13,
    Floors_WinLose_3D = 15,
    FloorsUIDefault = 16,
    PvPDefault = 17,
    PvP_WinLose_3D = 18,
    PassiveAbilityRewardOffer = 19,
}
