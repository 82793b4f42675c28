namespace Game.Modes.Floors;

/// <summary>Helps a player on a long streak before the battle. As long as it has nothing to offer, it is done at once.</summary>
public class UIBoosterService
{
    /// <param name="onCloseBoosterWindow">The battle waits for it.</param>
    public virtual void GiveBoosters(Action onCloseBoosterWindow) => onCloseBoosterWindow();
}
