namespace Game.Kinds;

/// <summary>Skins for the whole body. Saved by number, which is also that of the part that shows the skin.</summary>
public enum BodySkinType
{
    None = 0,
    Venom = PartType.Torso_Venom,
    Doll = PartType.Torso_Doll,
    Gopzowski = PartType.Torso_Gopzowski,
    Mummy = PartType.Torso_Mummy,
    Robot = PartType.Torso_Robot,
    Speakerman = PartType.Torso_Speakerman,
    Aquarium = PartType.Torso_Aquarium,
    ArmorGold = PartType.Torso_ArmorGold,
    ArmorGreenHigh = PartType.Torso_ArmorGreenHigh,
    ArmorGreenLow = PartType.Torso_ArmorGreenLow,
    ArmorGrey = PartType.Torso_ArmorGrey,
    ArmorRed = PartType.Torso_ArmorRed,
    Ash = PartType.Torso_Ash,
    Carnage = PartType.Torso_Carnage,
    Flask = PartType.Torso_Flask,
    Frut = PartType.Torso_Frut,
    IronMan = PartType.Torso_IronMan,
    Morty = PartType.Torso_Morty,
    Nokia = PartType.Torso_Nokia,
    Pudge = PartType.Torso_Pudge,
}
