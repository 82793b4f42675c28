using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Storage;
using Game.Hero;
using Game.Kinds;
using Game.Shell.Effects.Buttons;

namespace Game.Merge.Shows;

/// <summary>
/// Presents a level that a part never had before on the hero, once on this device. For scenes without the window that
/// celebrates it in the menu: two celebrations of one merge are too many.
/// </summary>
public sealed class MergeManager : Component
{
    private const float CloseableAfter = 1;

    private HeroBuilderService _heroes = null!;
    private PlayerHero? _currentModel;

    // Set by the layout.
    public MergeScreenInfo ScreenInfo { get; set; } = null!;
    public SceneObject MergeScreen { get; set; } = null!;
    public Transform PlayerModelAnchor { get; set; } = null!;
    public HeroesType OriginLobbyHero { get; set; } = HeroesType.Morty;
    public Button Button { get; set; } = null!;
    public ModelLook PlayerMaterial { get; set; } = new();

    public void Construct(HeroBuilderService heroes) => _heroes = heroes;

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnCreateNewItemAfterMerge += CheckFirstMerge;
        Button.Interactable = false;
        Button.Clicked.Add(OnClose);
    }

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnCreateNewItemAfterMerge -= CheckFirstMerge;
        Button.Clicked.Clear();
    }

    private void CheckFirstMerge(BodyItem item)
    {
        Preferences shown = Loop.Get<Preferences>();
        string key = item.Type.ToString();
        if (shown.GetInt(key, -1) >= item.Level)
            return;
        shown.SetInt(key, item.Level);
        ShowMergeScreen(item);
    }

    private void ShowMergeScreen(BodyItem item)
    {
        Loop.Get<Tweens>().Wait(CloseableAfter, () => Button.Interactable = true).For(this);
        Gloomhold.Services.CallOnItemStand();
        SetActive(true);
        ScreenInfo.SetItem(item);
        _currentModel = _heroes.CreateFakeHero(OriginLobbyHero).Value;
        _currentModel.Object.SetParent(PlayerModelAnchor.Object, keepWorld: false);
        _currentModel.SetBodyPart(item.Type, item.Level);
        _currentModel.BodyConstructorDirect.ChangeMaterial(PlayerMaterial);
        PlayerModelAnchor.LocalScale = new Vector3(0.15f);
        PlayerModelAnchor.Pulse((1.1f, 0.45f), (0.9f, 0.125f), (1, 0.125f)).Tween.For(PlayerModelAnchor);
        ScreenInfo.Show();
    }

    private void OnClose()
    {
        Button.Interactable = false;
        ScreenInfo.Hide();
        PlayerModelAnchor.Pulse((0.9f, 0.125f), (1.1f, 0.125f), (0, 0.45f)).Tween.For(PlayerModelAnchor).WhenDone(HideScreen);
    }

    private void HideScreen() => SetActive(false);

    /// <summary>Whoever was on show goes: the next merge may be quicker than the player.</summary>
    private void SetActive(bool isActive)
    {
        Loop.Get<Tweens>().KillAll(PlayerModelAnchor.Object);
        _currentModel?.Object.Destroy();
        _currentModel = null;
        Gloomhold.Services.CallOnShowMergeScreen(isActive);
        ScreensCamera.Instance?.SetActive(isActive);
        MergeScreen.ActiveSelf = isActive;
    }
}
