namespace Game.Looks;

/// <summary>The colours of the house, as 0xRRGGBB. Characters are made of these, rooms stay calmer.</summary>
public static class Palette
{
    public const int Ink = 0x2B1B3D,
        Cream = 0xFFF4E0,
        White = 0xFFFFFF;
    public const int Lime = 0x9BE04A,
        Leaf = 0x4DB450,
        Mint = 0x9DF2D2,
        Teal = 0x2CC9BE;
    public const int Sky = 0x4FB7FF,
        Blue = 0x3F6FE8,
        Violet = 0x9A66F0,
        Grape = 0x6440B8;
    public const int Pink = 0xFF7FB0,
        Rose = 0xF0447E,
        Coral = 0xFF6B4F,
        Orange = 0xFF9A2E,
        Sun = 0xFFD23F,
        Gold = 0xFFB81F;
    public const int Steel = 0x8FA3C8,
        Iron = 0x4B5886,
        Bone = 0xF6E8C8,
        Chocolate = 0x8C4A32,
        Ghost = 0x6BF0A8;

    /// <summary>What flies and flares in a fight: the player's own is calm, what hurts him warns.</summary>
    public const int Own = 0x7CC8EE,
        Danger = Coral;
}
