namespace Toolkit.Observer;

/// <summary>The values that travel with an event or with a switch of state, in the order both sides agreed on.</summary>
public readonly record struct Pack(params object?[] Parameters);
