/*
 * Keeps with the saved progress whether the passive skill screen is showing.
 */
using Toolkit.Binary;

namespace Game.Profile.Records;

public sealed partial class ChoisePassiveSkillService
{
    [Serializable]
    [StoredAs("ChoisePassiveSkillService+Data")]
    public sealed class Data
    {
        public bool PassiveScreenIsShowing;
    }
}
