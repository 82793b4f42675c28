using Engine.Scenes;

namespace Game.Shell.Commands;

/// <summary>Does its work at the first attempt, and is over so many seconds later.</summary>
public sealed class ActionCommand(Action action, float lifeTime = 0) : ABaseCommand
{
    private float _lifeTime = lifeTime;
    private bool _flag_executed;

    public override bool Execute()
    {
        if (!_flag_executed)
        {
            _flag_executed = true;
            action();
        }
        if (_lifeTime <= 0)
            return true;
        _lifeTime -= GameLoop.Current.Clock.Delta;
        return false;
    }
}
