using Engine.Drawing;

namespace Game.Shell.DebugTools;

public readonly record struct PresetData(string Name, ModelLook? Mat);

/// <summary>Looks for the menu's background, by name. Of two with one name the first that has a look counts.</summary>
public sealed class PresetMenuMods
{
    private readonly Dictionary<string, ModelLook> _hashMaterials = [];
    private readonly List<string> _hashNames = [];

    public PresetMenuMods(params ReadOnlySpan<PresetData> presets)
    {
        foreach (PresetData preset in presets)
        {
            if (_hashMaterials.ContainsKey(preset.Name))
                continue;
            if (preset.Mat is { } look)
                _hashMaterials.Add(preset.Name, look);
            _hashNames.Add(preset.Name);
        }
    }

    public IReadOnlyList<string> PresetsNames => _hashNames;

    public bool TryGetMaterial(string name, out ModelLook material) => _hashMaterials.TryGetValue(name, out material);
}
