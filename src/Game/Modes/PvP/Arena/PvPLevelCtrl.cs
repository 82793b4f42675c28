/*
 * Runs a duel's arena through a state machine whose states share one Context. Initialize stores
 * the arena's reference and enters CreateLevel, and FixedTick passes each tick on to the machine.
 * LevelInstance and IsFighting only read what the states have written into the context.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Templates;
using Game.Shell.Popups;
using Orix.Addressed;
using Toolkit.States;

namespace Game.Modes.PvP.Arena;

/// <summary>Builds the arena of a duel, counts down, and then says that the fight is on.</summary>
public sealed partial class PvPLevelCtrl : IDisposable
{
    private readonly Context _context;
    private readonly StateMachineClass<PvPLevelCtrl, Context> _stateMachine;

    public PvPLevelCtrl(Container diContainer)
    {
        // The container supplies the constructor's services. PopupsService may be missing; the
        // countdown then runs without its messages.
        _context = diContainer.Create<Context>();
        _stateMachine = new StateMachineClass<PvPLevelCtrl, Context>(this, _context);
    }

    /// <summary>None, if it couldn't be made.</summary>
    public PvPLevelView? LevelInstance => _context.levelInstance;
    public bool IsFighting => _context.isFighting;

    /// <summary>The arena stands when this returns.</summary>
    public void Initialize(ObjectReference<PvPLevelView>? arena)
    {
        // Must be set before the state is entered, because CreateLevel reads it at once in Enter.
        _context.levelResourceRef = arena;
        _stateMachine.GotoState<CreateLevel>();
    }

    public void FixedTick() => _stateMachine.DoUpdate();

    public void Dispose()
    {
        // The machine goes first, so that its states are done with the arena before it is
        // unloaded.
        _stateMachine.Dispose();
        if (_context.levelResourceRef is { } arena)
            AssetsDB.Manager.Unload(arena);
    }

    public abstract class BaseState : StateBase<PvPLevelCtrl, Context>;

    /// <summary>What the states share.</summary>
    public sealed class Context(
        Scene scene,
        EcsStartupService ecs,
        EntityTemplates templates,
        LevelBoundsService levelBoundsService,
        PopupsService? popupsService = null
    )
    {
        public Scene Scene => scene;
        public EcsStartupService Ecs => ecs;
        public EntityTemplates Templates => templates;
        public LevelBoundsService LevelBoundsService => levelBoundsService;
        public PopupsService? PopupsService => popupsService;

        public ObjectReference<PvPLevelView>? levelResourceRef { get; set; }
        public PvPLevelView? levelInstance { get; set; }
        public bool isFighting { get; set; }
    }
}
