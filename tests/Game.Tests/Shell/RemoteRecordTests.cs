/*
 * Checks how the numbers in a player's remote.json are laid over the built-in configuration, and
 * how a bad file is turned down. Start writes the file if the test has one, installs the data
 * folder in the loop and runs the SDK_Installer step; the test then reads the result from
 * SurvRemoteData and any complaints from the captured lines. The file has to be in place before
 * that step runs. The other tests check the built-in files, the order of services, copying and the
 * speed cap directly, without Start.
 */
using System.Text;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Kinds;
using Game.Profile.Remote;
using Game.Shell.Mediation;
using Game.Start;

namespace Game.Tests.Shell;

public sealed class RemoteRecordTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    private readonly List<LogLine> _lines = [];
    private readonly GameLoop _loop = LoopWithContent.Create();

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_built_in_files_are_sound() => Assert.Empty(ContentFiles.Open().CheckAll());

    [Fact]
    public void What_a_record_in_the_players_folder_leaves_out_stays_as_it_is()
    {
        // The comment and the trailing commas aren't strict JSON, yet the file must be read.
        Start(
            """
            { // numbers for a try
              "survConfig": {
                "player": { "startHp": 250, "fromTheFuture": 1 },
                "clicker": { "economy": { "buyPartCostFormula": { "_cType": 0, "_baseValue": 3, "_coefficients": [], "_overriders": [] } } },
              }
            }
            """,
            // Some editors put a mark before the text.
            new UTF8Encoding(encoderShouldEmitUTF8Identifier: true)
        );

        // Read separately from the content, as the measure for values that the player's file
        // doesn't name.
        RemoteConfigs builtIn = ContentFiles.Open().Read<RemoteConfigs>(RemoteContent.SurvConfig);
        RemoteConfigs configs = SurvRemoteData.Configs;
        Assert.Equal(250, configs.player.startHp);
        // It may just as well be misspelt.
        string unknown = Assert.Single(_lines, line => line.Level != LogLevel.Info).Text;
        Assert.Contains("$.survConfig.player.fromTheFuture", unknown, StringComparison.Ordinal);
        Assert.Equal(builtIn.winLoseConfig.multiplyWin, configs.winLoseConfig.multiplyWin);
        // The formula from the file has a base of 3 and no coefficients, so it gives 3 in
        // GameSoft. Its neighbour, checked next, wasn't named and keeps the built-in base.
        Assert.Equal(new CurrencyPack(CurrencyType.GameSoft, 3), configs.clicker.economy.buyPartCostFormula!.GetCurrency(1));
        Assert.Equal(
            builtIn.clicker.economy.upgradeIncCostFormula!.BaseValue,
            configs.clicker.economy.upgradeIncCostFormula!.BaseValue
        );
        // The mediator must hand out the very same object, not a second reading of it.
        Assert.True(NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? same));
        Assert.Same(configs, same);
    }

    /// <summary>
    /// Covers text that can't be read, values of the wrong type or size, reported with their path,
    /// and readable values that break a rule, such as a start health of 0. The word größe fails
    /// because Latin1 writes ö and ß as single bytes, which aren't valid UTF-8 there. In the
    /// cut-off text the 250 comes before the end and must still not be used. The word huge stands
    /// for {} and 2,097,152 spaces, proper JSON that is refused for its length.
    /// </summary>
    [Theory]
    [InlineData("", "remote.json can't be read")]
    [InlineData("[]", "remote.json can't be read")]
    [InlineData("""{ "\ud800": 1 }""", "remote.json can't be read")]
    [InlineData("""{ "source": "\ud800" }""", "remote.json can't be read")]
    [InlineData("""{ "größe": 1 }""", "remote.json can't be read")]
    [InlineData("""{ "survConfig": { "player": { "startHp": 250 """, "remote.json can't be read")]
    [InlineData("""{ "survConfig": { "player": { "startHp": "many" } } }""", "remote.json, $.survConfig.player.startHp")]
    [InlineData("""{ "survConfig": { "player": { "startHp": 1e999 } } }""", "remote.json, $.survConfig.player.startHp")]
    [InlineData("""{ "survConfig": null }""", "'survConfig'")]
    [InlineData("""{ "survConfig": { "player": { "startHp": 0 } } }""", "born dead")]
    [InlineData(
        """{ "survConfig": { "clicker": { "economy": { "upgradeIncCostFormula": { "_overriders": [-100] } } } } }""",
        "a number below 0"
    )]
    [InlineData("huge", "longer than 1 MB")]
    public void A_broken_file_means_the_built_in_values_and_one_clear_line(string text, string said)
    {
        // As an old editor saves it: only plain letters are the same.
        Start(text == "huge" ? "{}" + new string(' ', 2 << 20) : text, Encoding.Latin1);

        Assert.Equal(100, SurvRemoteData.Configs.player.startHp);
        // Single also fails on a second complaint, so one fault must give exactly one line that
        // isn't Info.
        Assert.Contains(said, Assert.Single(_lines, line => line.Level != LogLevel.Info).Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Most_players_have_no_such_file_and_hear_nothing_of_it()
    {
        // No file is written, so the folder has no remote.json when the step runs.
        Start();

        Assert.Equal(100, SurvRemoteData.Configs.player.startHp);
        Assert.DoesNotContain(_lines, line => line.Level != LogLevel.Info);
    }

    [Fact]
    public void A_service_that_is_not_listed_comes_last()
    {
        // Priority is the place in the list, with 0 for the first. A type that isn't listed gets
        // int.MaxValue, and a null list counts as an empty one.
        var config = new SDKConfig([RemoteDataMediatorType.Local], networkMediatorTypes: null);

        Assert.Equal(0, config.GetPriority(RemoteDataMediatorType.Local));
        Assert.Equal(int.MaxValue, config.GetPriority(RemoteDataMediatorType.Dummy));
        Assert.Equal(int.MaxValue, config.GetPriority(NetworkMediatorType.Dummy));
    }

    [Fact]
    public void A_copy_of_the_built_in_values_is_equal_but_shares_nothing()
    {
        RemoteConfigs original = ContentFiles.Open().Read<RemoteConfigs>(RemoteContent.SurvConfig);
        RemoteConfigs copy = new SurvRemoteData(original).GetDefaultDataClone();

        // Equivalent compares members by value, and strict makes extra ones fail too. NotSame then
        // shows that a formula deep inside was copied rather than shared.
        Assert.Equivalent(original, copy, strict: true);
        Assert.NotSame(original.clicker.economy.buyPartCostFormula, copy.clicker.economy.buyPartCostFormula);
    }

    [Fact]
    public void A_speed_above_its_cap_is_the_cap()
    {
        // Multiplied member by member, these give 3, 6 and 2. A cap of 1.5 lowers the speed, the
        // last number, to 1.5; a cap of 0 means no cap, so the 2 stays.
        var modifier = new EntityConfig(2, 3, 1);
        var streak = new EntityConfig(1.5f, 2, 2);

        Assert.Equal(new EntityConfig(3, 6, 1.5f), modifier.AdjustModifierForMultiplier(streak, capSpeed: 1.5f));
        Assert.Equal(new EntityConfig(3, 6, 2), modifier.AdjustModifierForMultiplier(streak, capSpeed: 0));
    }

    /// <summary>
    /// The encoding decides whether a mark precedes the text and which bytes its letters become, so
    /// each test chooses its own.
    /// </summary>
    private void Start(string file, Encoding encoding)
    {
        File.WriteAllText(Path.Combine(_folder, "remote.json"), file, encoding);
        Start();
    }

    private void Start()
    {
        using var data = new DataFolder(_folder);
        // Installed before the log is captured, so the lines that tests count come from the step
        // below.
        _loop.Install(data);
        using IDisposable capture = Log.Capture(_lines);
        Task start = _loop.Lasting.Create("Mediation").Add<SDK_Installer>().Initialize();
        // The step must finish without waiting, because the folder and the log capture are closed
        // as soon as this method returns.
        Assert.True(start.IsCompletedSuccessfully);
        // Loading must leave this test's loop as the current one.
        Assert.Same(_loop, GameLoop.Current);
    }
}
