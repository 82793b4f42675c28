using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Infos;
using Game.Shell;

namespace Game.Tests.Hero;

public class CatalogueTests
{
    private static readonly ContentFolder s_content = GameContent.Open();

    [Fact]
    public void Every_part_can_be_had_at_all_its_levels_and_no_other()
    {
        BodyItemsData parts = LoadParts();

        foreach (PartType part in Enum.GetValues<PartType>())
        {
            Assert.True(parts.TryGetItemTypeData(part, out PlayerItemData? about));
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
            bool isInStyle = part.ToSlotType() <= PlayerItemType.Back || part.ToSlotType() == PlayerItemType.Hands_Meta;
            Assert.Equal(isInStyle, part.ToComplectType() != ItemComplectType.Undefined);
            Assert.Equal(isInStyle, styles.GetSlotPosIndex(part) is >= 0 and < 4);
        }
    }

    [Fact]
    public void A_part_has_a_picture_for_each_of_its_levels()
    {
        var loop = new GameLoop();
        using var library = new ModelLibrary(Sculptures.All);
        loop.Install(library);
        PartItemToInfoDB infos = PartInfosContent.Of(loop);

        Assert.NotNull(infos.GetIcon(PartType.Bat, 9));
        Assert.Null(infos.GetIcon(PartType.Bat, 10));
        Assert.Null(infos.GetIcon(PartType.Bat, -1));
        Assert.Equal(Enum.GetValues<PartType>().Length, infos.AllHeaders.Count);
    }

    [Theory]
    [InlineData("parts/monster/orbiting-fists", "\"health\": 10", "\"health\": 0")]
    [InlineData("parts/monster/orbiting-fists", "\"damage\": 20", "\"damage\": 0")]
    [InlineData("parts/monster/orbiting-fists", "\"damage\": 20,", "")]
    [InlineData(
        "parts/monster/orbiting-fists",
        "\"damage\": 20",
        "\"damage\": 20, \"overrides\": [{ \"level\": 3, \"health\": 0 }]"
    )]
    [InlineData("parts/guns/popper", "\"damage\": 2.3", "\"damage\": 0")]
    [InlineData("parts/guns/popper", "\"cooldown\": 0.45", "\"cooldown\": 0")]
    [InlineData("parts/guns/popper", "\"damage\": 1.7", "\"damage\": 0")]
    [InlineData("parts/guns/popper", "\"MachinePistol\"", "\"\"")]
    [InlineData("parts/gear/bracelet", "\"additionalHealth\": 10", "\"additionalHealth\": 0")]
    [InlineData("parts/gadgets/treads", "\"addHealth\": 20", "\"addHealth\": 0")]
    [InlineData("part-growth", "\"levels\": 10", "\"levels\": 0")]
    [InlineData("styles/guns", "\"cost\": 35", "\"cost\": 0")]
    [InlineData("styles/guns", "\"unlockCondition\": 19", "\"unlockCondition\": 0")]
    [InlineData("styles/guns", "\"GunsToken\"", "\"GameSoft\"")]
    [InlineData("styles/secret", "\"RightBottom\",\n      \"unlockCondition\": 0", "\"RightBottom\", \"unlockCondition\": 9")]
    public void What_is_nothing_by_accident_is_refused_with_its_file(string file, string sound, string broken)
    {
        string root = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        try
        {
            foreach (string key in s_content.Keys())
            {
                string copy = Path.Combine(root, key + ".json");
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(Path.Combine(ContentFolder.BesideProgram, key + ".json"), copy);
            }
            string changed = Path.Combine(root, file + ".json");
            string text = File.ReadAllText(changed);
            Assert.Contains(sound, text, StringComparison.Ordinal);
            File.WriteAllText(changed, text.Replace(sound, broken, StringComparison.Ordinal));
            ContentFolder content = GameContent.Open(root);

            ContentException error = Assert.Throws<ContentException>(() =>
            {
                PartsContent.Load(content);
                StylesContent.Load(content);
            });
            Assert.Equal(file + ".json", error.File);
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }
    }

    private static BodyItemsData LoadParts()
    {
        BodyItemsData parts = PartsContent.Load(s_content);
        parts.Initialize();
        return parts;
    }
}
