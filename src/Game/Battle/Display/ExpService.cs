using Engine.Diagnostics;
using Game.Battle.Waves;
using Game.Kinds;
using Game.Profile.Saves;
using Toolkit.Windows;

namespace Game.Battle.Display;

/// <summary>
/// The hero's experience within a run. What was gathered is banked until <see cref="Recoil"/> notes it in the record.
/// The bar shows one gain after the other, and a new level counts once it was seen.
/// </summary>
public sealed class ExpService
{
    private readonly RunRecord _record;
    private readonly ExpProgressData _levels;
    private readonly Queue<QueueExpData> _tasks = [];

    /// <summary>What was gathered at each new level whose gift the hero has yet to take.</summary>
    private readonly Queue<int> _untaken = [];
    private readonly Action _onProcessTaskIsDone;
    private QueueExpData? _shown;
    private int _expBank;

    public ExpService(RunRecord record, ExpProgressData levels)
    {
        (_record, _levels) = (record, levels);
        _onProcessTaskIsDone = OnProcessTaskIsDone;
    }

    /// <summary>With the rewards of the level that was reached.</summary>
    public event Action<RewardType[]>? OnLevelUp;

    /// <summary>Of the whole run, banked or noted.</summary>
    public int Total => _record.LvlData.LaunchedPhaseData.UserExp + _expBank;

    /// <summary>What the record doesn't know of yet.</summary>
    public int Banked => _expBank;

    // A battle may have no such bar, and a bar may go with its scene while it is running.
    private static bool HasBar => UIEvents.IsWindowOpen(GameScreen.SurvivorGamePlay);

    /// <summary>Shows how things stand, at once.</summary>
    public void Refresh()
    {
        DropSteps();
        (int level, int inside, int left) = Find(Total);
        float fill = ShareOf(inside, left);
        Send(new PlayerExp(PlayerExpStatusType.Refresh, fill, fill, level));
    }

    /// <summary>A new run begins.</summary>
    public void Reset()
    {
        DropSteps();
        _expBank = 0;
    }

    public void Transfer(int exp)
    {
        do
        {
            (int level, int inside, int left) = Find(Total);
            if (left < 0)
            {
                _expBank += exp;
                break;
            }
            bool isLevelUp = exp >= left;
            int gained = isLevelUp ? left : exp;
            _expBank += gained;
            exp -= gained;
            if (isLevelUp)
                _untaken.Enqueue(Total);
            _tasks.Enqueue(
                new QueueExpData(
                    ShareOf(inside, left),
                    isLevelUp ? 1 : ShareOf(inside + gained, left - gained),
                    isLevelUp ? _levels.GetLevelUpRewards(level + 1) : null,
                    isLevelUp ? level + 1 : level
                )
            );
        } while (exp > 0);
        if (_shown is null || !HasBar)
            ProcessNextTask();
    }

    /// <summary>The hero has taken what the next level brought, if it was anything.</summary>
    public void Settle()
    {
        _untaken.TryDequeue(out _);
        Recoil();
    }

    /// <summary>
    /// Notes what was gathered in the record, up to a level whose gift is still to be taken: a run that goes on reaches that
    /// again. Saving it is up to the caller.
    /// </summary>
    public void Recoil()
    {
        int total = Total;
        int noted = _untaken.TryPeek(out int level) ? level - 1 : total;
        _record.LvlData.LaunchedPhaseData.UserExp = noted;
        _expBank = total - noted;
    }

    public void PauseProcess() => Send(new PlayerExp(PlayerExpStatusType.PauseProcess));

    public void ResumeProcess() => Send(new PlayerExp(PlayerExpStatusType.ResumeProcess));

    private void ProcessNextTask()
    {
        while (!HasBar)
        {
            EndShown();
            if (!_tasks.TryDequeue(out QueueExpData unseen))
                return;
            _shown = unseen;
        }
        if (_shown is not null || !_tasks.TryDequeue(out QueueExpData next))
            return;
        _shown = next;
        Send(
            new PlayerExp(PlayerExpStatusType.Default, next.FromFillAmount, next.ToFillAmount, next.LevelNr, _onProcessTaskIsDone)
        );
    }

    private void OnProcessTaskIsDone()
    {
        EndShown();
        ProcessNextTask();
    }

    private void EndShown()
    {
        QueueExpData? seen = _shown;
        _shown = null;
        if (seen is { Rewards: { } rewards })
            Faults.CallEach(OnLevelUp, rewards);
    }

    private void DropSteps()
    {
        _tasks.Clear();
        _untaken.Clear();
        _shown = null;
    }

    /// <summary>Past the table the last level goes on, over and over.</summary>
    private (int Level, int Inside, int Left) Find(int exp)
    {
        int left = _levels.GetExpAmountToNextLevel(exp);
        int level = _levels.ExpToLevel(exp);
        if (level > 0 || left < 0)
            return (Math.Max(level, 1), Math.Max(_levels.GetExpAmountOfCurrentLevel(exp), 0), left);
        int last = _levels.LevelExp[^1].Exp;
        int beyond = exp - _levels.LevelExp.Sum(static known => known.Exp);
        return (_levels.LevelExp.Length + 1 + beyond / last, last - left, left);
    }

    private static float ShareOf(int inside, int left) => left < 0 ? 0 : inside / (float)(inside + left);

    private static void Send(PlayerExp shown) => UIEvents.SendData(GameScreen.SurvivorGamePlay, shown);

    /// <summary>One run of the bar, with rewards if it ends in a new level.</summary>
    private readonly record struct QueueExpData(float FromFillAmount, float ToFillAmount, RewardType[]? Rewards, int LevelNr);
}
