using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Features;

namespace Game.Tests.Toolkit;

public class FeaturesTests
{
    private readonly List<LogLine> _log = [];

    private sealed class Diary : List<string>;

    private abstract class Service<TFeature>(TFeature settings, Diary diary) : IInitializable
        where TFeature : IFeature
    {
        public void Initialize() => diary.Add($"{settings.GetType().Name} ready");
    }

    private sealed class Chests : AScriptableObjectFeature<Chests.Keeper>
    {
        public sealed class Keeper(Chests settings, Diary diary) : Service<Chests>(settings, diary);
    }

    private sealed class Casino : AScriptableObjectFeature<Casino.Table>
    {
        public sealed class Table(Casino settings, Diary diary, Chests.Keeper? keeper = null) : Service<Casino>(settings, diary)
        {
            public Chests.Keeper? Keeper => keeper;
        }
    }

    private static FeatureDependency On<T>(Relation relation) => new(typeof(T), relation);

    /// <summary>A casino that stands in some relation to chests that may be there and may be switched on.</summary>
    [Theory]
    [InlineData(Relation.Required, true, true, "Chests ready, Casino ready", "")]
    [InlineData(Relation.Required, true, false, "Chests ready", "Casino 0 1")]
    [InlineData(Relation.Required, false, false, "", "Casino 0 1")]
    [InlineData(Relation.Optional, true, true, "Chests ready, Casino ready", "")]
    [InlineData(Relation.Optional, false, false, "Casino ready", "")]
    [InlineData(Relation.Conflict, true, true, "", "Casino 1 0, Chests 1 0")]
    [InlineData(Relation.Conflict, false, false, "Casino ready", "")]
    public void Features_come_after_those_they_build_on(
        Relation relation,
        bool isThere,
        bool isEnabled,
        string ready,
        string refused
    )
    {
        using IDisposable capture = Log.Capture(_log);
        var casino = new Casino { IsEnabled = true, Dependencies = [On<Chests>(relation)] };
        Chests? chests = isThere ? new Chests { IsEnabled = isEnabled } : null;
        (FeaturesService features, Diary diary) = Install(casino, chests);
        Assert.Equal(ready, string.Join(", ", diary));
        Assert.Equal(ready.Contains("Casino", StringComparison.Ordinal), features.Has<Casino>());
        Assert.False(features.TryGetFeature<AScriptableObjectFeature>(out _));
        string[] expected =
        [
            .. refused
                .Split(", ", StringSplitOptions.RemoveEmptyEntries)
                .Select(line => line.Split(' '))
                .Select(l => $"Feature {l[0]} dependencies isn't resolved. Conflicts: {l[1]}, Missing required: {l[2]}"),
        ];
        Assert.Equal(expected, _log.Select(l => l.Text));
    }

    [Fact]
    public void A_circle_is_reported_and_installs_nothing_in_it()
    {
        using IDisposable capture = Log.Capture(_log);
        (_, Diary diary) = Install(
            new Casino { IsEnabled = true, Dependencies = [On<Chests>(Relation.Required)] },
            new Chests { IsEnabled = true, Dependencies = [On<Casino>(Relation.Required)] }
        );
        Assert.Empty(diary);
        Assert.StartsWith("Dependency graph has cyclic dependency on node", Assert.Single(_log).Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_order_can_be_printed()
    {
        _ = new GameLoop();
        using IDisposable capture = Log.Capture(_log);
        var graph = new FeaturesDependencyGraph();
        graph.AddDependency(typeof(Casino), On<Chests>(Relation.Required));
        graph.Print();
        string line = new('-', 100);
        Assert.Equal(
            $"Dependency graph:\n{line}\norder: 0\t dependencies: 0\t name: Chests\n\n"
                + $"{line}\norder: 1\t dependencies: 1\t name: Casino\n\t[Required]\t \"Chests\"\n\n",
            Assert.Single(_log).Text
        );
    }

    private static (FeaturesService, Diary) Install(params AScriptableObjectFeature?[] features)
    {
        var loop = new GameLoop();
        var diary = new Diary();
        FeaturesService service = null!;
        loop.Scenes.Register(
            "game",
            scene =>
            {
                var container = new Container(scene);
                container.BindInstance(diary, Contracts.Self);
                container.BindInstance(new FeaturesCollection(features));
                container.BindInstance(new InjectDiProvider(container));
                container.Bind<FeaturesService>();
                container.Build();
                service = container.Resolve<FeaturesService>();
            }
        );
        loop.Scenes.Load("game");
        loop.RunFrame(0.02f);
        return (service, diary);
    }
}
