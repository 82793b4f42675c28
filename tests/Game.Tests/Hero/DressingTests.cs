/*
 * Checks that a hero's limbs, spells, health and child objects follow from what he wears, however
 * he came to wear it. The main test plays random steps on one hero while keeping a plain list of
 * what should be worn, then builds a fresh hero from that list and compares the two as text
 * through Describe. The other tests cover single rules: unknown levels, display-only heroes, gear,
 * costumes, limbs of several pieces, merge stations and running dust. They share a loop and,
 * mostly, a service built on SpellbookParts.
 */
using CsCheck;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Stats;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Tests.Hero;

public class DressingTests
{
    /// <summary>
    /// The random play draws from this list together with levels 0 to 9, so a part added here must
    /// exist at all ten levels in SpellbookParts.
    /// </summary>
    private static readonly PartType[] s_parts =
    [
        PartType.Head_Wazowski,
        PartType.Hands_Hander,
        PartType.Legs_Spider,
        PartType.Back_Tentacle,
        PartType.Head_Speaker,
        PartType.Legs_Jetpack,
        PartType.Hands_KlevetsBoomerang,
        PartType.Hands_Handgun,
        PartType.Hands_SMG,
        PartType.Hands_Shotgun,
        PartType.Torso_Armor,
        PartType.Hands_Bracelet,
    ];

    private enum Step
    {
        Equip,
        TakeOff,
        Revive,
        ChangeSkin,
    }

    /// <summary>
    /// Field initializers run before the constructor body, so the loop is ready when the service
    /// asks for its Lasting. The test framework makes a new instance, and so a new loop, for each
    /// test case.
    /// </summary>
    private readonly GameLoop _loop = LoopWithContent.Create();
    private readonly HeroBuilderService _service;

    public DressingTests() => _service = new HeroBuilderService(_loop.Lasting, bodyItemsData: new SpellbookParts());

    [Fact]
    public void However_often_it_changes_a_hero_is_what_it_wears_and_no_more()
    {
        // The weights add up to 12, so about half of the 50 steps equip something and heroes are
        // seldom bare. The number from 0 to 9 is a level when equipping and a hero type when
        // changing skin.
        Gen<(Step, PartType, int)[]> play = Gen.Select(
            Gen.Frequency(
                (6, Gen.Const(Step.Equip)),
                (3, Gen.Const(Step.TakeOff)),
                (2, Gen.Const(Step.Revive)),
                (1, Gen.Const(Step.ChangeSkin))
            ),
            Gen.Int[0, s_parts.Length - 1].Select(i => s_parts[i]),
            Gen.Int[0, 9]
        ).Array[50];
        // One thread only, because the samples share this instance's loop and service. On failure
        // the steps are printed, so the sequence can be read and replayed.
        play.Sample(steps => Play(steps), iter: 20, threads: 1, print: steps => string.Join(", ", steps));
    }

    [Fact]
    public void An_unknown_level_changes_nothing()
    {
        HeroBuilder builder = _service.CreateHero(HeroesType.Morty).Equip(PartType.Head_Wazowski, 1);
        // Taken as text before the attempt, so that a half-finished change to limbs, spells,
        // health or objects would show up afterwards.
        string before = Describe(builder.Value);
        using IDisposable capture = Log.Capture([]);

        Assert.False(builder.Value.SetBodyPart(PartType.Head_Speaker, 99));
        Assert.Equal(before, Describe(builder.Value));
    }

    [Fact]
    public void What_is_only_looked_at_has_limbs_but_neither_health_nor_spells()
    {
        // There are two ways to show a part without its effects: a fake hero, on whom Equip adds
        // none, and a real hero given the part as a temporary item. Both must have the limb and
        // neither its spell or health.
        PlayerHero shown = _service.CreateFakeHero(HeroesType.Morty).Equip(PartType.Head_Wazowski, 1).Value;
        PlayerHero tried = _service.CreateHero(HeroesType.Morty).Value;
        tried.SetBodyPart(PartType.Head_Wazowski, 1, isTempItem: true);

        foreach (PlayerHero hero in (PlayerHero[])[shown, tried])
        {
            Assert.Contains(hero.Model!.CharacterSkinComponent.Limbs, limb => limb is { Name: "monster-cyclops-head", Level: 1 });
            Assert.Empty(hero.Model.SpellManager.Spells);
            Assert.Equal(0, hero.PlayerSharedData.stats[StatLayerType.Flat, SurvStatType.Hp]);
        }
    }

