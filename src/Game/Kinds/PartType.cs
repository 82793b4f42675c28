/*
 * Ties each kind of part to a stored number and, through the attribute above it, to a slot and a
 * gear flag. PartTypeEx reads these attributes once by reflection into a table, from which
 * ToSlotType and IsMeta answer, so the slot comes from the attribute and not from the name. A
 * member without the attribute is logged as a warning, and is then taken for a Head part that is
 * not gear. Changing or reusing a number makes stored data mean another part, and two members with
 * the same number would make that table's Add throw.
 */
using Toolkit.Binary;

namespace Game.Kinds;

/// <summary>Every kind of body part, with the slot it sits in. Saved by number.</summary>
[StoredAs("PartType")]
public enum PartType
{
    /// <summary>
    /// Zero is a real part, so a PartType left at its default reads as this one and not as none.
    /// </summary>
    [Slot(PlayerItemType.Head)]
    Head_Wazowski = 0,

    [Slot(PlayerItemType.Hands)]
    Hands_Hander = 1,

    [Slot(PlayerItemType.Legs)]
    Legs_Spider = 2,

    [Slot(PlayerItemType.Back)]
    Back_Tentacle = 3,

    /// <summary>
    /// The name has no slot in front, but ToSlotType still gives Back, as it reads the attribute.
    /// </summary>
    [Slot(PlayerItemType.Back)]
    Bat = 4,

    [Slot(PlayerItemType.Head)]
    Head_Speaker = 5,

    [Slot(PlayerItemType.Legs)]
    Legs_Jetpack = 6,

    [Slot(PlayerItemType.Back)]
    Back_Rocket = 7,

    [Slot(PlayerItemType.Hands)]
    Hands_Minigun = 8,

    [Slot(PlayerItemType.Back)]
    Back_Coffin = 9,

    [Slot(PlayerItemType.Hands)]
    Hands_KlevetsBoomerang = 10,

    [Slot(PlayerItemType.Head)]
    Head_Skull = 11,

    [Slot(PlayerItemType.Legs)]
    Legs_TailSkeleton = 12,

    [Slot(PlayerItemType.Head)]
    Head_VoodooDoll = 13,

    [Slot(PlayerItemType.Back)]
    Back_WingsSkeleton = 14,

    /// <summary>
    /// The slot and the flag are read apart: ToSlotType looks at the first, IsMeta at the second.
    /// Without isMeta: true this would sit in Hands_Meta and still not count as gear.
    /// </summary>
    [Slot(PlayerItemType.Hands_Meta, isMeta: true)]
    Hands_Handgun = 15,

    [Slot(PlayerItemType.Head)]
    Head_BlackHole = 16,

    [Slot(PlayerItemType.Legs)]
    Legs_Tank = 17,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Armor = 18,

    /// <summary>
    /// Named for the head but worn in Necklase_Meta, which is what ToSlotType gives.
    /// </summary>
    [Slot(PlayerItemType.Necklase_Meta, isMeta: true)]
    Head_Necklase = 19,

    [Slot(PlayerItemType.Bracelet_Meta, isMeta: true)]
    Hands_Bracelet = 20,

    [Slot(PlayerItemType.Hands)]
    Hands_Electro = 21,

    [Slot(PlayerItemType.Hands_Meta, isMeta: true)]
    Hands_SMG = 22,

    [Slot(PlayerItemType.Hands_Meta, isMeta: true)]
    Hands_Shotgun = 23,

    [Slot(PlayerItemType.Hands_Meta, isMeta: true)]
    Hands_Railgun = 24,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Venom = 25,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Doll = 26,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Gopzowski = 27,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Mummy = 28,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Robot = 29,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Speakerman = 30,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Aquarium = 31,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_ArmorGold = 32,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_ArmorGreenHigh = 33,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_ArmorGreenLow = 34,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_ArmorGrey = 35,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_ArmorRed = 36,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Ash = 37,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Carnage = 38,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Flask = 39,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Frut = 40,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_IronMan = 41,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Morty = 42,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Nokia = 43,

    [Slot(PlayerItemType.Torso_Meta, isMeta: true)]
    Torso_Pudge = 44,

    /// <summary>
    /// Gear does not form one range of numbers: 15, 18 to 20 and 22 to 44 are gear, while 16, 17,
    /// 21 and those from 45 on are not. Ask IsMeta rather than compare numbers.
    /// </summary>
    [Slot(PlayerItemType.Head)]
    Head_Laser = 45,

    [Slot(PlayerItemType.Head)]
    Head_Piggy = 46,

    [Slot(PlayerItemType.Hands)]
    Hands_Bazooka = 47,

    [Slot(PlayerItemType.Hands)]
    Hands_FireGun = 48,

    [Slot(PlayerItemType.Hands)]
    Hands_Bulba = 49,

    [Slot(PlayerItemType.Legs)]
    Legs_Lava = 50,

    [Slot(PlayerItemType.Back)]
    Back_WingsChirikzard = 51,

    [Slot(PlayerItemType.Head)]
    Head_Wendy = 52,

    [Slot(PlayerItemType.Hands)]
    Hands_CandyFist = 53,

    [Slot(PlayerItemType.Back)]
    Back_SweetCannon = 54,

    [Slot(PlayerItemType.Legs)]
    Legs_Soda = 55,

    [Slot(PlayerItemType.Head)]
    Head_Pika = 56,

    [Slot(PlayerItemType.Legs)]
    Legs_ShitGun = 57,

    [Slot(PlayerItemType.Back)]
    Back_Railtacle = 58,

    [Slot(PlayerItemType.Head)]
    Head_Gun = 59,

    [Slot(PlayerItemType.Back)]
    Back_Roketacle = 60,

    [Slot(PlayerItemType.Hands)]
    Hands_DuoSMG = 61,

    [Slot(PlayerItemType.Head)]
    Head_NemoPika = 62,

    [Slot(PlayerItemType.Legs)]
    Legs_NemoLava = 63,

    [Slot(PlayerItemType.Hands)]
    Hands_NemoBulba = 64,
}
