using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Players;
using Game.Battle.Providers;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Hero.Assembly;
using Game.Hero.Behaviour;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Merge;
using Toolkit.Events;
using Toolkit.LocalEvents;
using Toolkit.Routines;
using Toolkit.States;

namespace Game.Hero;

/// <summary>
/// A hero in the scene: it owns a model that can be changed for another, wears parts on it, and is what the battle sees of
/// its player.
/// </summary>
public sealed partial class PlayerHero : Component, IEntityView, IStateObject<Ibase_behaviour>, Detector.ITarget
{
    internal const float BattleDetail = 0.5f;
    internal const float DefaultIdle = 1;
    private const float DropHeight = 5;
    private const float DropTime = 0.45f;
    private const float GrowthTime = 0.75f;
    private const float BetweenThrows = 0.5f;

    private readonly ThrownParts _thrownParts = new();
    private IBodyPartsDB? _bodyParts;
    private bool _stopsAttacks;
    private double _thrown = double.MinValue;

    public PlayerSharedData PlayerSharedData { get; } = new();
    public LookToTarget LookToTarget { get; } = new();

    /// <summary>None before the first <see cref="SetSkin"/>.</summary>
    public MainHeroProvider? Model { get; private set; }
    public BodyConstructor? BodyConstructor => Model?.BodyConstructor;

    /// <summary>For whoever has dressed it just now.</summary>
    public BodyConstructor BodyConstructorDirect =>
        BodyConstructor ?? throw new InvalidOperationException("The hero has no body yet.");

    /// <summary>It fights. Others are only looked at, and their parts do nothing.</summary>
    public bool IsGamePlay { get; set; }

    /// <summary>Its spells go on when nobody is left to fight.</summary>
    public bool UseConstantAttack { get; set; }

    /// <summary>On the screen; none where nobody fights.</summary>
    public IViewHealthRefreshable? HealthBar { get; set; }

    /// <summary>The player at this screen leads it. A light line around it lets him never lose it.</summary>
    public bool IsSteered
    {
        get;
        set
        {
            field = value;
            ShowHalo();
        }
    }

    /// <summary>The battle sees it from above, among many.</summary>
    internal float Detail => IsGamePlay ? BattleDetail : 1;

    public Entity Entity => PlayerSharedData.playerEntity;
    public Vector3 Position => Transform.Position;
    public Ibase_behaviour? CurrentState { get; set; }
    public Ibase_behaviour? PreviousState { get; set; }
    public bool IsMove => CurrentState is Run;
    public bool IsAttacking { get; private set; }

    /// <summary>It lies there and may stand up again.</summary>
    public bool IsDeath => CurrentState is Death;

    public bool IsPrefab => Object.Scene is null;
    public Transform transform => Transform;
    public Transform? ModelTransform => Model?.Transform;
    public EntityComponentsProvider? ComponentsProvider { get; set; }
    public LESAggregator LESAggregator => Object.Get<LESAggregator>() ?? Object.Add<LESAggregator>();
    public SurvACBinder? ACBinder => Model is null ? null : CreatureClips.Binder;
    public Animator? Animator => Model?.Animator;

    public void Init(IBodyPartsDB bodyParts)
    {
        _bodyParts = bodyParts;
        SaveStartTransform();
        Gloomhold.Services.CallOnSetHeroStartPoint();
    }

    /// <summary>Changes the whole model for a new one, without any parts on it.</summary>
    public void SetSkin(Template skin, float scale)
    {
        if (_bodyParts is null)
            throw new InvalidOperationException("The hero needs the catalogue before it can be dressed.");
        if (Model is { } old)
        {
            old.BodyConstructor.TryResetAllBodyParts();
            old.Object.DestroyNow();
        }
        SceneObject model = skin.Create(
            Object.Scene!,
            Object,
            prepare: root =>
            {
                root.Transform.LocalScale = new Vector3(scale);
                root.Require<UniversalHeroSkinCtrl>().Detail = Detail;
            }
        );
        Model = model.Require<MainHeroProvider>();
        AddLesAggregator(Model.Aggregator);
        (LookToTarget.ModelContainer, Model.LookToTarget) = (model.Transform, LookToTarget);
        InitSpellManager();
        Model.BodyConstructor.SetReferences(_bodyParts, PlayerSharedData);
        Model.BodyConstructor.Init(this);
        if (IsGamePlay)
            Model.Animator.SeeFromAbove();
        ShowHalo();
        CheckAnimation();
        PassiveSkills?.Init(this);
        EnableStates();
    }

