/*
 * Turns part files into a catalogue of slots, parts and levels. Declare names the two kinds of
 * content and the checks that go with them. Load takes the growth figures first, then lets Make
 * work out each part level by level: bonuses by formula, spells through SpellReader, and two
 * prototypes, one for the board and one to wear. Of keeps one catalogue in the game loop and
 * initializes it, which Load leaves to its caller.
 */
using System.Numerics;
using System.Text.Json;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Battle.Templates;
using Game.Hero.Assembly;
using Game.Hero.Spells;
using Game.Hero.Spells.Beasts;
using Game.Hero.Spells.Bones;
using Game.Kinds;
using Game.Looks;
using Game.Merge;
using Game.Merge.Board;
using Game.Shell;
using Toolkit.LocalEvents;

namespace Game.Hero.Catalogue;

/// <summary>Makes the catalogue of the files below "parts/".</summary>
public static class PartsContent
{
    public const string Folder = "parts/";
    public const string Growth = "part-growth";

    /// <summary>
    /// One prototype of each kind is shared by all parts and levels, so it mustn't be altered for
    /// the sake of a single one.
    /// </summary>
    private static readonly ATentaclePart s_shotTentacle = MakeTentacle<ShotTentacle>();
    private static readonly ATentaclePart s_railtacle = MakeTentacle<Railtacle>();

    public static void Declare(ContentFolder content)
    {
        content.Declare<PartGrowth>(Growth, CheckGrowth);
        content.Declare<PartContent>(Folder, CheckPart);
    }

    /// <summary>The running game's catalogue, read at the first call.</summary>
    public static BodyItemsData Of(GameLoop loop)
    {
        if (loop.TryGet<BodyItemsData>() is { } known)
            return known;
        BodyItemsData parts = loop.Install(Load(GameContent.Of(loop)));
        parts.Initialize();
        return parts;
    }

    /// <exception cref="ContentException">A part can't be used; the message says where and why.</exception>
    public static BodyItemsData Load(ContentFolder content)
    {
        var growth = content.Read<PartGrowth>(Growth);
        var reader = new SpellReader(new SpellTemplates(), new EntityTemplates(content).JsonOptions);
        // Sorted by the slot's enum value, whatever the order of files. Inside a slot, parts keep
        // the order in which Keys gives them, and PartsDBWrapper builds its row from that.
        var slots = new SortedDictionary<PlayerItemType, PlayerBodyItemData>();
        var seen = new HashSet<PartType>();
        foreach (string key in content.Keys(Folder))
        {
            var part = content.Read<PartContent>(key);
            if (!seen.Add(part.Part))
                throw new ContentException(key + ".json", "$.part", $"Another file describes {part.Part}.");
            PlayerItemType slot = part.Part.ToSlotType();
            if (!slots.TryGetValue(slot, out PlayerBodyItemData? list))
                slots[slot] = list = new PlayerBodyItemData { PlayerItemType = slot, SkinType = SkinOf(slot) };
            try
            {
                list.data.Add(new DropDownItemData { Value = Make(part, growth, reader) });
            }
            catch (JsonException e)
            {
                // SpellReader knows neither file nor place, so its complaints get both here.
                // Errors from reading the file itself arise outside the try and pass unchanged.
                throw new ContentException(key + ".json", "$.spell", ContentJson.ReasonOf(e), e);
            }
        }
        return new BodyItemsData([.. slots.Values]);
    }

