/*
 * Tests heroes and their models in a bare game loop, without a battle: walking by the stick, the
 * camera point, the size beside text, and outfits. Input is fed as events into the loop's
 * InputState, and a result is read after frames have run. Steer does both for the walking test,
 * where the pushes build on one another and their order matters.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Players;
using Game.Hero;
using Game.Hero.Events;
using Game.Hero.Skins;
using Game.Kinds;
using Toolkit.Skins;

namespace Game.Tests.Hero;

/// <summary>What scenes without a battle can do with a hero.</summary>
public class SceneHeroTests
{
    private readonly GameLoop _loop = LoopWithContent.Create();

    [Fact]
    public void It_walks_by_the_stick_and_tells_once_that_it_is_on_its_way()
    {
        int starts = 0;
        UIEventServices.OnStartLevel += () => starts++;
        PlayerHero hero = new HeroBuilderService(_loop.Lasting).CreateHero(HeroesType.Morty).Value;
        MovementController walk = hero.Object.Add<MovementController>();
        walk.Init(4, new Joystick(_loop), hero);
        walk.AddSpeedPercent(50);

        Steer(1, 0.2f);
        // A first push of 0.2 seconds moves the hero but is too short to count as a start. Only
        // the second push brings the count to one.
        Assert.Equal((true, 0), (hero.IsMove, starts));
        Steer(0, 0.5f);
        Assert.Equal((false, 0), (hero.IsMove, starts));
        Steer(1, 0.2f);
        // A speed of 4 with 50 percent added is 6, along X as the stick points right.
        Assert.Equal((1, new Vector3(6, 0, 0)), (starts, walk.Velocity));

        walk.StopMove(true);
        Steer(1, 0.1f);
        Assert.Equal(Vector3.Zero, walk.Velocity);
        // The stop is lifted before the win is called, so that it is the win alone which holds the
        // hero in place.
        walk.StopMove(false);
        UIEventServices.CallOnLevelWin(hero);
        Steer(1, 0.1f);
        Assert.Equal((1, Vector3.Zero), (starts, walk.Velocity));
    }

    [Fact]
    public void A_camera_follows_it_without_turning()
    {
        SceneObject hero = _loop.Lasting.Create("Hero");
        Transform point = hero.AddChild("Point").Add<HeroCameraPoint>().Transform;
        _loop.RunFrame(0.02f);
        (hero.Transform.Position, hero.Transform.Rotation) = (Vector3.UnitX, Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1));
        _loop.RunFrame(0.02f);
        Assert.Equal((Vector3.UnitX, Quaternion.Identity), (point.Position, point.Rotation));
    }

    /// <summary>
    /// With room for a height of 2, a figure 4 high is halved, while 3 by 2 stays as it is. A width
    /// of 6.6 is halved too, which fits a limit of 3.3.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 1)]
    [InlineData(3, 4, 0.5f)]
    [InlineData(6.6f, 2, 0.5f)]
    public void Beside_words_only_the_widest_and_the_tallest_are_smaller(float width, float height, float size)
    {
        PlayerHero hero = new HeroBuilderService(_loop.Lasting).CreateFakeHero(HeroesType.Morty).Value;
        hero.Object.Add<RoomForHero>(room => room.Height = 2);
        // Two opposite corners are enough to give the mesh its width and height.
        Vector3[] corners = [new(-width / 2, 0, 0), new(width / 2, height, 0)];
        Vertex[] vertices = [.. corners.Select(corner => new Vertex { Position = corner })];
        hero.Object.GetInChildren<ModelView>()!.Set("wings", new ModelMesh("wings", vertices, [], []));
        _loop.RunFrame(0.02f);
        Assert.Equal(size, hero.ModelTransform!.LocalScale.Y, 0.001f);
    }

    [Fact]
    public void An_outfit_replaces_another_and_a_limb_goes_with_all_that_is_on_it()
    {
        // Piece a is the model's own head, b the head of the first outfit, and c and d are two
        // things put on the head by the second.
        ModelMesh[] pieces = [.. "abcd".Select(name => new ModelMesh($"{name}", [], [], []))];
        SceneObject model = _loop.Lasting.Create("Model");
        ModelView view = model.Add<ModelView>();
        view.Set("head", pieces[0]);
        CharacterSkinComponent skin = model.Add<CharacterSkinComponent>();
        SkinManager outfits = model.Add<SkinManager>(made =>
            made.PlayerSkinData = new PlayerSkinData(
                new([new(CharacterSkinComponent.SkinType.head, false, pieces[1])], null),
                new(
                    [
                        .. pieces[2..]
                            .Select(hat => new SkinPreset<CharacterSkinComponent.SkinType>(
                                CharacterSkinComponent.SkinType.head,
                                true,
                                hat
                            )),
                    ],
                    null
                )
            )
        );
        outfits.SetSkinIndex(0);
        Assert.Equal([pieces[1]], view.ShownMeshes);
        // The second outfit brings additions and no new head, so b goes, the model's own head a
        // returns, and c and d are shown with it.
        outfits.SetSkinIndex(1);
        Assert.Equal([pieces[0], pieces[2], pieces[3]], view.ShownMeshes);
        // Taking the limb's skin off with its sub-meshes removes c and d together and leaves the
        // model's own head.
        skin.UnequipSkin(CharacterSkinComponent.SkinType.head, unequipSubMesh: true);
        Assert.Equal([pieces[0]], view.ShownMeshes);
    }

    /// <summary>
    /// Sends the stick's position once and then runs frames of 0.02 seconds. The position holds
    /// until the next call, so letting go takes a call with 0.
    /// </summary>
    private void Steer(float right, float seconds)
    {
        _loop
            .GetOrCreate<InputState>()
            .BeginFrame([new InputEvent(InputKind.PadAxis, new Vector2(right, 0), PadCodes.LeftStick)]);
        for (float passed = 0; passed < seconds; passed += 0.02f)
            _loop.RunFrame(0.02f);
    }
}
