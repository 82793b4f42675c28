using Engine.Composition;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.DebugTools;
using Game.Modes.Floors;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Customize;
using Game.Modes.Floors.Levels;
using Game.Modes.Floors.Run;
using Game.Shell;
using Game.Shell.Saves;
using Game.Toolkit.Features;

namespace Game.Tests.Modes;

/// <summary>What a run takes along where a game has it.</summary>
public class FloorExtrasTests
{
    private sealed class Boosters : UIBoosterService
    {
        public Action? Close { get; private set; }

        public override void GiveBoosters(Action onCloseBoosterWindow) => Close = onCloseBoosterWindow;
    }

    [Fact]
    public void A_run_waits_for_the_offer_and_its_victory_fills_the_chest()
    {
        using var game = new FloorsGame();
        Container services = game.Loop.Get<Container>();
        var boosters = new Boosters();
        Type asked = typeof(UIBoosterService);
        services.BindInstance(asked, boosters, Contracts.Self);
        var buttons = new DebugHotButtons();
        services.BindInstance(buttons, Contracts.Self);
        var chests = new CasinoChestRewardService { IsEnabled = true, winStepToOpen = [3] };
        services.Resolve<FeaturesService>().SetSettings(new FeaturesCollection([chests]));
        chests.Install(new InjectDiProvider(services));
        game.Player.WinStreak.level = 3;

        game.Enter();
        Assert.False(game.Play(until: () => game.Run.GameplayState == GameplayState.Running, atMost: 4));
        boosters.Close!();
        Assert.True(game.Play(until: () => game.Run.GameplayState == GameplayState.Running, atMost: 4));

        buttons.OnWinCall!();
        game.Game.Run(0.2f);
        Assert.Equal(1, game.Player.ActWinLoseAmount.WinAmount);
        Assert.Equal(1, services.Resolve<SavesServiceV2>().GetDataOrDefault<CasinoChestData>().StepAmount);
        Assert.Equal(new CasinoChestRewardData(1, 1, 3, NoReward.Instance), chests.NextChestProgressionStep());
    }

    [Fact]
    public void A_pet_comes_to_the_hero_and_belongs_to_it()
    {
        using var game = new FloorsGame();
        game.Enter();
        Container services = game.Loop.Get<Container>();
        var pets = new PetsService(
            new PetsFeatureDataAsset { battle = new(new(3, 0, 0)) },
            services.Resolve<CustomizeService>(),
            services.Resolve<DataProvider<EcsStartupService>>()
        );
        pets.SpawnPetInBattle(
            new PetItemData
            {
                type = PetType.Ninja,
                saveKey = "pet",
                prefab = game.Services.Resolve<EntityTemplates>().Get("things/crystal"),
            }
        );
        game.Game.Run(0.2f);

        game.World.TryUnpack(game.Hero.Entity, out int hero);
        Entity pet = Assert.Single(game.World.Pool<SpawnEntitiesResult>().Get(hero).entities!);
        Assert.True(game.World.TryUnpack(pet, out int spawned));
        Assert.Equal(game.Hero.Entity, game.World.Pool<Owner>().Get(spawned).value);
    }

    [Theory]
    [InlineData("\"amount\": 4", "\"amount\": 9", 12)]
    [InlineData("\"amount\": 4", "\"amount\": 0", 7)]
    [InlineData("", null, 7)]
    public void The_sequence_may_put_others_on_a_floor(string was, string? becomes, int enemies)
    {
        string folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        string levels = Path.Combine(folder, "floors", "levels");
        Directory.CreateDirectory(levels);
        string floor = File.ReadAllText(Path.Combine(ContentFolder.BesideProgram, "floors", "levels", "01-first-steps.json"));
        File.WriteAllText(Path.Combine(levels, "ground.json"), floor);
        if (becomes is not null)
            File.WriteAllText(Path.Combine(levels, "others.json"), floor.Replace(was, becomes, StringComparison.Ordinal));
        var content = new ContentFolder(folder);
        FloorsContent.Declare(content);

        var level = new LevelsSequenceAsset.LevelData { PrefabRef = "ground", OverrideSettings = "others" };
        Assert.Equal(enemies, FloorsContent.ReadFloor(content, level).Settings.rooms[1].TotalEnemies);
        Directory.Delete(folder, recursive: true);
    }
}