    private static PlayerItemData Make(PartContent part, PartGrowth growth, SpellReader reader)
    {
        int levels = part.Levels ?? growth.Levels;
        var made = new PlayerItemData
        {
            ItemsType = part.Part,
            itemName = part.Name,
            itemDesc = part.Description,
        };
        for (int level = 0; level < levels; level++)
        {
            // Levels without an override get null here and the formula's values; if two name the
            // same level, the first counts.
            LevelOverride? other = part.Overrides.FirstOrDefault(o => o.Level == level);
            // An override changes its own level only: the next one grows from part.Health again.
            // With 10, a factor of 2 and 50 set for level 1, the levels bring 10, 50 and 40.
            int health = other?.Health ?? Grown(part.Health, growth.Health, level);
            int damage = other?.Damage ?? Grown(part.Damage, growth.Damage, level);
            // For duels HealthPvp goes first, then the duel formula, which falls back on the
            // health just found, override included. The flag and the spell reference both follow
            // from SpellInDuel, so they agree.
            made.itemsData.data.Add(
                new ItemData
                {
                    Item = new DropDownMergeItem { Value = MakeItem(part, level, levels - 1) },
                    AdditionalHealthValue = health,
                    AdditionalDamageValue = damage,
                    overridePvpStats = true,
                    AdditionalHealthValuePvP = other?.HealthPvp ?? HealthInDuel(part, growth, level, health),
                    bodyPart = [new BodyPartData { bodyPart = new DropDownUnitPart { Value = MakeUnitPart(part, level) } }],
                    spellSettings = part.Spell is { } spell ? reader.Read(spell, level) : default,
                    useOverrideForPvp = SpellInDuel(part) is not null,
                    pvpSpellSettings = SpellInDuel(part) is { } duel
                        ? new ItemData.SpellDataRef { value = reader.Read(duel, level, StrengthInDuel(part, growth)) }
                        : null,
                }
            );
        }
        return made;
    }

    /// <summary>
    /// Damage above 0 marks a part that fights, and its usual spell then goes into duels, rescaled.
    /// A part with neither that nor a PvpSpell gets no override.
    /// </summary>
    private static SpellContent? SpellInDuel(PartContent part) => part.PvpSpell ?? (part.Damage > 0 ? part.Spell : null);

    /// <summary>
    /// Scales the spell as if the damage shown were DamageInDuel, times the part's own
    /// StrengthInDuel. With 20 shown, 10 in duels and a strength of 0.5 the factor is 0.25, and a
    /// spell that does 8 does 2. A PvpSpell keeps its numbers; the pattern also keeps 0 from being
    /// the divisor.
    /// </summary>
    private static double StrengthInDuel(PartContent part, PartGrowth growth) =>
        part is { PvpSpell: null, Damage: > 0 } ? part.StrengthInDuel * growth.DamageInDuel / part.Damage : 1;

    /// <summary>
    /// All who fight bring the same, and it grows as damage does: so a duel lasts as long at every level. Who brings health
    /// alone brings as much of it as ever.
    /// </summary>
    private static int HealthInDuel(PartContent part, PartGrowth growth, int level, int health) =>
        (part.HealthInDuel ?? (part.Damage > 0 ? growth.HealthInDuel : null)) is { } first
            ? Grown(first, growth.Damage, level)
            : health;

    /// <summary>
    /// Math.Round takes halves to the even neighbour: 10 at a factor of 1.5 gives 10, 15 and then
    /// 22, not 23, from 22.5. Each level is worked out from the first, so rounding doesn't add up.
    /// </summary>
    private static int Grown(int first, double factor, int level) => (int)Math.Round(first * Math.Pow(factor, level));

    /// <summary>
    /// Names count from 1 and the data from 0: with 5 levels the last is called 5, has level 4 and
    /// equals maxLevel.
    /// </summary>
    private static BodyItem MakeItem(PartContent part, int level, int maxLevel) =>
        new Template(
            $"{part.Name} {level + 1}",
            root =>
            {
                BodyItem item = root.Add<BodyItem>();
                item.SetData(part.Part.ToSlotType(), part.Part, level);
                item.SetMaxLevel(maxLevel);
                SceneObject holder = root.AddChild("Holder");
                holder.Add<ItemModelContainer>();
                holder.AddChild("Model").Add<Statuette>().Model = new ModelKey(part.Model, level);
                root.AddChild("Level").Add<ItemIndicator>();
            }
        ).Prototype.Require<BodyItem>();

    private static UnitPart MakeUnitPart(PartContent part, int level) =>
        new Template(
            $"{part.Name} {level + 1}, worn",
            root =>
            {
                UnitPart worn = root.Add<UnitPart>();
                // Any gait but Walk replaces the run animation, and the enum's number goes along
                // as its value, so renumbering Gait changes what is passed on.
                worn.Init(part.Part, level);
                (worn.Model, worn.Muzzle) = (new ModelKey(part.Model, level), part.Muzzle);
                (worn.OverrideAnimation, worn.OverrideRunAnimationValue) = (part.Gait != Gait.Walk, (float)part.Gait);
                root.Add<LESAggregator>();
                if (part.Tentacles.Count > 0)
                    root.Add<TentaclesPart>(grown =>
                        (grown.Tentacle, grown.TentaclesOffsetsRot) = (TentacleOf(part), part.Tentacles)
                    );
                // These parts need a component of their own on top of the common ones; the rest
                // are complete without.
                switch (part.Part)
                {
                    case PartType.Legs_Jetpack:
                        root.Add<JetpackPart>();
                        break;
                    case PartType.Legs_Spider:
                        root.Add<SpiderPet>();
                        break;
                    case PartType.Hands_KlevetsBoomerang:
                        root.Add<DamageScythe>();
                        break;
                    case PartType.Back_Rocket:
                        root.Add<RocketPart>();
                        break;
                    case PartType.Legs_Tank:
                        (worn.SetupType, worn.IngnorePlayerParent) = (SetupBodyPartType.Override, true);
                        root.Add<UnparentTankPart>();
                        break;
                }
            }
        ).Prototype.Require<UnitPart>();

