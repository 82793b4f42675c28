using Engine.Drawing;
using Engine.Scenes;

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

    /// <summary>What arcs are drawn with.</summary>
    public Line? LineRenderer => Object.GetInChildren<Line>();
}
