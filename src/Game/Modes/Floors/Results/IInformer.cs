namespace Game.Modes.Floors.Results;

/// <summary>A hint on the result screen that the list of rewards waits for.</summary>
public interface IInformer
{
    Action? OnClose { get; set; }

    /// <summary>It has come up, or has begun to keep the player busy.</summary>
    Action? OnShow { get; set; }

    /// <summary>Also while it is still to come.</summary>
    bool IsOpened { get; }

    void Pause(bool val);

    void Close(bool useAnim);
}
