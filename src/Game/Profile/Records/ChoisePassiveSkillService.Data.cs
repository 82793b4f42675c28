namespace Game.Profile.Records;

public sealed partial class ChoisePassiveSkillService
{
    [Serializable]
    public sealed class Data
    {
        public bool PassiveScreenIsShowing;
    }
}
