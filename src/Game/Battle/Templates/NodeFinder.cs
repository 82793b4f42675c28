using System.Text.Json;
using Engine.Scenes;

namespace Game.Battle.Templates;

/// <summary>Finds the parts of a view that its components name, while they are read.</summary>
internal sealed class NodeFinder
{
    private SceneObject? _root;
    private bool _foundAny;

    /// <summary>Runs <paramref name="read"/> with a view at hand, and says whether its parts were asked for.</summary>
    public bool LookIn(SceneObject root, Action read)
    {
        // One list may lead to another template, whose lists are read in between.
        (SceneObject? outer, bool outerFoundAny) = (_root, _foundAny);
        (_root, _foundAny) = (root, false);
        try
        {
            read();
            return _foundAny;
        }
        finally
        {
            (_root, _foundAny) = (outer, outerFoundAny);
        }
    }

    public SceneObject? Find(string name)
    {
        _foundAny = true;
        return _root?.Find(name);
    }

    public SceneObject Require(string name) => Find(name) ?? throw new JsonException($"The view has no part '{name}'.");
}
