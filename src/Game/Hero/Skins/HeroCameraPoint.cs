using Engine.Scenes;

namespace Game.Hero.Skins;

/// <summary>Goes wherever its parent goes, but doesn't turn with it, so that a camera can follow.</summary>
public sealed class HeroCameraPoint : Component
{
    private SceneObject? _parent;

    protected override void WhenStarted()
    {
        _parent = Object.Parent;
        Object.SetParent(null);
    }

    protected override void EveryFrameLate()
    {
        if (_parent is { IsDestroyed: false } parent)
            Transform.Position = parent.Transform.Position;
    }
}
