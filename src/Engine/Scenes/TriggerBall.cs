using System.Numerics;
using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>
/// A ball around its object that notices others of its kind, in every physics step. Each looks at all others,
/// which is fine for a few dozen; crowds have an index of their own.
/// </summary>
public sealed class TriggerBall : Component
{
    private readonly List<TriggerBall> _touched = [];

    /// <summary>Grows with its object.</summary>
    public float Radius { get; set; } = 0.5f;

    public event Action<SceneObject>? Entered;

    /// <summary>Also comes when one of the two is switched off or destroyed.</summary>
    public event Action<SceneObject>? Left;

    private List<TriggerBall> All => Loop.GetOrCreate<Balls>().Active;

    protected internal override void WhenEnabled() => All.Add(this);

    protected internal override void EveryStep()
    {
        for (int i = _touched.Count - 1; i >= 0; i--)
            if (i < _touched.Count && !Touches(_touched[i]))
                Leave(_touched[i]);
        List<TriggerBall> all = All;
        // Whoever is told may switch this one off.
        for (int i = 0; i < all.Count && IsActiveAndEnabled; i++)
        {
            if (all[i] == this || _touched.Contains(all[i]) || !Touches(all[i]))
                continue;
            _touched.Add(all[i]);
            Faults.CallEach(Entered, all[i].Object);
        }
    }

    protected internal override void WhenDisabled()
    {
        All.Remove(this);
        while (_touched.Count > 0)
            Leave(_touched[^1]);
    }

    private bool Touches(TriggerBall other)
    {
        if (!other.IsActiveAndEnabled)
            return false;
        float reach = Radius * Transform.WorldScale.X + other.Radius * other.Transform.WorldScale.X;
        return Vector3.DistanceSquared(Transform.Position, other.Transform.Position) <= reach * reach;
    }

    private void Leave(TriggerBall other)
    {
        _touched.Remove(other);
        Faults.CallEach(Left, other.Object);
    }

    private sealed class Balls
    {
        public List<TriggerBall> Active { get; } = [];
    }
}
