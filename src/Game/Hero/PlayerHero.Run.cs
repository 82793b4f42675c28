using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Hero.Behaviour;
using Game.Hero.Skills;
using Game.Kinds;
using Toolkit.LocalEvents;

namespace Game.Hero;

// What the game around the hero decides about it: when it may act, where it begins, and what it has learnt.
public sealed partial class PlayerHero
{
    private Quaternion _currentRotation = Quaternion.Identity;

    /// <summary>Whether the hero obeys the player. Whoever leads the battle answers it; it does while nobody does.</summary>
    public Func<bool> IsGameRunned { get; private set; } = static () => true;

    /// <summary>Whether enemies are about, answered in the same way.</summary>
    public Func<bool> IsFighting { get; private set; } = static () => true;

    /// <summary>Where <see cref="SetStartTransform()"/> puts it.</summary>
    public Vector3 CurrentGamePlayPosition { get; private set; }

    /// <summary>What a camera follows, if not the hero itself.</summary>
    public Transform? cameraPoint { get; set; }

    /// <summary>Nobody is told of its death.</summary>
    public bool IsReborn { get; set; }

    /// <summary>It begins with a life to spare.</summary>
    public bool ExtraLife { get; set; }
    public float RoomDetectedBodyParts { get; set; }

    /// <summary>Kept for whoever wants to go back to it.</summary>
    public Ibase_behaviour? LastAbillityStatr { get; set; }

    /// <summary>What it wears or, once it has fallen, wore until then.</summary>
    public IEnumerable<(PartType Type, int Level)> Belongings =>
        IsDeath ? _thrownParts.All : (BodyConstructor?.BodyItems ?? []).Select(static item => (item.Type, item.Level));

    public PlayerPassiveSkills? PassiveSkills => Object.Get<PlayerPassiveSkills>();
    public RogueLikeManager? RogueLike => Object.Get<RogueLikeManager>();

    /// <summary>On top of what a run pays, as a factor.</summary>
    public float GoldIncome => (PassiveSkills?.ValueOf(PassiveSkillType.AdditionalIncome) ?? 0) + (RogueLike?.Income ?? 0);

    /// <summary>On top of what it picks up of experience, as a factor.</summary>
    public float ExpIncome => PassiveSkills?.ValueOf(PassiveSkillType.ExpIncome) ?? 0;

    /// <summary>Of all it can have, 1 outside a battle.</summary>
    public float HealthShare
    {
        get
        {
            if (!PlayerSharedData.IsInBattle || !PlayerSharedData.ecsWorld.TryUnpack(Entity, out int player))
                return 1;
            Pool<MaxHealth> most = PlayerSharedData.ecsWorld.Pool<MaxHealth>();
            Pool<StatsCurr> now = PlayerSharedData.ecsWorld.Pool<StatsCurr>();
            return most.Has(player) && now.Has(player) && most.Get(player).value > 0
                ? now.Get(player).hp / most.Get(player).value
                : 1;
        }
    }

    /// <param name="share">Of all its health.</param>
    public void Heal(float share)
    {
        if (HealthShare < 1 && !IsDeath && EcsEvents.Game is { } events)
            events.New<HealEvent>() = new HealEvent { target = Entity, percentOfMax = share };
    }

    /// <summary>Run when the hero steps up to a merge station, and when it leaves.</summary>
    public Action? OnTrigMergeConstruction { get; set; }
    public Action? OnMergeConstructionExit { get; set; }
    public Action? OnTrigPPConstruction { get; set; }
    public Action? OnPPConstructionExit { get; set; }

    public void SetGameLoopState(Func<bool> isGameRunned) => IsGameRunned = isGameRunned;

    public void SetIsFighting(Func<bool> isFighting) => IsFighting = isFighting;

    /// <summary>Some parts fight otherwise against other players, so it comes before the parts.</summary>
    public void SetCurrentGameMode(Gamemode mode) => PlayerSharedData.gamemodeType = mode;

    public void SetPauseForRogueLikeAbillities(bool pause) => RogueLike?.SetPause(pause);

    /// <summary>What is raised on the hero is heard there too.</summary>
    public void AddLesAggregator(LESAggregator aggregator) => LESAggregator.AddComponent(aggregator);

    /// <summary>Something holds it or lets it go: either way it stands still first.</summary>
    public void OnBlockMove(bool isBlocked) => CurrentState?.OnEndGame();

    public void SaveStartTransform() => (CurrentGamePlayPosition, _currentRotation) = (Transform.Position, Transform.Rotation);

    public void SetStartTransform() => (Transform.Position, Transform.Rotation) = (CurrentGamePlayPosition, _currentRotation);

    public void SetStartTransform(Vector3 pos)
    {
        CurrentGamePlayPosition = pos;
        SetStartTransform();
    }
}
