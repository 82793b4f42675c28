using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Tests.Battle;

public sealed class TemplateTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("templates").FullName;
    private readonly GameLoop _loop = new();

    public TemplateTests() => Directory.CreateDirectory(Path.Combine(_folder, "entities"));

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void An_entity_gets_its_components_in_their_order()
    {
        Write(
            "biter",
            """
            {
              "components": [
                { "TRSOverride": { "mask": "Scale", "scale": [2, 2, 2] } },
                { "StatsBase": { "hp": 40, "damage": 6 } },
                { "StatsBaseOverride": { "setToStats": { "statsMask": "hp", "stats": { "hp": 70 } } } },
                { "AddCompsOnDeath": { "addComponents": [ { "CallWEvent": { "id": "biter died" } } ] } },
                { "CallWEvent": { "id": "biter came" } }
              ]
            }
            """
        );
        TestBattle battle = Open();
        int entity = Spawn(battle, "biter");
        Assert.Equal(new Vector3(2), battle.Pool<TRS>().Get(entity).scale);
        Assert.Equal((70, 6), (battle.Pool<StatsBase>().Get(entity).hp, battle.Pool<StatsBase>().Get(entity).damage));
        Assert.True(battle.Pool<AddCompsOnDeath>().Get(entity).addComponents!.IsInited);
        Assert.Equal(1, battle.Events.Queue<CallWEvent>().Count);
        foreach (ref CallWEvent call in battle.Events.Take<CallWEvent>())
            Assert.Equal(battle.World.Pack(entity), call.CreatorEntity);
    }

    [Fact]
    public void An_edited_file_counts_from_the_next_battle_on()
    {
        string file = Write("biter", """{ "components": [ { "StatsBase": { "hp": 40 } } ] }""");
        TestBattle first = Open();
        Assert.Equal(40, first.Pool<StatsBase>().Get(Spawn(first, "biter")).hp);

        Write("biter", """{ "components": [ { "StatsBase": { "hp": 55 } } ] }""");
        File.SetLastWriteTimeUtc(file, File.GetLastWriteTimeUtc(file).AddSeconds(5));
        Assert.Equal(40, first.Pool<StatsBase>().Get(Spawn(first, "biter")).hp);
        TestBattle second = Open();
        Assert.Equal(55, second.Pool<StatsBase>().Get(Spawn(second, "biter")).hp);
    }

    [Theory]
    [InlineData("""[ { "StatsBase": { "hp": "much" } } ]""", "$.components[0].StatsBase.hp", "number")]
    [InlineData("""[ { "StatsBase": { "speed": 3 } } ]""", "$.components[0].StatsBase.speed", "speed")]
    [InlineData("""[ { "StatsBase": {} }, { "Wings": {} } ]""", "$.components[1].Wings", "no such component")]
    [InlineData("""[ { "StatsBase": {}, "Static": {} } ]""", "$.components[0]", "One component")]
    [InlineData(
        """[ { "ConvertChildsRequest": { "entities": ["nobody"] } } ]""",
        "$.components[0].ConvertChildsRequest.entities[0]",
        "nobody"
    )]
    [InlineData(
        """[ { "AddCompsOnTimerEnd": { "addComponents": [ { "AddCompsOnDeath": { "addComponents": [ { "Lifetime": {} } ] } } ] } } ]""",
        "$.components[0].AddCompsOnTimerEnd.addComponents[0].AddCompsOnDeath.addComponents[0].Lifetime",
        "no such component"
    )]
    public void A_mistake_is_refused_with_its_file_and_place(string components, string place, string reason)
    {
        Write("broken", $$"""{ "components": {{components}} }""");
        ContentException error = Assert.Throws<ContentException>(() => Open().Get<EntityTemplates>().Get("broken"));
        Assert.Equal(("entities/broken.json", place), (error.File, error.Place));
        Assert.Contains(reason, error.Reason, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("""{ "view": { "body": ["nobody"] } }""")]
    [InlineData("""{ "view": { "body": ["bat"] }, "children": [ { "name": "hat", "view": { "model": "nobody" } } ] }""")]
    public void A_body_that_nobody_sculpted_is_refused(string entity)
    {
        Write("ghost", entity);
        ContentException error = Assert.Throws<ContentException>(() => Open().Get<EntityTemplates>().Get("ghost"));
        Assert.Contains("no sculpture 'nobody'", error.Reason, StringComparison.Ordinal);
    }

    [Fact]
    public void Every_component_that_is_built_can_be_written_in_a_file()
    {
        IEnumerable<string> built = ProviderCatalogue.All.Select(entry => entry.Key);
        Write("everything", $$"""{ "components": [ {{string.Join(", ", built.Select(key => $$"""{ "{{key}}": {} }"""))}} ] }""");
        Assert.Equal(built.Count(), Open().Get<EntityTemplates>().Get("everything").ComponentsProvider.Count);
    }

    [Fact]
    public void Views_inside_a_view_become_entities_that_go_with_it()
    {
        Write(
            "cart",
            """
            {
              "components": [ { "ConvertChildsRequest": { "entities": ["./wheel"] } } ],
              "children": [ { "name": "wheel", "at": [1, 0, 0], "components": [ { "RotateAnim": { "turnPerSecond": 1 } } ] } ]
            }
            """
        );
        TestBattle battle = Open();
        foreach (float x in (float[])[10, 20])
            Spawn(battle, "cart", new Vector3(x, 0, 0));
        battle.Step();
        var wheels = new List<float>();
        foreach (int wheel in battle.World.Filter<Game.Battle.Animations.RotateAnim>().Build())
            wheels.Add(battle.Pool<TRS>().Get(wheel).pos.X);
        Assert.Equal([11, 21], wheels);

        foreach (int cart in battle.World.Filter<TRS>().Without<Owner>().Build())
            battle.Get<DestroyAspect>().SoftKill(cart);
        battle.Step(2);
        Assert.Equal(0, battle.World.AliveCount);
    }

    [Fact]
    public void The_game_can_read_all_its_entities()
    {
        var templates = new TestBattle().Get<EntityTemplates>();
        Assert.NotEmpty(templates.Names);
        Assert.All(templates.Names, name => templates.Get(name));
    }

    [Fact]
    public void Ten_thousand_come_and_go_without_a_trace()
    {
        Write("mite", """{ "view": { "points": { "tail": [0, 0, 1] } }, "components": [ { "RegisterNavAgentRequest": {} } ] }""");
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        TestBattle battle = Open();
        EntityView template = battle.Get<EntityTemplates>().Get("mite");
        ObjectPool pool = battle.Get<ObjectPools>().Of(template.Object.Template!);
        for (int wave = 0; wave < 50; wave++)
        {
            for (int i = 0; i < 200; i++)
                battle.Pool<Lifetime>().Add(Spawn(battle, "mite")).value = TestBattle.Delta * (i % 3);
            Assert.Equal(200, pool.ActiveCount);
            battle.Step();
            Assert.NotEmpty(battle.Get<AgentsAPI>().Simulation.Agents);
            battle.Step(5);
            Assert.Empty(battle.Get<AgentsAPI>().Simulation.Agents);
            Assert.Equal(0, pool.ActiveCount);
            Assert.Equal(0, battle.World.AliveCount);
        }
        Assert.Equal(200, pool.IdleCount);
        Assert.Empty(log);
    }

    private string Write(string name, string text)
    {
        string file = Path.Combine(_folder, "entities", name + ".json");
        File.WriteAllText(file, text);
        return file;
    }

    private TestBattle Open()
    {
        if (_loop.TryGet<ContentFolder>() is null)
        {
            // The test's own entities, among all else that a battle reads.
            Directory.CreateDirectory(Path.Combine(_folder, "battle"));
            foreach (string file in Directory.GetFiles(Path.Combine(ContentFolder.BesideProgram, "battle")))
                File.Copy(file, Path.Combine(_folder, "battle", Path.GetFileName(file)));
            BattleServices.Declare(_loop.Install(new ContentFolder(_folder)));
        }
        return new TestBattle(loop: _loop);
    }

    private static int Spawn(TestBattle battle, string name, Vector3 at = default)
    {
        int entity = battle.World.Create();
        battle.Get<WorldObjectAspect>().CreateView(entity, battle.Get<EntityTemplates>().Get(name), at, Quaternion.Identity);
        return entity;
    }
}
