/*
 * Serializable state of the service: whether the passive screen is showing.
 */
namespace Game.Screens;

public sealed partial class ChoisePassiveSkillService
{
    [Serializable]
    public sealed class Data
    {
        public bool PassiveScreenIsShowing;
    }
}
