using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Looks.Things;

namespace Game.Battle.Views;

public enum BulletType
{
    None = 0,

    /// <summary>An arc that ties its target to the shooter.</summary>
    Electro = 1,
}

/// <summary>The view of whatever is shot.</summary>
public sealed class BulletView : EntityView
{
    public BulletType BulletType => LineRenderer is null ? BulletType.None : BulletType.Electro;

    /// <summary>It comes from the player's rival, who may well wear the same parts.</summary>
    public bool IsRivals
    {
        set
        {
            if (ModelTransform?.Object.Get<ShotTone>() is { } tone)
                tone.IsDanger = value;
        }
    }

    /// <summary>Where it seems to come from, when that isn't where it begins.</summary>
    public void Leave(Vector3 muzzle)
    {
        if (ModelTransform is { } model && LineRenderer is null)
            (model.Object.Get<ShotStart>() ?? model.Object.Add<ShotStart>()).Leave(muzzle);
    }

    /// <summary>What arcs are drawn with.</summary>
    public Line? LineRenderer => Object.GetInChildren<Line>();
}
