using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Hero;

/// <summary>A body made of parts that move as one. A part is swapped as soon as the new one is baked.</summary>
public sealed class HeroFigure : Component
{
    private readonly Dictionary<string, ModelKey> _awaited = [];
    private readonly HashSet<string> _shown = [];
    private IReadOnlyList<ModelKey> _parts = [];
    private ModelView? _view;

    /// <summary>Each in a slot of its own, see <see cref="SlotOf"/>. Assign another list to change parts.</summary>
    public IReadOnlyList<ModelKey> Parts
    {
        get => _parts;
        set
        {
            IReadOnlyList<ModelKey> before = _parts;
            _parts = value;
            if (_view is not null)
                Change(before);
        }
    }

    public Animator Animator { get; private set; } = null!;

    /// <summary>What stands behind the last dash of the name, so that a new head takes the old one's place.</summary>
    public static string SlotOf(ModelKey part) => part.Name[(part.Name.LastIndexOf('-') + 1)..];

    protected override void WhenCreated()
    {
        _view = Object.Get<ModelView>() ?? Object.Add<ModelView>();
        Animator = Object.Get<Animator>() ?? Object.Add<Animator>();
        _view.Pose = Animator.Pose;
        Change([]);
    }

    protected override void EveryFrame() => TakeArrived();

    private void Change(IReadOnlyList<ModelKey> before)
    {
        foreach (ModelKey part in _parts)
            if (!before.Contains(part))
                _awaited[SlotOf(part)] = part;
        bool lost = false;
        foreach (ModelKey part in before)
        {
            string slot = SlotOf(part);
            if (_parts.Any(other => SlotOf(other) == slot))
                continue;
            _awaited.Remove(slot);
            _view!.Set(slot, null);
            lost |= _shown.Remove(slot);
        }
        if (lost)
            FitPose();
        TakeArrived();
    }

    private void TakeArrived()
    {
        // Nobody sees a game that has no models at all.
        if (_awaited.Count == 0 || Loop.TryGet<ModelLibrary>() is not { } library)
            return;
        bool changed = false;
        foreach ((string slot, ModelKey part) in _awaited)
        {
            if (library.Ask(part, Urgency.Now) is not { } mesh)
                continue;
            _awaited.Remove(slot);
            _shown.Add(slot);
            _view!.Set(slot, mesh);
            changed = true;
        }
        if (changed)
            FitPose();
    }

    private void FitPose() => Animator.Pose.Fit(new Rig(_view!.ShownMeshes));
}
