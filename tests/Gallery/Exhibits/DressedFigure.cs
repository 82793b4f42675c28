using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;

namespace Gallery.Exhibits;

/// <summary>A hero's body in chosen parts, on a spot of its own.</summary>
internal sealed class DressedFigure
{
    private readonly Room _room;
    private readonly ModelView _view;
    private readonly Animator _animator;
    private readonly Jogger _jogger;
    private string[] _limbs = [];

    public DressedFigure(Room room)
    {
        _room = room;
        SceneObject figure = room.Scene.Create("Figure");
        _view = figure.Add<ModelView>();
        _animator = figure.Add<Animator>();
        _jogger = figure.Add<Jogger>();
    }

    public void Dress(HeroContent hero, IEnumerable<BodyItemData> parts)
    {
        var limbs = hero.Limbs.ToDictionary(limb => limb[(limb.LastIndexOf('-') + 1)..], limb => new ModelKey(limb));
        Gait gait = Gait.Walk;
        foreach (BodyItemData part in parts)
        {
            PartsContent.Of(_room.Loop).TryGetItem(part.type, part.level, out ItemData item);
            UnitPart worn = item.bodyPart![0].bodyPart!.Value!;
            limbs[worn.Limb] = worn.Model;
            if (worn.Gait != Gait.Walk)
                gait = worn.Gait;
        }
        foreach (string old in _limbs)
            _view.Set(old, null);
        _limbs = [.. limbs.Keys];
        ModelMesh[] meshes = Models.Get(limbs.Values);
        for (int i = 0; i < meshes.Length; i++)
            _view.Set(_limbs[i], meshes[i]);
        _view.Pose = _animator.Pose = new Pose(new Rig(meshes));
        _animator.Kind = gait.ToBody();
    }

    public void Play(string act)
    {
        _jogger.IsRunning = act == "run";
        _animator.SetBool("death", act == "death");
        if (act == "attack")
            _animator.SetTrigger("attack");
        _jogger.Repeats = act == "attack";
    }

    /// <summary>A picture of it in the middle of an act, instead of the figure itself.</summary>
    public ModelSurface Freeze(string act, float time)
    {
        const float Step = 1 / 60f;
        Play(act);
        _animator.IsManual = true;
        for (float passed = 0; passed < time; passed += Step)
        {
            if (act == "run")
                _animator.Transform.Position += _animator.Transform.Forward * (Jogger.Pace * Step);
            _animator.Advance(Step);
        }
        _view.Object.ActiveSelf = false;
        return new ModelSurface(512, 512, [.. _view.ShownMeshes], _view.Pose, 24, 14);
    }

    /// <summary>Runs in a small circle, because a gait follows real movement.</summary>
    private sealed class Jogger : Component
    {
        private const float Radius = 0.45f;
        public const float Pace = 2.2f;
        private float _angle;
        private float _wait;

        public bool IsRunning { get; set; }
        public bool Repeats { get; set; }

        protected override void EveryFrame()
        {
            if (Repeats && (_wait += Clock.Delta) > 0.9f)
            {
                _wait = 0;
                Object.Require<Animator>().SetTrigger("attack");
            }
            if (!IsRunning)
                return;
            _angle += Pace / Radius * Clock.Delta * 0.5f;
            Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _angle);
            Transform.Position += Transform.Forward * Pace * Clock.Delta;
        }
    }
}
