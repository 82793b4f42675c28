using System.Runtime.InteropServices;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Toolkit.Windows;
using Seen = Game.Profile.Records.ChoisePassiveSkillService.Data;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// Offers the skills of a run in turn, three at a time, gives the chosen ones to the hero, and notes them for a run that is
/// broken off.
/// </summary>
public sealed class ChoisePassiveSkillService(
    GameLoop loop,
    BattlePace pace,
    SavesService savesService,
    StraelSceneModuleRunner moduleRunner
) : IInitializable
{
    private const int Offered = 3;

    /// <summary>In the order in which they come.</summary>
    private readonly List<PassiveSkillType> _roster = [];
    private readonly List<PassiveSkillType> _currentChooseRoster = [];
    private readonly HashSet<PassiveSkillType> _brought = [];
    private bool _hasTakenAll;
    private bool _hasRerolled;

    /// <summary>A choice was made.</summary>
    public event Action? OnClose;

    private SurvivorUserData Player => savesService.ActualData.SurvivorData;
    private List<PassiveSkills> UsingSkills => Player.LvlData.UsingPassiveSkills;

    private PassiveSkillType[] Learnt =>
        [.. UsingSkills.Where(static own => own.SkillType is not null).Select(static own => own.SkillType!.Value)];

    private Seen SaveData => Player.passiveSkillData;

    public void Initialize()
    {
        if (moduleRunner.PhaseData is not SurvivorGameData phase)
        {
            Log.Error($"Phase with index {moduleRunner.PhaseIndex} not GamePhase");
            return;
        }
        int entered = Player.GetPhaseEnterCount(moduleRunner.PhaseIndex);
        if (phase.UsingPassiveSkillRoster is { Length: > 0 } rosters)
            _roster.AddRange(rosters[Math.Max(entered - 1, 0) % rosters.Length].SkillType);
        loop.Chance.Shuffle(CollectionsMarshal.AsSpan(_roster));
        ShowSomethingFirst();
    }

    /// <summary>Whoever chooses for the first time wants to see what it was good for.</summary>
    private void ShowSomethingFirst()
    {
        int seen = _roster.FindIndex(kind => PassiveSkillsData.Of(loop).GetInfo(kind).IsSeen);
        if (seen >= Offered)
            (_roster[seen], _roster[Offered - 1]) = (_roster[Offered - 1], _roster[seen]);
    }

    /// <summary>Gives a new hero back what it had learnt before the run was broken off.</summary>
    public void Restore()
    {
        foreach (PassiveSkills own in UsingSkills)
            if (own.SkillType is { } kind)
                pace.Player?.PassiveSkills?.AddSkill(kind, own.Level);
    }

    /// <summary>Without asking.</summary>
    public void Grant() => pace.Player?.PassiveSkills?.AddPassiveSkillWithLevelUp();

    /// <summary>With nobody left to fight, everything else has come too late.</summary>
    public void OfferOnlyPay()
    {
        _roster.RemoveAll(static kind => kind != PassiveSkillType.AdditionalIncome);
        (_hasTakenAll, _hasRerolled) = (true, true);
    }

    /// <returns>False if there is nothing left to learn; then no window opens.</returns>
    public bool OnShowScreen()
    {
        if (!FormingSelectionRoster())
            return false;
        SendOffer(
            static (data, owned, count, reroll) =>
            {
                UIEvents.SendData(GameScreen.ChoisePassiveSkill, owned, count, reroll);
                UIEvents.ShowWindow(GameScreen.ChoisePassiveSkill, data);
            }
        );
        SaveData.PassiveScreenIsShowing = true;
        return true;
    }

    /// <summary>The front of the roster, without what can't rise any more.</summary>
    private bool FormingSelectionRoster()
    {
        PassiveSkillsData skills = PassiveSkillsData.Of(loop);
        _roster.RemoveAll(kind => NextLevelOf(kind) >= skills.GetInfo(kind).Progress.Count);
        BringPartner(skills);
        _currentChooseRoster.Clear();
        _currentChooseRoster.AddRange(_roster.Take(Offered));
        _roster.RemoveRange(0, _currentChooseRoster.Count);
        return _currentChooseRoster.Count > 0;
    }

    /// <summary>What goes with something that the hero has learnt comes soon, once: a run is short.</summary>
    private void BringPartner(PassiveSkillsData skills)
    {
        PassiveSkillType[] learnt = Learnt;
        int place = _roster.FindIndex(kind => !_brought.Contains(kind) && skills.DuoWith(kind, learnt) is not null);
        if (place < 0)
            return;
        PassiveSkillType partner = _roster[place];
        _brought.Add(partner);
        _roster.RemoveAt(place);
        _roster.Insert(0, partner);
    }

    private void SendOffer(Action<ChoisePassiveSkillData, SavedPassiveSkillData, SavedShowCount, OnReroll> send)
    {
        PassiveSkills[] owned = [.. UsingSkills.Where(static own => own.SkillType is not null)];
        send(
            new ChoisePassiveSkillData(
                [.. _currentChooseRoster],
                [.. _currentChooseRoster.Select(NextLevelOf)],
                OnSelectSkill,
                _hasTakenAll ? null : () => _hasTakenAll = true
            ),
            new SavedPassiveSkillData([.. owned.Select(own => own.SkillType!.Value)], [.. owned.Select(own => own.Level)]),
            new SavedShowCount(SaveData.PassiveScreenIsShowing),
            new OnReroll(_hasRerolled ? null : Reroll)
        );
    }

    private void OnSelectSkill(IReadOnlyList<PassiveSkillType> kinds)
    {
        string gain = "";
        SkillDuoContent? duo = null;
        foreach (PassiveSkillType kind in kinds)
        {
            int level = NextLevelOf(kind);
            duo = PassiveSkillsData.Of(loop).DuoWith(kind, Learnt) ?? duo;
            pace.Player?.PassiveSkills?.AddPassiveSkills(kind);
            AddUsingSkill(kind, level);
            gain = PassiveSkillsData.Of(loop).GetInfo(kind).GetSkillDescriptionByLevel(level);
        }
        // There is room for one piece of news, and a duo may not have stood on any card.
        if (duo is null)
            pace.Player?.ShowGift("Level up!", kinds.Count > 1 ? "You took them all" : gain);
        else
            pace.Player?.ShowGift($"{duo.Name}!", duo.Text);
        CalculateCurrentRoster();
        OnClose?.Invoke();
    }

    private void AddUsingSkill(PassiveSkillType kind, int level)
    {
        var own = new PassiveSkills { SkillType = kind, Level = level };
        int known = UsingSkills.FindIndex(other => other.SkillType == kind);
        if (known < 0)
            UsingSkills.Add(own);
        else
            UsingSkills[known] = own;
    }

    /// <summary>All that was offered comes again, after everything else.</summary>
    private void CalculateCurrentRoster()
    {
        loop.Chance.Shuffle(CollectionsMarshal.AsSpan(_currentChooseRoster));
        _roster.AddRange(_currentChooseRoster);
        _currentChooseRoster.Clear();
    }

    private void Reroll()
    {
        _hasRerolled = true;
        CalculateCurrentRoster();
        FormingSelectionRoster();
        SendOffer(static (data, _, _, reroll) => UIEvents.SendData(GameScreen.ChoisePassiveSkill, data, reroll));
    }

    /// <summary>0 for what the hero hasn't learnt yet.</summary>
    private int NextLevelOf(PassiveSkillType kind)
    {
        int known = UsingSkills.FindIndex(own => own.SkillType == kind);
        return known < 0 ? 0 : UsingSkills[known].Level + 1;
    }
}
