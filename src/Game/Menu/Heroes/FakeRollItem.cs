using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Menu.Heroes;

/// <summary>Sends a hero along a path, after a while. The winner stops halfway, where he can be seen best.</summary>
public sealed class FakeRollItem
{
    private const float Centre = 0.5f;

    private readonly Transform _hero;
    private readonly RollPath _path;
    private readonly float _duration;
    private readonly bool _finishOnCenter;
    private readonly float _sleepTime;
    private float _sleeping;
    private float _currentTimeLife;

    /// <param name="sleepTime">Seconds until he sets off.</param>
    public FakeRollItem(RollPath path, Transform hero, float duration, bool finishOnCenter, float sleepTime)
    {
        (_path, _hero, _duration, _finishOnCenter, _sleepTime) = (path, hero, duration, finishOnCenter, sleepTime);
        Reset();
        PlaceOnPos();
    }

    public void PlaceOnPos() => _hero.LocalPosition = _path.At(_currentTimeLife / _duration);

    public void PlaceOnCenter() => _hero.LocalPosition = _path.At(Centre);

    public void Reset() => (_currentTimeLife, _sleeping) = (0, _sleepTime);

    /// <returns>False once he has arrived.</returns>
    public bool Tick(float delta)
    {
        _sleeping -= delta;
        if (_sleeping > 0)
            return true;
        if (_currentTimeLife >= _duration)
            return false;
        _currentTimeLife += delta;
        if (_finishOnCenter && _duration <= 2 * _currentTimeLife)
        {
            PlaceOnCenter();
            return false;
        }
        PlaceOnPos();
        return true;
    }
}

/// <summary>From one side of the picture to the other, in a time from 0 to 1.</summary>
public sealed record RollPath(Curve X, Curve Y, Curve Z)
{
    public Vector3 At(float time) => new(X.At(time), Y.At(time), Z.At(time));
}
