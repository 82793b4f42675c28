using System.Numerics;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Menu.Customize;
using Game.Merge;
using Game.Profile.Saves;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.States;

namespace Game.Modes.Floors.Chest;

/// <summary>
/// A full chest is opened: each tap may make more of it, the last one lifts the lid. All that comes out is the player's
/// already; the window only makes a moment of it, and may be closed at any time.
/// </summary>
public sealed class CasinoChestWindow : WorldUIWindowBase, IDisposable
{
    private StateMachineClass<CasinoChestWindow, CasChestWindowContext> _states = null!;

    public CasChestWindowContext Context { get; } = new();
    public BgUpgrChanges Sky { get; set; } = null!;

    public HeroesService HeroService { get; private set; } = null!;
    public HeroBuilderService HeroBuilderService { get; private set; } = null!;
    public IBodyPartsDB BodyPart_ItemsData { get; private set; } = null!;
    public CurrenciesService Currencies { get; private set; } = null!;
    public SavesService Saves { get; private set; } = null!;
    public PopupsService Popups { get; private set; } = null!;
    public PetsService? PetsService { get; private set; }

    public override bool IsRecieveDataBeforeOpen => true;

    public void Construct(
        HeroesService heroes,
        HeroBuilderService heroBuilder,
        IBodyPartsDB parts,
        CurrenciesService currencies,
        SavesService saves,
        PopupsService popups,
        PetsService? pets = null
    )
    {
        (HeroService, HeroBuilderService, BodyPart_ItemsData, PetsService) = (heroes, heroBuilder, parts, pets);
        (Currencies, Saves, Popups) = (currencies, saves, popups);
    }

    public override void OnCreated()
    {
        base.OnCreated();
        Sky.Listen(WorldContainer!.LesAggregator);
        _states = new StateMachineClass<CasinoChestWindow, CasChestWindowContext>(this, Context);
        RegisterDataListener<ARewardData>(reward => Context.RewardData = reward);
        // From the menu, which knows friends but no floors.
        RegisterDataListener<PetItemData>(friend => Context.RewardData = new Pet(friend.type) { Name = friend.Title });
    }

    public override void OnOpening()
    {
        base.OnOpening();
        _states.GotoState<SetupAndTapReveal>();
    }

    public override void OnUpdate() => _states.DoUpdate();

    /// <summary>Whatever closed it: somebody waits for this.</summary>
    public override void OnClosed()
    {
        base.OnClosed();
        _states.GotoState<Waiting>();
        DestroyAllContentItems();
        EventAggregator.Invoke(new CloseWindowData());
    }

    internal bool Shows(AChestState state) => _states.CurrentStateType == state.GetType();

    public void Dispose() => _states?.Dispose();

    public void Put(SceneObject thing, float size, float height = 0, float turn = 0) =>
        SetContent(
            thing,
            new PrefabInfo
            {
                localPosition = new Vector3(0, height, 0),
                localRotation = new Vector3(0, turn, 0),
                localScale = new Vector3(size),
            }
        );
}

/// <summary>What the steps of opening a chest share.</summary>
public sealed class CasChestWindowContext
{
    public MagicButton MagicTapButton { get; set; } = null!;
    public AdOfferButtonsManager AdOfferBtnsManager { get; set; } = null!;
    public RewardInfoManager RewardManagerInfo { get; set; } = null!;
    public TapsViewerManager TapsManager { get; set; } = null!;
    public ARewardData RewardData { get; set; } = NoReward.Instance;
    public CasinoChestObject? CasChestObj_instance { get; set; }

    // In seconds of real time.
    public float Delay_tapNextChestUpgrade { get; set; } = 0.45f;
    public float Delay_afterChestOpenInvoke { get; set; } = 0.9f;
}
