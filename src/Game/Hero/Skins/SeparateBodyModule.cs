/*
 * Keeps at most one part, created from a template with this object; setting another destroys the
 * one before.
 */
using Engine.Scenes;

namespace Game.Hero.Skins;

/// <summary>Holds one part beside the hero's body.</summary>
public sealed class SeparateBodyModule : Component
{
    private SceneObject? _currentUnitPart;

    public bool IsUse => _currentUnitPart is not null;

    public void SetBodyPart(Template unitPart)
    {
        ResetBodyPart();
        _currentUnitPart = unitPart.Create(Object.Scene!, Object);
    }

    public void ResetBodyPart()
    {
        _currentUnitPart?.Destroy();
        // Otherwise IsUse would stay true, and the next reset would destroy the same part again.
        _currentUnitPart = null;
    }
}
