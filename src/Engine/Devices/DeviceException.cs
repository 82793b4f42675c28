namespace Engine.Devices;

/// <summary>The machine lacks something the game can't do without. The message is one line meant for the player.</summary>
public sealed class DeviceException(string message) : Exception(message);
