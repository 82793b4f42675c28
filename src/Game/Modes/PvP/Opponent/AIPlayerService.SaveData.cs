using Game.Kinds;
using Toolkit.Binary;

namespace Game.Modes.PvP;

public sealed partial class AIPlayerService
{
    /// <summary>The next opponent, made when the player asks for a fight and kept until it begins.</summary>
    [Serializable]
    [StoredAs("AIPlayerService+SaveData")]
    public sealed class SaveData
    {
        public int currAIPresetIndex;
        public HeroesType? nextAIPlayerHeroType;
        public List<(PartType Type, int Level)> AIPlayerEquipement = [];

        /// <summary>A duel was begun and has no end yet. Whoever starts the game with it has walked out on it.</summary>
        public bool isDuelOpen;
    }
}
