using Engine.Scenes;

namespace Game.Hero.Spells;

/// <summary>The spells by the names that the parts' content files call them. A new spell is entered here.</summary>
public sealed class SpellTemplates
{
    private static readonly Dictionary<string, Action<SceneObject>> s_builders = new(StringComparer.Ordinal);

    private readonly Dictionary<string, Template> _templates = new(StringComparer.Ordinal);

    public static IEnumerable<string> Names => s_builders.Keys;

    public AAdditionalSpell? Find(string name)
    {
        if (!_templates.TryGetValue(name, out Template? template))
        {
            if (!s_builders.TryGetValue(name, out Action<SceneObject>? build))
                return null;
            _templates[name] = template = new Template(name, build);
        }
        return template.Prototype.Require<AAdditionalSpell>();
    }
}
