using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Hero;

/// <summary>A body made of parts that move as one. Parts appear as soon as they are baked.</summary>
public sealed class HeroFigure : Component
{
    private readonly Dictionary<string, ModelKey> _awaited = [];
    private readonly List<ModelMesh> _worn = [];
    private ModelView _view = null!;

    /// <summary>The slot is the part of the name behind the last dash, so that a new head takes the old one's place.</summary>
    public IReadOnlyList<ModelKey> Parts { get; set; } = [];

    public Animator Animator { get; private set; } = null!;

    protected override void WhenCreated()
    {
        _view = Object.Get<ModelView>() ?? Object.Add<ModelView>();
        Animator = Object.Get<Animator>() ?? Object.Add<Animator>();
        _view.Pose = Animator.Pose;
        foreach (ModelKey part in Parts)
            _awaited[SlotOf(part)] = part;
        TakeArrived();
    }

    protected override void EveryFrame() => TakeArrived();

    private void TakeArrived()
    {
        if (_awaited.Count == 0)
            return;
        ModelLibrary library = Loop.Get<ModelLibrary>();
        foreach ((string slot, ModelKey part) in _awaited.ToArray())
        {
            if (library.Ask(part, Urgency.Now) is not { } mesh)
                continue;
            _awaited.Remove(slot);
            _worn.Add(mesh);
            _view.Set(slot, mesh);
        }
        Animator.Pose.Fit(new Rig(_worn));
    }

    private static string SlotOf(ModelKey part) => part.Name[(part.Name.LastIndexOf('-') + 1)..];
}
