/*
 * Pairs each special hero model with an enum of the slots it has, and leaves the dressing to
 * AbstractHeroSkinCtrl, which takes that enum as its type argument. The controllers add no code of
 * their own, so a model differs from the next only in its enum. Most slots borrow their number
 * from PartType, so slot and part type convert to the same integer.
 */
using Game.Kinds;

namespace Game.Hero.Assembly;

// Models that are made for certain parts. They are dressed like any other; what differs is which slots they have.

public sealed class AshBoyHeroSkinCtrl : AbstractHeroSkinCtrl<AshBoySlotType>;

public sealed class CandyMenHeroSkinCtrl : AbstractHeroSkinCtrl<CandyMenSlotType>;

public sealed class DemonSkinCtrl : AbstractHeroSkinCtrl<DemonSlotType>;

public sealed class LizardHeroSkinCtrl : AbstractHeroSkinCtrl<LizardSlotType>;

public sealed class MortyHeroSkinCtrl : AbstractHeroSkinCtrl<MortySlotType>;

public sealed class PiggyHeroSkinCtrl : AbstractHeroSkinCtrl<PiggySlotType>;

public sealed class TwoHeadSkinCtrl : AbstractHeroSkinCtrl<TwoHeadSlotType>;

public enum AshBoySlotType
{
    Hand_Pika = PartType.Hands_Electro,
    Hand_Bulba = PartType.Hands_Bulba,
    Legs_Lava = PartType.Legs_Lava,
    Back_WingsChirikzard = PartType.Back_WingsChirikzard,
}

public enum CandyMenSlotType
{
    Head_Wendy = PartType.Head_Wendy,
    Hands_CandyFist = PartType.Hands_CandyFist,
    Legs_Soda = PartType.Legs_Soda,
}

public enum DemonSlotType
{
    /// <summary>
    /// Each of the four hands has its own weapon's number, so the part type alone tells which hand
    /// is meant.
    /// </summary>
    Hand_Left_Top_Shotgun = PartType.Hands_Shotgun,
    Hand_Left_Bottom_SMG = PartType.Hands_SMG,
    Hand_Right_Top_Pistol = PartType.Hands_Handgun,
    Hand_Right_Bottom_Railgun = PartType.Hands_Railgun,
}

public enum LizardSlotType
{
    Head_Skull = PartType.Head_Skull,
    /// <summary>
    /// A left and a right slot need two different numbers, which one PartType value couldn't give.
    /// These literals differ from those in MortySlotType and TwoHeadSlotType too.
    /// </summary>
    Hands_KlevetsBoomerang_Left = 1000005,
    Hands_KlevetsBoomerang_Right = 1000006,
    Legs_TailSkeleton = PartType.Legs_TailSkeleton,
    Back_WingsSkeleton = PartType.Back_WingsSkeleton,
}

public enum MortySlotType
{
    /// <summary>
    /// Being 0, this is also what an unset MortySlotType holds.
    /// </summary>
    Head = 0,
    Hand_Left = 1000001,
    Hands_Right = 1000002,
    Legs = 2,
}

public enum PiggySlotType
{
    Head_Piggy = PartType.Head_Piggy,
    Hands_Bazooka = PartType.Hands_Bazooka,
    Hands_FireGun = PartType.Hands_FireGun,
    Legs_Tank = PartType.Legs_Tank,
}

public enum TwoHeadSlotType
{
    Head_Speaker = PartType.Head_Speaker,
    Head_Laser = PartType.Head_Laser,
    Hand_Minigun_Left = 1000003,
    Hand_Minigun_Right = 1000004,
    Back_Rocket = PartType.Back_Rocket,
}
