/*
 * Checks the shipped content of the hero's parts: levels, styles and pictures, and the refusal of
 * files with missing or zero values. Most tests load the real content folder and go through the
 * PartType values, so a part added to the enum without its content fails here. The refusal test
 * copies the folder, damages one place in one file and expects loading to name that file.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Start;

namespace Game.Tests.Hero;

public class CatalogueTests
{
    /// <summary>
    /// Shared by the tests and only read; the test that needs damaged files works on a copy.
    /// </summary>
    private static readonly ContentFolder s_content = ContentFiles.Open();

    [Fact]
    public void Every_part_can_be_had_at_all_its_levels_and_no_other()
    {
        BodyItemsData parts = LoadParts();

        foreach (PartType part in Enum.GetValues<PartType>())
        {
            Assert.True(parts.TryGetItemTypeData(part, out PlayerItemData? about));
            // Levels count from 0, so with 10 entries the last valid level and MaxLevel are both
            // 9, while 10 and -1 must be refused.
            int levels = about.itemsData.data.Count;
            for (int level = 0; level < levels; level++)
            {
                Assert.True(parts.TryGetItem(part, level, out ItemData item) && item.IsValid());
                Assert.Equal(
                    (part, level, levels - 1),
                    (item.Item!.Value!.Type, item.Item.Value.Level, item.Item.Value.MaxLevel)
                );
            }
            Assert.False(parts.HasItem(part, levels) || parts.HasItem(part, -1));
        }
    }

    [Fact]
    public void A_missing_level_is_told_by_its_name()
    {
        BodyItemsData parts = LoadParts();
        var lines = new List<LogLine>();
        using IDisposable capture = Log.Capture(lines);

        // Bat has levels 0 to 9, so 10 is the first one missing. The lookup returns false and logs
        // a single line instead of throwing.
        Assert.False(parts.TryGetItem(PartType.Bat, 10, out _));
        Assert.Equal("Bat->10 not found in BodyItemsData", Assert.Single(lines).Text);
    }

    [Fact]
    public void Every_part_but_gear_and_skins_has_its_style_and_a_place_in_it()
    {
        _ = new GameLoop(); // which the styles belong to
        ItemComplectsDataAsset styles = StylesContent.Load(s_content);
        styles.Initialize();

        foreach (PartType part in Enum.GetValues<PartType>())
        {
            // The comparison relies on the order of PlayerItemType: slots up to Back belong to a
            // style, and Hands_Meta, tested by name, does too. Moving values in that enum changes
            // what this expects.
            bool isInStyle = part.ToSlotType() <= PlayerItemType.Back || part.ToSlotType() == PlayerItemType.Hands_Meta;
            Assert.Equal(isInStyle, part.ToComplectType() != ItemComplectType.Undefined);
            // A part within a style has one of four places, 0 to 3; for the others the index must
            // fall outside that range.
            Assert.Equal(isInStyle, styles.GetSlotPosIndex(part) is >= 0 and < 4);
        }
    }

    [Fact]
    public void A_part_has_a_picture_for_each_of_its_levels()
    {
        var loop = new GameLoop();
        // Content and the model library are installed before PartInfosContent.Of, which is given
        // nothing but the loop.
        loop.Install(s_content);
        using var library = new ModelLibrary(Sculptures.All);
        loop.Install(library);
        PartItemToInfoDB infos = PartInfosContent.Of(loop);

        // Bat's last level is 9. Levels on either side of the range give null rather than an
        // exception.
        Assert.NotNull(infos.GetIcon(PartType.Bat, 9));
        Assert.Null(infos.GetIcon(PartType.Bat, 10));
        Assert.Null(infos.GetIcon(PartType.Bat, -1));
        Assert.Equal(Enum.GetValues<PartType>().Length, infos.AllHeaders.Count);
    }

    /// <param name="place">What is changed, whatever it was: names and places in lists, from the outermost in.</param>
    /// <param name="broken">Nothing leaves it out.</param>
    [Theory]
    [InlineData("parts/monster/orbiting-fists", "health", "0")]
    [InlineData("parts/monster/orbiting-fists", "damage", "0")]
    [InlineData("parts/monster/orbiting-fists", "damage", null)]
    [InlineData("parts/monster/orbiting-fists", "overrides", """[{ "level": 3, "health": 0 }]""")]
    [InlineData("parts/guns/popper", "spell settings damage", "0")]
    [InlineData("parts/guns/popper", "spell settings cooldown", "0")]
    [InlineData("parts/guns/popper", "spell growth damage", "0")]
    [InlineData("parts/guns/popper", "spell name", "\"\"")]
    [InlineData("parts/gear/bracelet", "spell settings additionalHealth", "0")]
    [InlineData("parts/gadgets/treads", "spell settings addHealth", "0")]
    [InlineData("part-growth", "levels", "0")]
    [InlineData("styles/guns", "cost", "0")]
    [InlineData("styles/guns", "parts 2 unlockCondition", "0")]
    [InlineData("styles/guns", "token", "\"GameSoft\"")]
    [InlineData("styles/secret", "parts 3 unlockCondition", "9")]
    public void What_is_nothing_by_accident_is_refused_with_its_file(string file, string place, string? broken)
    {
        // Each case gets its own temporary folder, so the damage reaches neither the real content
        // nor another case.
        string root = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        try
        {
            foreach (string key in s_content.Keys())
            {
                string copy = Path.Combine(root, key + ".json");
                // Keys can contain folders, as parts/guns/popper does, and File.Copy does not
                // create them.
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(Path.Combine(ContentFolder.BesideProgram, key + ".json"), copy);
            }
            // The place is split at spaces, so "parts 2 unlockCondition" means the property
            // unlockCondition of entry 2 in the list parts.
            Change(Path.Combine(root, file + ".json"), place.Split(' '), broken);
            ContentFolder content = ContentFiles.Open(root);

            // Both loaders run because the damaged file may belong to either. With a broken style,
            // PartsContent has to load without complaint first, or the name compared below would
            // be wrong.
            ContentException error = Assert.Throws<ContentException>(() =>
            {
                PartsContent.Load(content);
                StylesContent.Load(content);
            });
            Assert.Equal(file + ".json", error.File);
        }
        finally
        {
            // Runs after a failed assertion too, so no copies pile up in the temporary folder.
            Directory.Delete(root, recursive: true);
        }
    }

    private static void Change(string file, string[] place, string? value)
    {
        JsonNode all = JsonNode.Parse(File.ReadAllText(file))!;
        JsonNode around = all;
        // Walks to the node that holds the last step: a step that reads as a number is an index
        // into a list, anything else a property name.
        foreach (string step in place.SkipLast(1))
            around = int.TryParse(step, CultureInfo.InvariantCulture, out int index) ? around[index]! : around[step]!;
        // A null removes the property, and the assertion fails if it was not there, so a misspelt
        // place cannot pass unnoticed. Other values are parsed as JSON, which is why a string case
        // carries its own quotes.
        if (value is null)
            Assert.True(around.AsObject().Remove(place[^1]));
        else
            around[place[^1]] = JsonNode.Parse(value);
        File.WriteAllText(file, all.ToJsonString());
    }

    private static BodyItemsData LoadParts()
    {
        // Each call loads a fresh set, and Initialize runs before any lookup.
        BodyItemsData parts = PartsContent.Load(s_content);
        parts.Initialize();
        return parts;
    }
}