    [Theory]
    [InlineData(PartType.Torso_Armor, 40 + 10)]
    [InlineData(PartType.Hands_Bracelet, 25 + 10)]
    [InlineData(PartType.Head_Necklase, 25 + 8)]
    public void Gear_protects_by_itself_and_by_its_spell(PartType gear, float health)
    {
        // This service gets no bodyItemsData, unlike _service, so the figures do not come from
        // SpellbookParts. The armour must give 40 + 10 = 50 in total.
        PlayerHero hero = new HeroBuilderService(_loop.Lasting).CreateHero(HeroesType.Morty).Equip(gear, 0).Value;
        Assert.Equal(health, hero.PlayerSharedData.stats[StatLayerType.Flat, SurvStatType.Hp]);
        // Going back to the default must take away both shares of the health, not just one.
        hero.SwitchDefault(gear);
        Assert.Equal(0, hero.PlayerSharedData.stats[StatLayerType.Flat, SurvStatType.Hp]);
    }

    [Fact]
    public void A_costume_goes_with_armour_and_leaves_alone()
    {
        PlayerHero hero = _service.CreateHero(HeroesType.Morty).Equip(PartType.Torso_Armor, 2).Value;
        string before = Describe(hero);
        hero.BodyConstructorDirect.SetBodySkin(BodySkinType.Doll);
        // The second costume replaces the first: two items are counted after it, not three.
        hero.BodyConstructorDirect.SetBodySkin(BodySkinType.Flask);
        Assert.Equal(2, hero.BodyConstructorDirect.BodyItems.Count());
        hero.BodyConstructorDirect.SetBodySkin(BodySkinType.None);
        // Describe lists the model's child objects, so a frame without elapsed time passes before
        // the comparison, as it does at the end of Play.
        _loop.RunFrame(0);
        Assert.Equal(before, Describe(hero));
    }

