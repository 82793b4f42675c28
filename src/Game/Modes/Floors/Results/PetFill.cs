using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Modes.Floors.Results;

/// <summary>Shows a pet as a dark shape that is filled from its feet up, as far as the player has come to it.</summary>
public sealed class PetFill : Component
{
    private readonly List<ModelView> _renderers = [];
    private readonly Dictionary<ModelView, ModelLook> _own = [];

    /// <summary>The share that is filled, 0 to 1.</summary>
    public float Filled { get; set; }

    /// <summary>In place of the pet's own look while it isn't whole: one for each of its models, the last for all further ones.</summary>
    public ModelLook[] Mats { get; set; } = [];

    /// <summary>The pet is whole, and looks as it always will.</summary>
    public void RestorePetCachedMats()
    {
        foreach ((ModelView renderer, ModelLook look) in _own)
            renderer.Look = look;
        _own.Clear();
        Enabled = false;
    }

    /// <summary>Models come when they are baked, so each frame looks for new ones.</summary>
    protected override void EveryFrameLate()
    {
        _renderers.Clear();
        Object.Collect(_renderers);
        (float low, float high) = (float.MaxValue, float.MinValue);
        foreach (ModelView renderer in _renderers)
        foreach (ModelMesh mesh in renderer.ShownMeshes)
            (low, high) = (MathF.Min(low, mesh.Bounds.Low.Y), MathF.Max(high, mesh.Bounds.High.Y));
        for (int i = 0; i < _renderers.Count; i++)
        {
            _own.TryAdd(_renderers[i], _renderers[i].Look);
            ModelLook look = Mats.Length > 0 ? Mats[Math.Min(i, Mats.Length - 1)] : _own[_renderers[i]];
            _renderers[i].Look = look with { FilledTo = float.Lerp(low, high, Filled) };
        }
    }
}
