/*
 * Shows a dressed copy of the hero beside the result, brought on either by a won level or by a
 * HeroShown event. Both ways lead into SetModel, which builds the copy, keeps it in _shown and
 * lets it grow into sight after a short wait. A PartReturned event then changes the parts of that
 * same copy, and does nothing while there is none. Construct and MainCamera have to be set before
 * the component is created and enabled.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Modes.Survivor.Growth;
using Game.Profile.Records;
using Game.Shell.Effects.Buttons;
using Toolkit.Events;

namespace Game.Modes.Survivor.Results;

/// <summary>
/// The stage beside a result: the winner on it, with what he wore, before a star that turns; or whoever has to give back what
/// he was lent, with his own parts underneath.
/// </summary>
public sealed class WinScreenContent : Component
{
    private const float Delay = 0.3f;

    private HeroBuilderService _builder = null!;
    private HeroesService _heroes = null!;
    private HeroCostume? _costume;
    /// <summary>
    /// The copy on the stage, null until the first SetModel. ShowHero reads it to keep out of a
    /// winner's way, and TakeOff to know whom to undress.
    /// </summary>
    private PlayerHero? _shown;
    private ScreenHeroContainer _stage = null!;
    private ShineStar _star = null!;

    /// <summary>
    /// Read once, in WhenCreated, for both the stage and the star's canvas. A camera set later
    /// reaches neither.
    /// </summary>
    public Camera MainCamera { get; set; } = null!;

    public void Construct(HeroBuilderService builder, HeroesService heroes, HeroCostume? costume = null) =>
        (_builder, _heroes, _costume) = (builder, heroes, costume);

    protected override void WhenCreated()
    {
        _stage = Object
            .AddChild("Winner's stage")
            .Add<ScreenHeroContainer>(made => (made.MainCamera, made.Tall) = (MainCamera, (new Vector2(0, 690), 62)));
        SceneObject sky = Object.AddCanvas("Winner's star", 1);
        sky.Require<Canvas>().RenderCamera = MainCamera;
        // On a tall screen the star shares the stage's place at (0, 690) and shrinks to 0.62, so
        // its 900 become 558. On a wide one it stands aside at full size.
        Rect place = sky.AddArea("Star", 900, 900)
            .Stand(tall => PlaceStar(tall, 0, 690, 0.62f), wide => PlaceStar(wide, -Standings.Aside, 0, 1));
        Image shine = place.Object.AddImage(Icons.Star, 900);
        (shine.Tint, shine.Blur, shine.MeetsPointer) = (Colour.FromRgb(Palette.Sun), 60, false);
        _star = place.Object.Add<ShineStar>(star => star.ShineImage = shine);
        _stage.SetActive(false);
    }

    protected override void WhenEnabled()
    {
        UIEventServices.OnLevelWin += ShowWinner;
        EventAggregator.AddListener<HeroShown>(this, ShowHero);
        EventAggregator.AddListener<PartReturned>(this, TakeOff);
    }

    /// <summary>
    /// Mirrors WhenEnabled line by line. The win event is static and would go on holding and
    /// calling this component if it were left subscribed.
    /// </summary>
    protected override void WhenDisabled()
    {
        UIEventServices.OnLevelWin -= ShowWinner;
        EventAggregator.RemoveListener<HeroShown>(this);
        EventAggregator.RemoveListener<PartReturned>(this);
    }

    private static void PlaceStar(Rect star, float x, float y, float size) =>
        star.At(x, y).Transform.LocalScale = new Vector3(size);

    /// <summary>
    /// The win screen is announced and the star lit only when the copy comes into sight, not when
    /// the level is won.
    /// </summary>
    private void ShowWinner(PlayerHero hero) =>
        SetModel(
            hero,
            () =>
            {
                UIEventServices.CallOnShowWinScreenUI();
                _star.ShowShine();
            }
        );

    /// <summary>A winner stands there already.</summary>
    private void ShowHero(HeroShown shown)
    {
        // The event only gives the signal: the hero comes from the builder. Nothing happens if
        // there is no active hero or if someone is on the stage.
        if (_shown is null && _builder.ActiveHero is { } hero)
            SetModel(hero.Value, static () => { });
    }

    /// <summary>A copy takes the stage: the battle still needs its own hero.</summary>
    private void SetModel(PlayerHero hero, Action seen)
    {
        PlayerHero copy = _builder.CreateFakeHero(_heroes.ActiveHeroType, hero.Belongings.Select(Save)).Value;
        _costume?.PutOn(copy.BodyConstructor);
        _stage.Show(copy);
        // At scale 0 he can't be seen until Show lets him grow, which covers the wait and the
        // start of the blackout.
        copy.Transform.LocalScale = Vector3.Zero;
        _shown = copy;
        // First 0.3 seconds of waiting, then the blackout, which calls Show, then 0.5 seconds of
        // growing. It runs in real time, so that a slowed or halted game doesn't hold it up.
        Loop.Get<Tweens>().Wait(Delay, () => _stage.ShowBlackout(Show)).For(this).InRealTime();

        static SurvivorUserData.CellItemSave Save((PartType Type, int Level) part) => new(part.Type, part.Level, 0);

        void Show()
        {
            // OutBack carries him a little past full size before he settles at 1.
            copy.Transform.ScaleTo(1, 0.5f).With(Ease.OutBack).InRealTime();
            seen();
        }
    }

    /// <summary>What the hero owns goes back to its place.</summary>
    private void TakeOff(PartReturned lent)
    {
        if (_shown is null)
            return;
        // The order matters: the default part clears the slot, the hero's own part then covers it,
        // and the costume goes on last, over the changed body. Without hero data the default
        // stays.
        _shown.SwitchDefault(lent.Part, showFx: true);
        if (!_heroes.TryGetCurrentHeroData(out _, out HeroData? data, out _))
            return;
        ItemComplectsDataAsset styles = StylesContent.Of(Loop);
        // Slots are compared, not types: an own part of another type still comes back if it sits
        // where the lent one sat.
        foreach (SurvivorUserData.CellItemSave own in data.EquipedItems)
            if (styles.GetSlotPosIndex(own.type) == styles.GetSlotPosIndex(lent.Part))
                _shown.SetBodyPart(own.type, own.level);
        _costume?.PutOn(_shown.BodyConstructor);
    }
}
