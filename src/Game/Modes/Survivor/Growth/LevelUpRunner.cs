using Engine.Composition;
using Game.Battle.Display;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero.Events;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// What a hero has earned within a run is chosen while the fight waits: one window after the other, however much comes at once.
/// </summary>
public sealed class LevelUpRunner(ExpService exp, BattleHold hold, BattlePace pace, ChoisePassiveSkillService skills)
    : IInitializable,
        IDisposable
{
    private const string Holder = "choice";

    private readonly Queue<RewardType> _queue = [];

    public bool IsChoosing { get; private set; }

    public void Initialize()
    {
        exp.OnLevelUp += Add;
        skills.OnClose += Next;
    }

    public void Dispose() => exp.OnLevelUp -= Add;

    /// <summary>A run that was broken off goes on: the hero gets back what it had.</summary>
    public void Restore() => skills.Restore();

    /// <summary>The run is over: nothing is chosen any more.</summary>
    public void Drop()
    {
        _queue.Clear();
        LetGo();
    }

    private void Add(RewardType[] rewards)
    {
        if (pace.GameplayState != GameplayState.Running)
            return;
        foreach (RewardType reward in rewards)
            _queue.Enqueue(reward);
        if (!IsChoosing)
            Next();
    }

    private void Next()
    {
        while (_queue.TryDequeue(out RewardType reward))
            if (TryOpen(reward))
            {
                if (!IsChoosing)
                    UIEventServices.CallOnPlayerUpgrade(hide: true);
                IsChoosing = true;
                hold.Hold(Holder);
                return;
            }
        LetGo();
    }

    private bool TryOpen(RewardType reward) => reward == RewardType.PassiveSkills && skills.OnShowScreen();

    private void LetGo()
    {
        if (!IsChoosing)
            return;
        IsChoosing = false;
        UIEventServices.CallOnPlayerUpgrade(hide: false);
        hold.LetGo(Holder);
    }
}
