namespace Game.Tools.HotKeys;

/// <summary>The keys that a function can be given, by the numbers of their signs: all digits and letters.</summary>
public enum CustomKeyCode
{
    None = 0,
    A0 = '0',
    A1,
    A2,
    A3,
    A4,
    A5,
    A6,
    A7,
    A8,
    A9,
    A = 'a',
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
}

/// <summary>A function and its key.</summary>
public readonly record struct ShortcutData(CustomKeyCode keyCode, HotFunctionType funcType)
{
    /// <summary>As the keyboard names it; empty without one.</summary>
    public string Key => keyCode == CustomKeyCode.None ? "" : char.ToUpperInvariant((char)keyCode).ToString();

    /// <summary>None for a key that can't be given away.</summary>
    public static CustomKeyCode FindKey(string name) =>
        name is [var sign] && (CustomKeyCode)char.ToLowerInvariant(sign) is var key && Enum.IsDefined(key)
            ? key
            : CustomKeyCode.None;
}
