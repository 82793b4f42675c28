namespace Game.Hero.Spells;

/// <summary>
/// Rings again and again. Its owner moves it on, so that it stands still when the battle does. However long a step, it
/// rings once in it, and catches up in the next.
/// </summary>
public sealed class Timer(Action? callback, float tickRate)
{
    private float _invokeRate = tickRate;
    private float _timeleft = tickRate;

    /// <returns>Whether it rang.</returns>
    public bool Update(float deltaTime)
    {
        _timeleft -= deltaTime;
        if (_timeleft > 0)
            return false;
        _timeleft += _invokeRate;
        callback?.Invoke();
        return true;
    }

    /// <summary>Starts anew; a rate of 0 keeps the old one.</summary>
    public void Reset(float invokeRate)
    {
        if (invokeRate > 0)
            _invokeRate = invokeRate;
        _timeleft = _invokeRate;
    }

    /// <summary>Starts anew for the next shot of a salvo, or for the next salvo.</summary>
    /// <returns>The number of the next shot.</returns>
    public int ResetInSalvo(int shot, (int Count, float Delay, float Cooldown) salvo)
    {
        bool isLast = shot + 1 >= salvo.Count;
        Reset(isLast ? salvo.Cooldown : salvo.Delay);
        return isLast ? 0 : shot + 1;
    }
}