    /// <returns>False if there is no such part at that level; then nothing changes.</returns>
    public bool SetBodyPart(PartType partType, int level, bool showFx = false, bool isTempItem = false)
    {
        if (BodyConstructor?.GetItem(partType, level) is not { } item || !BodyConstructor.SetItem(item, isTempItem))
        {
            Log.Error("[PlayerHero] - Item is null");
            return false;
        }
        if (showFx)
            ShowFx(partType.ToSlotType());
        return true;
    }

    /// <summary>Puts a part on, and takes another one off wherever it is worn.</summary>
    public bool SetBodyPart(BodyItem part, BodyItem? previousItem, bool showFx = false, bool isTempItem = false)
    {
        if (!SetBodyPart(part.Type, part.Level, showFx, isTempItem))
            return false;
        if (previousItem is not null && previousItem.Type != part.Type)
            SwitchDefault(previousItem.Type);
        return true;
    }

    /// <summary>Takes a part off, if it is worn.</summary>
    public void SwitchDefault(PartType partType, bool showFx = false)
    {
        if (BodyConstructor?.GetItemByType(partType) is null)
            return;
        BodyConstructor.UnattachedBodyPart(partType);
        if (showFx)
            ShowFx(partType.ToSlotType());
    }

    /// <summary>Leaves the hero as it was born.</summary>
    /// <param name="item">Where it is shown.</param>
    public void SwitchDefault(BodyItem item, bool showFx = false)
    {
        BodyConstructor?.TryResetAllBodyParts();
        if (showFx)
            ShowFx(item.Type.ToSlotType());
    }

    public void ShowFx(PlayerItemType slot)
    {
        MainHeroEvents? told = slot switch
        {
            PlayerItemType.Head => MainHeroEvents.OnResetHead,
            PlayerItemType.Hands or PlayerItemType.Hands_Meta => MainHeroEvents.OnResetHands,
            PlayerItemType.Legs => MainHeroEvents.OnResetLegs,
            PlayerItemType.Back => MainHeroEvents.OnResetBack,
            _ => null,
        };
        if (told is { } raised)
            LESAggregator.Invoke(raised);
    }

    /// <summary>The battle takes it in, and it drops onto the field.</summary>
    public void SetPackedEntity(World world, Entity entity)
    {
        PlayerSharedData.Enter(world, entity);
        if (Model is null || Loop.TryGet<Tweens>() is null)
        {
            MakeEntrance();
            return;
        }
        Model.Transform.LocalPosition = new Vector3(0, DropHeight, 0);
        Model.Transform.MoveLocalTo(Vector3.Zero, DropTime).With(Ease.InQuad).WhenDone(MakeEntrance);
    }

    /// <summary>Its sheet has changed; the battle works its stats out anew.</summary>
    public void RecalculatePassieSkills()
    {
        if (PlayerSharedData.IsInBattle && PlayerSharedData.ecsWorld.TryUnpack(Entity, out int player))
            PlayerSharedData.ecsWorld.Pool<StatsRecalcRequest>().GetOrAdd(player);
    }

    /// <summary>Without a view there is nothing to look at either.</summary>
    public void SetNearestEnemyEntity(Entity? enemy, IEntityView? enemyView = null)
    {
        (PlayerSharedData.nearestEnemy, PlayerSharedData.enemyView) = (enemy, enemyView);
        if (enemyView is null)
            LookToTarget.StopLook();
    }

    public void StartAttack()
    {
        if (_stopsAttacks || IsDeath)
            return;
        IsAttacking = true;
        Model?.SpellManager.Activate();
    }

    public void StopAttack()
    {
        if (UseConstantAttack)
            return;
        IsAttacking = false;
        Model?.SpellManager.OnPauseAttack();
    }

    /// <summary>No attacks until this is taken back and a target is found again, as while a lift carries the hero.</summary>
    public void SetPermonentStopAttack(bool isStop)
    {
        _stopsAttacks = isStop;
        if (isStop)
            StopAttack();
    }

    public void StopSpells()
    {
        IsAttacking = false;
        Model?.SpellManager.Diactivate();
    }

    /// <summary>Every battle step, in battle time.</summary>
    public void OnSpellUpdate(float deltaTime)
    {
        CurrentState?.OnFrameUpdate();
        Model?.SpellManager.OnUpdate(deltaTime);
        PassiveSkills?.SetPauseOnIdle(!IsMove);
        SetPauseForRogueLikeAbillities(!IsMove);
        PassiveSkills?.OnUpdate(deltaTime);
        RogueLike?.OnUpdate(deltaTime);
    }

