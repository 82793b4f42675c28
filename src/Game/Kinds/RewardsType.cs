/*
 * Numbers the kinds of reward, with 0 for no reward.
 */
namespace Game.Kinds;

public enum RewardsType
{
    None = 0,
    Gold = 1,
    BodyItem = 2,
    BodySkin = 3,
    Pet = 4,
}