    [Theory]
    [InlineData(PartType.Head_Wazowski, 1)]
    [InlineData(PartType.Legs_Tank, 2)]
    public void Limbs_of_two_pieces_share_a_spell_and_things_have_one_each(PartType type, int spells)
    {
        // Each part here consists of two objects with 7 health in PvP, so the hero gains 14 in
        // both cases. Only the number of spells differs: the head's two limbs share one, the
        // tank's two things bring one each.
        var service = new HeroBuilderService(_loop.Lasting, bodyItemsData: new SpellbookParts { Objects = 2, PvpHealth = 7 });
        PlayerHero hero = service.CreateHero(HeroesType.Morty).Value;
        // The mode is set before the part goes on, so that the PvP health applies when it is
        // added.
        hero.PlayerSharedData.gamemodeType = Gamemode.PvP;
        hero.SetBodyPart(type, 0);

        Assert.Equal(spells, hero.Model!.SpellManager.Spells.Count);
        Assert.Equal(14, hero.PlayerSharedData.stats[StatLayerType.Flat, SurvStatType.Hp]);
        // The item itself keeps the health of one piece; doubling happens only in the hero's
        // stats.
        Assert.Equal(7, hero.BodyConstructorDirect.GetItem(type, 0)!.HealthValue);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_merge_station_that_closes_disarms_all_but_the_menus_hero(bool isMeta, int spellsLeft)
    {
        PlayerHero hero = _service.CreateHero(HeroesType.Morty).Equip(PartType.Head_Wazowski, 1).Value;
        hero.BodyConstructorDirect.MetaConstruction = isMeta;
        // TryUpdate drops the spells unless MetaConstruction is set, so the one spell from the
        // head survives only in the first case.
        hero.BodyConstructorDirect.TryUpdate();
        Assert.Equal(spellsLeft, hero.Model!.SpellManager.Spells.Count);
    }

    [Fact]
    public void Who_has_learnt_to_run_raises_dust_only_on_the_way()
    {
        PlayerHero hero = _service.CreateHero(HeroesType.Morty).Value;
        hero.PassiveSkills!.AddPassiveSkills(PassiveSkillType.MoveSpeed);
        hero.OnStartMove();
        Assert.True(HasDust());
        hero.OnEndMove();
        Assert.False(HasDust());

        bool HasDust()
        {
            // The dust follows the movement only at a spell update, so one is run before looking.
            // A hero without any Particles counts as having no dust.
            hero.OnSpellUpdate(0.02f);
            return hero.Object.GetInChildren<Particles>() is { IsPlaying: true };
        }
    }

    /// <summary>
    /// Applies the steps to one hero and mirrors them in worn, checking after each step that the
    /// two agree. At the end only the list is used to dress a second hero, so anything left over
    /// from earlier parts makes the descriptions differ.
    /// </summary>
    private void Play((Step, PartType, int)[] steps)
    {
        HeroBuilder played = _service.CreateHero(HeroesType.Morty);
        var type = HeroesType.Morty;
        var worn = new List<SurvivorUserData.CellItemSave>();
        foreach ((Step step, PartType part, int level) in steps)
        {
            switch (step)
            {
                case Step.Equip:
                    played.Equip(part, level);
                    // A new part pushes out whatever held the same place, even the same part at
                    // another level, and then goes to the end of the list.
                    worn.RemoveAll(item => Equals(PlaceOf(item.type), PlaceOf(part)));
                    worn.Add(new(part, level, 0));
                    break;
                case Step.TakeOff:
                    played.Unequip(part);
                    // Compares the type alone, since Unequip is given no level. Taking off a part
                    // that is not worn changes nothing on either side.
                    worn.RemoveAll(item => item.type == part);
                    break;
                case Step.Revive:
                    // Losing strips the spells but not the clothes: worn stays as it is, and
                    // OnReborn has to bring the spells back for the final comparison.
                    played.Value.OnLoseState();
                    Assert.Empty(played.Value.Model!.SpellManager.Spells);
                    played.Value.OnReborn();
                    break;
                case Step.ChangeSkin:
                    // The drawn level serves as the hero type, so HeroesType needs usable values
                    // from 0 to 9. A change of skin takes off all that was worn.
                    type = (HeroesType)level;
                    played.SetSkin(type);
                    worn.Clear();
                    break;
            }
            Assert.True(played.IsEquiped(worn));
        }
        HeroBuilder fresh = _service.CreateHero(type, worn);
        _loop.RunFrame(0);
        Assert.Equal(Describe(fresh.Value), Describe(played.Value));
        // Both heroes are destroyed because the next sample runs on the same loop.
        fresh.Value.Object.Destroy();
        played.Value.Object.Destroy();
    }

    /// <summary>
    /// Parts of a style compete for a position, other gear for its slot type. The two kinds are
    /// boxed as different types where they differ, so Equals does not confuse a position with a
    /// slot of the same number.
    /// </summary>
    private static object PlaceOf(PartType part) =>
        part.ToComplectType() == ItemComplectType.Undefined ? part.ToSlotType() : part.ToSlotPosIndex();

    /// <summary>
    /// Puts the state into text so that a failed comparison shows which line differs. Spells, limbs
    /// and objects are listed in their own order, so a different order counts as a difference. The
    /// listener count reveals subscriptions that taking off a part has left behind.
    /// </summary>
    private static string Describe(PlayerHero hero)
    {
        MainHeroProvider model = hero.Model!;
        IEnumerable<string> spells = model.SpellManager.Spells.Select(spell =>
            $"{spell.UnitPart.PartType} {spell.UnitPart.Level}"
        );
        IEnumerable<string> objects = model.Object.Children.Select(child => child.Name);
        IEnumerable<ModelKey> limbs = model.CharacterSkinComponent.Limbs;
        return $"""
            health {hero.PlayerSharedData.stats[StatLayerType.Flat, SurvStatType.Hp]}
            spells {string.Join(", ", spells)}
            limbs {string.Join(", ", limbs)}
            gait {Array.Find(Enum.GetValues<Gait>(), gait => gait.ToBody() == model.Animator.Kind)}
            objects {string.Join(", ", objects)}, listeners {hero.LESAggregator.AggregatorsCount}
            """;
    }
}
