/*
 * Runs a game loop by hand to check hero parts that are more than a mesh: tracks that leave the
 * body, small additions with a spell anchor, tentacles, and hero models with slots of their own.
 * The tests with a hero build it with HeroBuilderService, put a part on or off, and then run
 * frames, since following, letting go and destruction are carried out by the loop and not by the
 * call that asks for them. The slot test needs no loop and asks bare skin controllers through
 * SlotsOf.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Hero.Spells;
using Game.Hero.Spells.Beasts;
using Game.Kinds;

namespace Game.Tests.Hero;

public class OwnWayPartsTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no test sees objects that another
    /// left in its loop.
    /// </summary>
    private readonly GameLoop _loop = LoopWithContent.Create();

    /// <summary>
    /// Height is followed only from some step between 0.1 and 0.2 on: a rise of 0.1 leaves the
    /// tracks at 0, a rise of 0.2 takes them to 0.2. The moves along X and Z are followed in both
    /// cases.
    /// </summary>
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

        // The readings are taken before the turn, because driving has already moved both tracks
        // forward. The product of the two changes is below zero only if one track ran on and the
        // other ran back, so a track that stood still would fail too.
        float left = tracks.LeftTrack;
        float right = tracks.RightTrack;
        hero.Transform.Rotation = Angles.ToRotation(new Vector3(0, 90, 0));
        _loop.RunFrame(0.05f);
        Assert.True((tracks.LeftTrack - left) * (tracks.RightTrack - right) < 0);

        // The tracks were created beside the hero and not under it, so destroying the hero does
        // not take them along. They have to notice the loss themselves in the next frame.
        hero.Object.DestroyNow();
        _loop.RunFrame(0.05f);
        Assert.True(tracks.IsDestroyed);
    }

    [Fact]
    public void Worn_tracks_leave_the_body_after_a_moment_and_come_off_with_the_part()
    {
        PlayerHero hero = new HeroBuilderService(_loop.Lasting).CreateHero(HeroesType.Morty).Equip(PartType.Legs_Tank, 0).Value;
        UnitPart tracks = Assert.Single(hero.BodyConstructorDirect.GetUnitParts(PartType.Legs_Tank));
        // Worn tracks take the place of the legs limb, which must come back when they are taken
        // off below.
        Assert.DoesNotContain(hero.Model!.CharacterSkinComponent.Limbs, limb => HeroFigure.SlotOf(limb) == "legs");
        Assert.Equal(hero.Model!.Object, tracks.Object.Parent?.Parent);
        // Up to here the tracks hang two levels under the model. About 1.7 seconds in steps of 0.1
        // are enough for them to have no parent at all.
        for (float time = 0; time < 1.7f; time += 0.1f)
            _loop.RunFrame(0.1f);
        Assert.Null(tracks.Object.Parent);

        // The tracks are no longer below the hero in the tree, so taking off the part has to reach
        // them by another way than their parent. The gait returns to walking as well.
        hero.SwitchDefault(PartType.Legs_Tank);
        _loop.RunFrame(0.1f);
        Assert.True(tracks.IsDestroyed);
        Assert.Contains(hero.Model!.CharacterSkinComponent.Limbs, limb => HeroFigure.SlotOf(limb) == "legs");
        Assert.Equal((float)Gait.Walk, hero.currentRunValue);
    }

    [Fact]
    public void A_small_thing_comes_and_goes_with_its_part_and_carries_the_spell()
    {
        // IsSpellAnchor makes this addition the place where the spell of the part is hung, which
        // the parent check below relies on.
        var muzzle = new Template("Muzzle", root => root.Add<SubUnitPart>().IsSpellAnchor = true);
        var worn = new Template(
            "Gun",
            root =>
            {
                UnitPart part = root.Add<UnitPart>();
                part.Init(PartType.Hands_SMG, 0);
                part.Model = new ModelKey("robot-hands");
                (part.SubPart, part.SubPartParent) = (muzzle.Prototype.Require<SubUnitPart>(), "handL");
            }
        );
        var builder = new HeroBuilderService(_loop.Lasting, bodyItemsData: new SpellbookParts { Worn = worn });
        PlayerHero hero = builder.CreateHero(HeroesType.Morty).Equip(PartType.Hands_SMG, 0).Value;
        SubUnitPart grown = Assert.Single(hero.BodyConstructorDirect.TryGetSubUnitsParts(PartType.Hands_SMG));
        Assert.Equal(PartType.Hands_SMG.ToSlotPosIndex(), grown.SlotIndex);
        Assert.Equal(grown.Object, Assert.Single(hero.Model!.SpellManager.Spells).Object.Parent);

        hero.SwitchDefault(PartType.Hands_SMG);
        // A frame of no length is enough to finish the destruction; no time has to pass.
        _loop.RunFrame(0);
        Assert.True(grown.IsDestroyed);
        Assert.Empty(hero.BodyConstructorDirect.TryGetSubUnitsParts(PartType.Hands_SMG));
    }

    [Fact]
    public void An_anchor_holds_one_addition_and_keeps_it_through_a_revival()
    {
        SubUnitPartAnchor anchor = _loop.Lasting.Create("Anchor").Add<SubUnitPartAnchor>();
        // Without reborn a new addition replaces the one before, so Second drives out First. With
        // reborn the anchor keeps what it has, so Third is not taken.
        anchor.SetSubPart(new Template("First", _ => { }), reborn: false);
        anchor.SetSubPart(new Template("Second", _ => { }), reborn: false);
        anchor.SetSubPart(new Template("Third", _ => { }), reborn: true);
        _loop.RunFrame(0.05f);
        Assert.Equal("Second", Assert.Single(anchor.Object.Children).Name);
    }

    [Fact]
    public void Tentacles_grow_all_around_with_what_they_hold_and_let_go_half_a_second_after_the_part()
    {
        PlayerHero hero = new HeroBuilderService(_loop.Lasting).CreateHero(HeroesType.Morty).Value;
        TentaclesPart part = _loop
            .Lasting.Create("Back")
            .Add<TentaclesPart>(it =>
            {
                it.Tentacle = new Template("Tentacle", root => root.Add<Feeler>()).Prototype.Require<Feeler>();
                it.TentaclesOffsetsRot = [0, 90, 180, 270];
                it.prefabSubPart = new Template("Claw", root => root.Add<SubUnitPart>()).Prototype.Require<SubUnitPart>();
            });
        // The 3 is the skin index, which has to reach every tentacle through SetSkin.
        part.OnSetPart(hero, 3);
        ATentaclePart[] grown = [.. part.Tentacles];
        Assert.Equal(4, grown.Length);
        Assert.All(grown, feeler => Assert.Equal((3, true), (((Feeler)feeler).Skin, feeler.SubUnitPart is not null)));
        // The second offset is 90 degrees, which turns forward from +Z to +X.
        Assert.Equal(1, grown[1].Transform.Forward.X, 0.001f);

        part.OnResetPart(hero);
        // The list is empty at once, but the objects live on: they are still there after 0.4
        // seconds and gone after 0.6.
        Assert.Empty(part.Tentacles);
        _loop.RunFrame(0.2f);
        _loop.RunFrame(0.2f);
        Assert.All(grown, feeler => Assert.False(feeler.IsDestroyed));
        _loop.RunFrame(0.2f);
        Assert.All(grown, feeler => Assert.True(feeler.IsDestroyed));
    }

    [Fact]
    public void A_model_made_for_certain_parts_shows_them_in_slots_of_their_own()
    {
        Assert.Equal([(int)TwoHeadSlotType.Head_Laser], SlotsOf<TwoHeadSkinCtrl, TwoHeadSlotType>(PartType.Head_Laser));
        Assert.Equal(
            [(int)LizardSlotType.Hands_KlevetsBoomerang_Left, (int)LizardSlotType.Hands_KlevetsBoomerang_Right],
            SlotsOf<LizardHeroSkinCtrl, LizardSlotType>(PartType.Hands_KlevetsBoomerang)
        );
        Assert.Equal(
            [(int)UniversalPartsSlotType.Hand_Left, (int)UniversalPartsSlotType.Hand_Right],
            SlotsOf<UniversalHeroSkinCtrl, UniversalPartsSlotType>(PartType.Hands_Shotgun)
        );
        // A part the model has no slot for gives an empty list, and SlotsOf makes sure that the
        // answer was false as well.
        Assert.Empty(SlotsOf<UniversalHeroSkinCtrl, UniversalPartsSlotType>(PartType.Hands_Bracelet));
    }

    /// <summary>
    /// Asks a newly made controller for the slots of a part. The returned bool must agree with
    /// whether the list was filled, so both ways of reading the answer are tested at once.
    /// </summary>
    private static List<int> SlotsOf<TSkin, TSlot>(PartType part)
        where TSkin : AbstractHeroSkinCtrl<TSlot>, new()
        where TSlot : unmanaged, Enum
    {
        var slots = new List<int>();
        Assert.Equal(new TSkin().TryGetSkinIndexes(part, slots), slots.Count > 0);
        return slots;
    }

    /// <summary>
    /// Keeps the skin index it was given and otherwise does nothing, so that the test can read what
    /// TentaclesPart hands on.
    /// </summary>
    private sealed class Feeler : ATentaclePart
    {
        public int Skin { get; private set; }

        public override void Init(AAdditionalSpell spell, int level) { }

        public override void AttackTarget(Entity target) { }

        public override void SetSkin(int index) => Skin = index;
    }
}
