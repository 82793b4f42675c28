using System.Text.Json;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Battle.Providers;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Battle.Templates;

/// <summary>
/// Makes view templates of the files below "entities/". It lives as long as one battle: the next one sees what was
/// edited since.
/// </summary>
public sealed class EntityTemplates
{
    public const string Folder = "entities/";

    private readonly ContentFolder _content;
    private readonly NodeFinder _nodes = new();
    private readonly Dictionary<string, EntityView> _prefabs = [];

    public EntityTemplates(ContentFolder content)
    {
        _content = content;
        _content.Refresh();
        JsonOptions = ContentJson.Options(
            new TransformJson(_nodes),
            new AggregatorJson(_nodes),
            new TextJson(_nodes),
            new ProgressBarJson(_nodes),
            new LineJson(_nodes),
            new ViewJson(_nodes, this),
            new EntityJson(),
            new EventJson(),
            new DamageAreaJson(),
            new FallJson()
        );
    }

    /// <summary>For other files that speak of these templates by name.</summary>
    public JsonSerializerOptions JsonOptions { get; }

    /// <summary>Every template there is, by the names that <see cref="Get"/> takes.</summary>
    public IEnumerable<string> Names => _content.Keys(Folder).Select(key => key[Folder.Length..]);

    /// <summary>Tells the folder what these files hold. Once for every folder.</summary>
    public static void Declare(ContentFolder content) => content.Declare<EntityData>(Folder, Check);

    public bool Has(string name) => _content.Has(Folder + name);

    /// <summary>The template of a file such as "enemies/biter".</summary>
    /// <exception cref="ContentException">The file is missing or wrong.</exception>
    public EntityView Get(string name) =>
        _prefabs.TryGetValue(name, out EntityView? known) ? known : Make(name, _content.Read<EntityData>(Folder + name));

    /// <summary>The same thing with another body.</summary>
    public EntityView Get(string name, string body)
    {
        string own = $"{name} {body}";
        if (_prefabs.TryGetValue(own, out EntityView? known))
            return known;
        EntityData data = _content.Read<EntityData>(Folder + name);
        ViewData view = data.View;
        return Make(
            own,
            new EntityData
            {
                Name = data.Name,
                View = new ViewData
                {
                    Body = [body],
                    Gait = view.Gait,
                    Feel = view.Feel,
                    Detail = view.Detail,
                    Size = view.Size,
                    Points = view.Points,
                },
                Components = data.Components,
                Children = data.Children,
            }
        );
    }

    private EntityView Make(string name, EntityData data)
    {
        var plan = new EntityPlan(data);
        var template = new Template(name, root => Build(root, name, plan));
        try
        {
            return template.Prototype.Require<EntityView>();
        }
        catch
        {
            _prefabs.Remove(name);
            throw;
        }
    }

    /// <summary>A list of components that belongs to no view.</summary>
    public EntityComponentsProvider ReadList(JsonElement list, string file, string place)
    {
        try
        {
            return ContentJson.ReadNested<EntityComponentsProvider>(list, place, JsonOptions);
        }
        catch (NestedJsonException e)
        {
            throw new ContentException(file, e.Place, ContentJson.ReasonOf(e), e);
        }
    }

    /// <summary>For the middle of a battle, which goes on without what is broken.</summary>
    public EntityView? Find(string name)
    {
        try
        {
            return Get(name);
        }
        catch (ContentException e)
        {
            Log.Error($"The entity '{name}' can't be used.", e);
            return null;
        }
    }

    /// <summary>A model that doesn't exist would walk about unseen.</summary>
    private static void Check(EntityData data)
    {
        foreach (ViewData view in data.Children.Select(child => child.View).Prepend(data.View))
        foreach (string model in view.Model is { } still ? [.. view.Body, still] : view.Body)
            if (!Sculptures.Has(model))
                throw new JsonException($"There is no sculpture '{model}'.");
    }

    private void Build(SceneObject root, string name, EntityPlan plan)
    {
        EntityData data = plan.Data;
        EntityView view = ViewBuilder.Build(root, data.View);
        view.Title = data.Name;
        // Known from here on, so that a thing may spawn others of its own kind.
        if (view.IsPrefab)
            _prefabs.TryAdd(name, view);
        var children = new EntityView[data.Children.Length];
        for (int i = 0; i < children.Length; i++)
            children[i] = ViewBuilder.BuildChild(root, data.Children[i]);

        view.ComponentsProvider = ReadComponents(root, name, plan, -1, data.Components);
        for (int i = 0; i < children.Length; i++)
            children[i].ComponentsProvider = ReadComponents(root, name, plan, i, data.Children[i].Components);
    }

    /// <summary>All copies share a list, unless it speaks of parts of the view: those are each copy's own.</summary>
    private EntityComponentsProvider ReadComponents(SceneObject root, string name, EntityPlan plan, int child, JsonElement list)
    {
        if (list.ValueKind == JsonValueKind.Undefined)
            return new EntityComponentsProvider();
        if (plan.Shared.TryGetValue(child, out EntityComponentsProvider? shared))
            return shared;
        string place = child < 0 ? "$.components" : $"$.children[{child}].components";
        try
        {
            EntityComponentsProvider read = null!;
            bool isItsOwn = _nodes.LookIn(
                root,
                () => read = ContentJson.ReadNested<EntityComponentsProvider>(list, place, JsonOptions)
            );
            if (!isItsOwn)
                plan.Shared.Add(child, read);
            return read;
        }
        catch (NestedJsonException e)
        {
            throw new ContentException(Folder + name + ".json", e.Place, ContentJson.ReasonOf(e), e);
        }
    }

    /// <summary>What the copies of one template have in common. The lists go by child, the view's own by -1.</summary>
    private sealed record EntityPlan(EntityData Data)
    {
        public Dictionary<int, EntityComponentsProvider> Shared { get; } = [];
    }
}
