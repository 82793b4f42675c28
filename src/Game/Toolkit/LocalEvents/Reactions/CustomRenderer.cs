using Engine.Drawing;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>A model that effects work on, and which of them has the say over each property.</summary>
public sealed class CustomRenderer(ModelView renderer)
{
    private readonly ModelLook _rest = renderer.Look;
    private readonly Dictionary<int, int> _owners = [];

    public ModelView Renderer { get; } = renderer;

    public void SetFloat(int propertyId, float value) => ModelProperties.Write(ref Renderer.Look, _rest, propertyId, value);

    public void SetOwner(int propertyId, int runId) => _owners[propertyId] = runId;

    public bool IsOwner(int propertyId, int runId) => _owners.GetValueOrDefault(propertyId, -1) == runId;

    /// <summary>Nobody has a say any more, and nothing is left of what they did.</summary>
    public void Reset()
    {
        foreach (int propertyId in _owners.Keys)
            SetFloat(propertyId, 0);
        _owners.Clear();
    }
}
