using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Assembly;

namespace Game.Tests.Hero;

public class OwnWayPartsTests
{
    private readonly GameLoop _loop = new();

    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(0.2f, 0.2f)]
    public void Tracks_follow_their_hero_over_small_steps_and_turn_against_each_other(float step, float height)
    {
        var builder = new HeroBuilderService(_loop.Lasting, bodyItemsData: new SpellbookParts());
        PlayerHero hero = builder.CreateHero(HeroesType.Morty).Value;
        UnparentTankPart tracks = _loop.Lasting.Create("Tracks").Add<UnparentTankPart>();
        tracks.SetPlayerHero(hero);
        hero.OnStartMove();
        hero.Transform.Position = new Vector3(3, step, 1);
        _loop.RunFrame(0.05f);
        Assert.Equal(new Vector3(3, height, 1), tracks.Transform.Position);
        Assert.True(tracks is { LeftTrack: > 0, RightTrack: > 0 });

        float left = tracks.LeftTrack;
        float right = tracks.RightTrack;
        hero.Transform.Rotation = Angles.ToRotation(new Vector3(0, 90, 0));
        _loop.RunFrame(0.05f);
        Assert.True((tracks.LeftTrack - left) * (tracks.RightTrack - right) < 0);

        hero.Object.DestroyNow();
        _loop.RunFrame(0.05f);
        Assert.True(tracks.IsDestroyed);
    }

    [Fact]
    public void An_anchor_holds_one_addition_and_keeps_it_through_a_revival()
    {
        SubUnitPartAnchor anchor = _loop.Lasting.Create("Anchor").Add<SubUnitPartAnchor>();
        anchor.SetSubPart(new Template("First", _ => { }), reborn: false);
        anchor.SetSubPart(new Template("Second", _ => { }), reborn: false);
        anchor.SetSubPart(new Template("Third", _ => { }), reborn: true);
        _loop.RunFrame(0.05f);
        Assert.Equal("Second", Assert.Single(anchor.Object.Children).Name);
    }
}