    /// <summary>Shows that it attacks. Several parts at once are one effort.</summary>
    public void Throw()
    {
        if (Clock.Now - _thrown < BetweenThrows)
            return;
        _thrown = Clock.Now;
        Model?.Animator.Throw();
    }

    public void OnStartMove() => CurrentState?.OnStartMove();

    public void OnEndMove() => CurrentState?.OnEndMove();

    /// <summary>Shows it on the run, also where it can't go anywhere.</summary>
    public void EnableMoveState() => CurrentState?.OnStartMove();

    /// <summary>Which ways of standing and of running the body knows; worn parts choose.</summary>
    public float currentIdleValue { get; set; } = DefaultIdle;

    /// <summary>A <see cref="Gait"/>.</summary>
    public float currentRunValue { get; set; }

    public void CheckAnimation()
    {
        if (Animator is not { } animator)
            return;
        animator.SetFloat("current_idle", currentIdleValue);
        animator.SetFloat("current_run", currentRunValue);
        animator.Take((Gait)currentRunValue);
    }

    public void SetAnimationSpeed(float speed) => Animator?.SetFloat("moveSpeed", speed);

    /// <param name="stop">It stands still after a moment, to be looked at.</param>
    /// <param name="message">What it has gained.</param>
    public void ShowLevelUp(bool stop, bool isEvolution, string? message = null)
    {
        LESAggregator.InvokeOnlyCodeEvents(new OnShowLevelUp(isEvolution, message));
        if (stop)
            this.DoWait(GrowthTime).ContinueWith(OnEndMove);
    }

    /// <summary>It has come by something that lasts.</summary>
    public void ShowGift(string name, string effect) =>
        LESAggregator.InvokeOnlyCodeEvents(new OnShowLevelUp(isEvolution: false, effect, name));

    /// <summary>Tells the player what was picked up.</summary>
    public void ShowLevelReward(OnShowLevelReward data) => LESAggregator.InvokeOnlyCodeEvents(data);

    /// <summary>It falls, and its parts fly off.</summary>
    public void OnLoseState()
    {
        if (IsDeath)
            return;
        if (Model is { } model)
            _thrownParts.Throw(this, model.BodyConstructor, Loop.Chance);
        CurrentState?.OnPlayerDead();
        StopSpells();
        LookToTarget.DiactivateLooking(true);
        LESAggregator.Invoke(MainHeroEvents.PreLoseState);
    }

    /// <summary>It stands up, and its parts fly back.</summary>
    public void OnReborn()
    {
        CurrentState?.OnReborn();
        _thrownParts.TakeBack(this);
        LookToTarget.DiactivateLooking(false);
        LESAggregator.Invoke(MainHeroEvents.OnReborn);
        StartAttack();
    }

    public IEntityView CreateFromPrefab(ObjectPools pools, Vector3 pos, Quaternion rot, Vector3 scale)
    {
        Template template = Object.Template ?? throw new InvalidOperationException($"'{Object.Name}' is no template.");
        SceneObject copy = pools.Take(template, position: pos, rotation: rot);
        copy.Transform.LocalScale = scale;
        return copy.Require<PlayerHero>();
    }

    /// <summary>Its entity is gone. It belongs to whoever built it, and stays where it fell.</summary>
    public void ReturnToPool()
    {
        if (!IsDestroyed)
            OnLoseState();
    }

    protected override void WhenCreated()
    {
        // Whatever on the hero tells that it is ready, the battle begins.
        LESAggregator.AddCallback(MainHeroEvents.PlayerReady, static () => EventAggregator.Invoke(new OnPlayerReady()));
        EnableStates();
    }

    private void ShowHalo()
    {
        if (Model?.Object.Get<ModelView>() is { } view)
            view.Look.HasHalo = IsSteered;
    }

    private void InitSpellManager() => Model?.SpellManager.Init(this);

    protected override void WhenDestroyed() => _thrownParts.Clear();

    /// <summary>A new body has yet to move.</summary>
    private void EnableStates()
    {
        Abase_mainHero[] states = [new Idle(this), new Run(this), new Death(this)];
        foreach (Abase_mainHero state in states)
            state.AvailableStates = states;
        CurrentState = states[0];
    }

    private void MakeEntrance() => LESAggregator.Invoke(MainHeroEvents.PlayerReady);
}
