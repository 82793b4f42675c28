using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;
using Game.Shell.Effects.Buttons;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Merge.Shows;

/// <summary>
/// Lets the hero try on what <see cref="BodyPartNewLevel3DWindow"/> celebrates: once the new part has been seen, he pops up
/// and wears it.
/// </summary>
public sealed class MergeManager : Component, IWindowClosedHandler
{
    private const float CloseableAfter = 1;
    private const float TriedOnAfter = 1.3f;
    private static readonly Vector3 s_place = new(0, 0.2f, 0);

    private HeroBuilderService _heroes = null!;
    private HeroesService _roster = null!;
    private HeroCostume? _costume;
    private PlayerHero? _currentModel;

    // Set by the layout.
    public BodyPartNewLevel3DWindow MergeScreen { get; set; } = null!;
    public MergeScreenInfo ScreenInfo { get; set; } = null!;

    /// <summary>Out of reach at first, so that nobody closes the window before it has been seen.</summary>
    public Button Button { get; set; } = null!;

    public void Construct(HeroBuilderService heroes, HeroesService roster, HeroCostume? costume = null) =>
        (_heroes, _roster, _costume) = (heroes, roster, costume);

    public void OnClosed() => HideScreen();

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnCreateNewItemAfterMerge += CheckFirstMerge;
        Button.Clicked.Add(OnClose);
    }

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnCreateNewItemAfterMerge -= CheckFirstMerge;
        Button.Clicked.Remove(OnClose);
    }

    /// <summary>Behind the window merges may go on by themselves; not all of them are news.</summary>
    private void CheckFirstMerge(BodyItem item)
    {
        if (MergeScreen.IsAbout(item) && !_currentModel.Exists())
            ShowMergeScreen(item);
    }

    private void ShowMergeScreen(BodyItem item)
    {
        Gloomhold.Services.CallOnItemStand();
        Gloomhold.Services.CallOnShowMergeScreen(true);
        CanvasGroup closing = Button.Object.Require<CanvasGroup>();
        closing.BlocksPointer = false;
        Loop.Get<Tweens>().Wait(CloseableAfter, () => closing.BlocksPointer = true).For(this);
        ScreenInfo.SetItem(item);
        ScreenInfo.Show();
        _roster.TryGetCurrentHeroData(out _, out HeroData? data, out HeroesType type);
        // Made at once, so that his parts are baked when he comes.
        PlayerHero hero = _currentModel = _heroes.CreateFakeHero(type, data?.EquipedItems).Value;
        hero.SetBodyPart(item.Type, item.Level);
        _costume?.PutOn(hero.BodyConstructor);
        hero.Object.Add<RoomForHero>(room => room.Height = 2.45f);
        MergeScreen.SetContent(hero, new PrefabInfo { localPosition = s_place, localScale = Vector3.Zero });
        Loop.Get<Tweens>().Wait(TriedOnAfter, () => TryOn(hero)).For(hero);
    }

    private void TryOn(PlayerHero hero)
    {
        MergeScreen.NewPart?.MoveToPoint(hero.Transform.Position + Vector3.UnitY * 0.8f);
        hero.Animator?.SetBool("celebrate", true);
        hero.Transform.Pulse((0.85f, 0.45f), (0.7f, 0.125f), (0.77f, 0.125f)).Tween.For(hero);
    }

    private void OnClose() => ScreenInfo.Hide();

    private static void HideScreen() => Gloomhold.Services.CallOnShowMergeScreen(false);
}
