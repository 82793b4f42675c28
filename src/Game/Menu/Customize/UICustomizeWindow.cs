/*
 * Builds a tab and a view of cards for each customize feature and keeps the menu camera on
 * whatever the current tab is about. The first opening builds them and activates the first tab;
 * later openings reuse them and only refresh. Exactly one tab is current once any exists, and
 * ActivateTab is where it changes: it hides the other views and lets Refresh show the chosen one.
 * The wanted camera is worked out anew on each update, since it also depends on the chosen pet.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Menu.Footer;
using Game.Shell.Composition;
using Toolkit.Utils;

namespace Game.Menu.Customize;

/// <summary>The wardrobe: a tab for each kind of items, and the hero above, who wears what is chosen at once.</summary>
public sealed class UICustomizeWindow : ATabableContent
{
    private readonly Dictionary<TabSelectorButton, UICustomizeContentView> _tabToContent = [];
    private Container _diContainer = null!;
    private CustomizeService? _customizeService;
    private PetsService? _pets;
    private DataProvider<MenuCameraController> _cameraDataProvider = null!;
    private TabSelectorButton? _currentTab;
    /// <summary>
    /// Guards the building of the tabs, which would otherwise be added again at each opening.
    /// </summary>
    private bool _isInited;

    public Rect AnchorTabs { get; set; } = null!;
    public Rect AnchorContent { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    /// <summary>Room is left for a pet only where there is one.</summary>
    private CameraSetupType View =>
        _currentTab is { CameraType: not CameraSetupType.PetsCustom and var view } ? view
        : _pets?.TryGetFirstActivePet(out PetItemData? pet) == true && pet.type != PetType.None ? CameraSetupType.PetsCustom
        : CameraSetupType.BodyCustom;

    public void Construct(Container diContainer, CustomizeService? customizeService, DataProvider<MenuCameraController> camera) =>
        (_diContainer, _customizeService, _cameraDataProvider) = (diContainer, customizeService, camera);

    public override void OnOpening()
    {
        if (_customizeService is not { } service)
        {
            Log.Error("data is null");
            CloseWindow();
            return;
        }
        // Has to run before Refresh, which needs a current tab. Refresh is still needed on later
        // openings, because ActivateTab returns early for the tab that is already current.
        TryInit(service);
        Refresh();
        RefreshNotificationTab(show: false);
    }

    public override void OnUpdate()
    {
        // The wanted view can change while the tab stays the same: on the pets tab, choosing None
        // moves it from PetsCustom to BodyCustom. Comparing first avoids setting the same view at
        // every update.
        if (_cameraDataProvider.Value is { } camera && camera.Current != View)
            camera.SetCamera(View);
    }

    /// <summary>Whoever comes next sees the whole hero again, unless he has chosen a view of his own by now.</summary>
    public override void OnClosing()
    {
        if (_cameraDataProvider.Value is { } camera && camera.Current == View)
            camera.SetCamera(CameraSetupType.Default);
    }

    private void TryInit(CustomizeService service)
    {
        if (_isInited)
            return;
        _isInited = true;
        // It comes with a feature, and those are installed after this window is made.
        _pets = _diContainer.TryResolve<PetsService>();
        // A feature without an asset or without both prefabs is logged and skipped, so the
        // remaining ones still get their tabs.
        foreach (ICustomizeFeatureSettings? feature in service.GetAllFeatures())
        {
            if (feature?.DataAsset is not { } asset)
            {
                Log.Error(feature is null ? "FeatureIsNull" : $"{feature.GetType().Name} data asset is null");
                continue;
            }
            if (asset.TabInfo is not { tabSelectorPrefab: { } tabPrefab, contentViewPrefab: { } viewPrefab } info)
            {
                Log.Error($"{asset.GetType().Name} prefab is null");
                continue;
            }
            TabSelectorButton tab = tabPrefab.AddTo(AnchorTabs.Object).Require<TabSelectorButton>();
            tab.Object.Name = info.name;
            tab.OnClick += ActivateTab;
            tab.Init(info);
            UICustomizeContentView view = viewPrefab.AddTo(AnchorContent.Object).Require<UICustomizeContentView>();
            // The view builds its cards here but is shown or hidden only by ActivateTab, which
            // runs after all tabs are in the dictionary.
            view.Init(asset, service, _diContainer);
            view.RectTransform.Stretch();
            _tabToContent.Add(tab, view);
        }
        // With no tab built this passes null, and the window stays without a current one.
        ActivateTab(_tabToContent.Keys.FirstOrDefault());
    }

    private void Refresh()
    {
        if (_currentTab is not { } tab)
            return;
        // The camera is set even while the window is only opening, without waiting for the first
        // update.
        _cameraDataProvider.Value?.SetCamera(View);
        _tabToContent[tab].Show();
    }

    private void ActivateTab(TabSelectorButton? tab)
    {
        if (tab is null || tab == _currentTab)
            return;
        // Set before the loop and Refresh, because both the view to show and the wanted camera are
        // read from it.
        _currentTab = tab;
        foreach ((TabSelectorButton button, UICustomizeContentView view) in _tabToContent)
        {
            button.SetActive(button == tab);
            if (button != tab)
                view.Hide();
        }
        Refresh();
    }
}
