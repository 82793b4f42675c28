using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;
using Game.Hero.Roster;
using Game.Looks;
using Game.Modes.Survivor.Growth;
using Game.Profile.Records;
using Game.Shell.Effects.Buttons;

namespace Game.Modes.Survivor.Results;

/// <summary>The stage beside the result of a won act: the winner on it, with what he wore, before a star that turns.</summary>
public sealed class WinScreenContent : Component
{
    private const float Delay = 0.3f;

    private HeroBuilderService _builder = null!;
    private HeroesService _heroes = null!;
    private HeroCostume? _costume;
    private ScreenHeroContainer _stage = null!;
    private ShineStar _star = null!;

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
        Rect place = sky.AddArea("Star", 900, 900)
            .Stand(tall => PlaceStar(tall, 0, 690, 0.62f), wide => PlaceStar(wide, -Standings.Aside, 0, 1));
        Image shine = place.Object.AddImage(Icons.Star, 900);
        (shine.Tint, shine.MeetsPointer) = (Colour.FromRgb(Palette.Sun), false);
        _star = place.Object.Add<ShineStar>(star => star.ShineImage = shine);
        _stage.SetActive(false);
    }

    protected override void WhenEnabled() => UIEventServices.OnLevelWin += SetModel;

    protected override void WhenDisabled() => UIEventServices.OnLevelWin -= SetModel;

    private static void PlaceStar(Rect star, float x, float y, float size) =>
        star.At(x, y).Transform.LocalScale = new Vector3(size);

    /// <summary>A copy takes the stage: the battle still needs its own hero.</summary>
    private void SetModel(PlayerHero hero)
    {
        _stage.SetActive(true);
        var worn = new List<SurvivorUserData.CellItemSave>();
        _builder.FillEquipedItems(_builder.ActiveHero!, worn);
        PlayerHero winner = _builder.CreateFakeHero(_heroes.ActiveHeroType, worn).Value;
        _costume?.PutOn(winner.BodyConstructor);
        winner.Object.SetParent(_stage.Anchor.Object);
        winner.Transform.SetLocal(default, Quaternion.Identity, Vector3.Zero);
        Loop.Get<Tweens>().Wait(Delay, () => _stage.ShowBlackout(() => ShowPlayer(winner))).For(this).InRealTime();
    }

    private void ShowPlayer(PlayerHero winner)
    {
        UIEventServices.CallOnShowWinScreenUI();
        winner.Transform.ScaleTo(1, 0.5f).With(Ease.OutBack).InRealTime();
        _star.ShowShine();
    }
}
