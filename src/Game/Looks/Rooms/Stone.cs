namespace Game.Looks.Rooms;

/// <summary>What a place is built of. All of it stays calmer than those who fight there.</summary>
/// <param name="Prefix">Of the names of its models.</param>
/// <param name="Slabs">Three tints of the floor.</param>
/// <param name="Bricks">Three tints of the walls.</param>
/// <param name="Inlay">Of what is let into the floor, to draw the eye to the middle.</param>
internal sealed record Stone(string Prefix, int Joint, int[] Slabs, int[] Bricks, int Top, int Knob, int Inlay)
{
    public static readonly Stone Keep = new(
        "",
        0x3E3473,
        [0x64589E, 0x5E5296, 0x6C61A6],
        [0xB59BF0, 0xA78CE8, 0xC2ABF7],
        0x6F58C2,
        0x8872DA,
        0x824F94
    );

    /// <summary>Slate under a glass roof, where moss and mushrooms have moved in.</summary>
    public static readonly Stone Garden = new(
        "garden-",
        0x244C54,
        [0x51787B, 0x4A7271, 0x5C8380],
        [0x9CCFC4, 0x86BFB0, 0xB4DCC8],
        0x3E7F6A,
        0x5FAE78,
        0x428474
    );

    /// <summary>Dark brick around fires that never go out.</summary>
    public static readonly Stone Foundry = new(
        "foundry-",
        0x3E2538,
        [0x725061, 0x694A5B, 0x7C5B6A],
        [0xD08E8C, 0xC28084, 0xDC9F98],
        0x6B3F5C,
        0xB9705E,
        0x94604D
    );

    public static readonly Stone[] All = [Keep, Garden, Foundry];
}
