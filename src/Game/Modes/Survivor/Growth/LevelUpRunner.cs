using Engine.Composition;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Display;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero.Events;
using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Modes.Survivor.Growth;

/// <summary>What was still to be chosen as a run was saved that may be broken off.</summary>
[Save("YetToChoose", SaveFileNames.Default)]
public sealed class YetToChoose
{
    /// <summary>Gathered from the first level on whose gift the hero had yet to take, and what was still flying to him.</summary>
    public int Exp { get; set; }

    /// <summary>How much of the act was done, 0 to 1, as a boss left something; 0 if nothing lies there.</summary>
    public float BossGift { get; set; }
}

/// <summary>
/// What a hero has earned within a run is chosen while the fight waits: one window after the other, however much comes at once.
/// </summary>
public sealed class LevelUpRunner(
    GameLoop loop,
    ExpService exp,
    BattleHold hold,
    BattlePace pace,
    ChoisePassiveSkillService skills,
    ChoiseBodyPartService parts,
    AbillityRestoreManager abilities,
    ISavesHelper records
) : IInitializable, IDisposable
{
    private const string Holder = "choice";

    /// <summary>A boss is to be seen falling.</summary>
    private const float FallTime = 1.3f;

    /// <summary>Each opens its window, or says that there is nothing to choose.</summary>
    private readonly Queue<Func<bool>> _queue = [];

    private float _bossGift;
    private bool _isFought;

    public bool IsChoosing { get; private set; }

    /// <summary>How many choices there were in this run.</summary>
    public int Choices { get; private set; }

    public void Initialize()
    {
        exp.OnLevelUp += Add;
        skills.OnClose += Next;
        parts.OnClose += Next;
        abilities.OnClose += Next;
        hold.Changed += GoOn;
    }

    public void Dispose() => exp.OnLevelUp -= Add;

    /// <summary>A run that was broken off goes on: the hero gets back what it had.</summary>
    public void Restore()
    {
        parts.Restore();
        skills.Restore();
        abilities.Restore();
    }

    /// <summary>Notes what is still to be chosen. Saving it is up to the caller.</summary>
    /// <param name="expToCome">On its way to the hero.</param>
    public void Keep(int expToCome)
    {
        YetToChoose kept = records.GetDataOrDefault<YetToChoose>();
        (kept.Exp, kept.BossGift) = (exp.Banked + expToCome, _bossGift);
    }

    /// <summary>The fight goes on in a run that was broken off.</summary>
    public void AskAgain()
    {
        YetToChoose kept = records.GetDataOrDefault<YetToChoose>();
        if (kept.Exp > 0)
            exp.Transfer(kept.Exp);
        if (kept.BossGift > 0)
            AddAbility(kept.BossGift);
    }

    /// <param name="progress">How much of the act is done, 0 to 1.</param>
    public void AddAbility(float progress)
    {
        _bossGift = progress;
        loop.Get<Tweens>()
            .Wait(
                FallTime,
                () =>
                {
                    Add(() => abilities.Show(progress));
                    Add(() =>
                    {
                        _bossGift = 0;
                        return false;
                    });
                }
            );
    }

    /// <summary>Whatever else is to be decided waits for its turn as well.</summary>
    /// <param name="open">Takes what to call once it is; false if there is nothing to decide.</param>
    public void AddOffer(Func<Action, bool> open) => Add(() => open(Next));

    /// <summary>The last wave is over. Levels still come from what it has left lying.</summary>
    public void OfferOnlyPay()
    {
        _isFought = true;
        skills.OfferOnlyPay();
    }

    /// <summary>The run is over: nothing is chosen any more.</summary>
    public void Drop()
    {
        _queue.Clear();
        parts.Drop();
        abilities.Drop();
        LetGo();
    }

    private void Add(RewardType[] rewards)
    {
        foreach (RewardType reward in rewards)
            if (reward == RewardType.PassiveSkills)
                Add(skills.OnShowScreen);
            else if (reward == RewardType.BodyParts)
                // Whoever wears something new in every place learns instead.
                Add(() => (!_isFought && parts.Show()) || skills.OnShowScreen());
        // What a level has brought and what it took are kept together, or a run that goes on would bring it twice, or never.
        Add(() =>
        {
            exp.Settle();
            return false;
        });
    }

    private void Add(Func<bool> choice)
    {
        if (pace.GameplayState != GameplayState.Running)
            return;
        _queue.Enqueue(choice);
        GoOn();
    }

    /// <summary>Nobody is asked two things at once, and whoever gives up instead of getting up has nothing left to choose.</summary>
    private void GoOn()
    {
        if (!IsChoosing && !hold.IsHeld && pace.Player is not { IsDeath: true })
            Next();
    }

    private void Next()
    {
        while (_queue.TryDequeue(out Func<bool>? open))
            if (open())
            {
                if (!IsChoosing)
                    UIEventServices.CallOnPlayerUpgrade(hide: true);
                IsChoosing = true;
                Choices++;
                hold.Hold(Holder);
                return;
            }
        LetGo();
    }

    private void LetGo()
    {
        if (!IsChoosing)
            return;
        IsChoosing = false;
        UIEventServices.CallOnPlayerUpgrade(hide: false);
        hold.LetGo(Holder);
    }
}