    /// <summary>Only spells that know tentacles make them shoot; to others they hold the gun.</summary>
    private static ATentaclePart TentacleOf(PartContent part) =>
        part.Spell?.Name == nameof(TentaclesSpell) ? s_shotTentacle : s_railtacle;

    private static T MakeTentacle<T>()
        where T : ATentaclePart, new() =>
        new Template(
            "Tentacle",
            root =>
            {
                SceneObject tip = root.AddChild("Tip");
                tip.Transform.LocalPosition = new Vector3(0, 0.4f, 0.7f);
                root.Add<T>(tentacle => tentacle.SubPartAnchor = tip.Transform);
            }
        ).Prototype.Require<T>();

    /// <summary>
    /// PlayerSkinType tells two hands apart but the slot doesn't, so the left one stands for both.
    /// Slots not listed, Head among them, fall to head.
    /// </summary>
    private static PlayerSkinType SkinOf(PlayerItemType slot) =>
        slot switch
        {
            PlayerItemType.Hands or PlayerItemType.Hands_Meta => PlayerSkinType.hand_left,
            PlayerItemType.Legs => PlayerSkinType.legs,
            PlayerItemType.Back => PlayerSkinType.back,
            PlayerItemType.Torso_Meta => PlayerSkinType.torso,
            PlayerItemType.Bracelet_Meta => PlayerSkinType.bracelet,
            PlayerItemType.Necklase_Meta => PlayerSkinType.necklase,
            _ => PlayerSkinType.head,
        };

    private static void CheckGrowth(PartGrowth growth)
    {
        Require(growth.Levels > 0, "Parts need at least one level.");
        Require(growth is { HealthInDuel: > 0, DamageInDuel: > 0 }, "A duel needs health and damage.");
        // Factors below 1 would shrink the bonuses with each level; exactly 1 keeps them as they
        // are.
        Require(growth is { Health: >= 1, Damage: >= 1 }, "A merge must not make a part worse.");
    }

    private static void CheckPart(PartContent part)
    {
        Require(part.Levels is null or > 0, "A part needs at least one level.");
        Require(part.Name.Length > 0, "A part needs a name.");
        Require(Sculptures.Has(part.Model), $"There is no sculpture '{part.Model}'.");
        Require(
            part.Spell?.Name != nameof(TentaclesSpell) || part.Tentacles.Count > 0,
            "It has no tentacles that its spell could move."
        );
        // A part that isn't a skin has to have both, health above 0 and a spell.
        Require(part.IsSkin() || part is { Health: > 0, Spell: not null }, "Only a skin may bring neither health nor a spell.");
        // Damage above 0 is what makes SpellInDuel and HealthInDuel treat a part as a fighter, so
        // a spell with a damage setting must come with it.
        Require(
            part.Damage > 0 || part.Spell?.Settings.ContainsKey("damage") != true,
            "It hurts, but shows the player no damage."
        );
        // Null passes, as it leaves the formula's value in place.
        Require(
            part.Overrides.All(other => other is { Health: null or > 0, HealthPvp: null or > 0, Damage: null or > 0 }),
            "A level can't bring less than nothing, nor nothing in place of something."
        );
    }

    private static void Require(bool isSo, string otherwise)
    {
        if (!isSo)
            throw new JsonException(otherwise);
    }

    /// <summary>Skins are worn for their looks alone.</summary>
    private static bool IsSkin(this PartContent part) =>
        part.Part != PartType.Torso_Armor && part.Part.ToSlotType() == PlayerItemType.Torso_Meta;
}
