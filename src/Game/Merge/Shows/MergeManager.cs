using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Storage;
using Game.Hero;
using Game.Kinds;

namespace Game.Merge.Shows;

/// <summary>
/// Presents a level that a part never had before on a copy of the hero, on a screen of its own. What has been shown is
/// remembered on this device, by the part's name.
/// </summary>
public sealed class MergeManager : Component
{
    private const float CloseableAfter = 1;
    private const float GrowTime = 0.45f;
    private const float SwingTime = 0.125f;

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
        // A merge that runs by itself may be quicker than the player.
        Forget();
        Loop.Get<Tweens>().Wait(CloseableAfter, () => Button.Interactable = true).For(this);
        Gloomhold.Services.CallOnItemStand();
        Gloomhold.Services.CallOnShowMergeScreen(true);
        ScreensCamera.Instance?.SetActive(true);
        MergeScreen.ActiveSelf = true;
        ScreenInfo.SetItem(item);

        _currentModel = _heroes.CreateFakeHero(OriginLobbyHero).Value;
        _currentModel.Object.SetParent(PlayerModelAnchor.Object);
        _currentModel.Transform.SetLocal(default, Quaternion.Identity, Vector3.One);
        _currentModel.SetBodyPart(item.Type, item.Level);
        _currentModel.BodyConstructorDirect.ChangeMaterial(PlayerMaterial);

        PlayerModelAnchor.LocalScale = new(0.15f);
        Scale((1.1f, GrowTime), (0.9f, SwingTime), (1, SwingTime));
        ScreenInfo.Show();
    }

    private void OnClose()
    {
        Button.Interactable = false;
        ScreenInfo.Hide();
        Scale((0.9f, SwingTime), (1.1f, SwingTime), (0, GrowTime)).Call(HideScreen);
    }

    private void HideScreen()
    {
        Forget();
        Gloomhold.Services.CallOnShowMergeScreen(false);
        MergeScreen.ActiveSelf = false;
        ScreensCamera.Instance?.SetActive(false);
    }

    private void Forget()
    {
        Loop.Get<Tweens>().KillAll(PlayerModelAnchor);
        if (_currentModel.Exists())
            _currentModel.Object.Destroy();
        _currentModel = null;
    }

    private Sequence Scale(params ReadOnlySpan<(float Size, float Time)> steps)
    {
        Sequence swing = Loop.Get<Tweens>().Sequence();
        foreach ((float size, float time) in steps)
            swing.Then(PlayerModelAnchor.ScaleTo(size, time));
        swing.Tween.For(PlayerModelAnchor);
        return swing;
    }
}
