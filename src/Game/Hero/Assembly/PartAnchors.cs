using Engine.Scenes;
using Game.Hero.Skins;
using Game.Kinds;

namespace Game.Hero.Assembly;

/// <summary>Holds one thing at a time; the next one takes its place.</summary>
public abstract class PartHolder : Component
{
    private SceneObject? _part;

    public bool IsUse => _part is not null;

    protected void Hold(Template? part)
    {
        _part?.Destroy();
        _part = part?.Create(Object.Scene!, Object);
    }
}

/// <summary>For one small addition to a part, such as what sits on a tentacle's tip.</summary>
public sealed class SubUnitPartAnchor : PartHolder
{
    /// <summary>The limb that it belongs to.</summary>
    public CharacterSkinComponent.SkinType SkinType { get; set; }

    /// <param name="reborn">The hero only stands up again, and has kept what it had.</param>
    public void SetSubPart(Template subPart, bool reborn)
    {
        if (!reborn)
            Hold(subPart);
    }

    public void RemoveSubPart() => Hold(null);
}

/// <summary>For one part beside the hero's body.</summary>
public sealed class SeparateBodyModule : PartHolder
{
    public void SetBodyPart(Template unitPart) => Hold(unitPart);

    public void ResetBodyPart() => Hold(null);
}

/// <summary>Marks a place on a body where parts hang that are things of their own.</summary>
public sealed class BodyPartAnchor : Component;

/// <summary>A place for one part at a time: the next one hides the one before.</summary>
public sealed class OvveridePartAnchor : Component
{
    public PartType PartType { get; set; }
    public UnitPart? Part { get; private set; }

    public void SetUnitPart(UnitPart part)
    {
        if (Part is { IsDestroyed: false } old && old != part)
            old.Object.ActiveSelf = false;
        Part = part;
    }
}
