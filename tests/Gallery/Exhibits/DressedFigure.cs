/*
 * Keeps one hero figure at a time and lets it stand, run, attack or die. Dress must come first,
 * because Play and Freeze work on the figure it builds; it replaces the old figure and takes up
 * the last act again. Play sets the animator and the Jogger, which moves the figure from then on.
 * Freeze instead advances the animator by hand and hands back a still surface.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;

namespace Gallery.Exhibits;

/// <summary>A hero in chosen parts, dressed the way the game does it. Its room must have the models.</summary>
internal sealed class DressedFigure(Room room)
{
    private SceneObject? _figure;
    private string _act = "idle";

    private Animator Animator => _figure!.Require<Animator>();

    public void Dress(HeroContent hero, IEnumerable<BodyItemData> parts)
    {
        _figure?.Destroy();
        _figure = room.Scene.Create("Figure");
        _figure.Add<HeroFigure>();
        UniversalHeroSkinCtrl skin = _figure.Add<UniversalHeroSkinCtrl>(it =>
            it.Body = [.. hero.Limbs.Select(limb => new ModelKey(limb))]
        );
        _figure.Add<Jogger>();
        // Walk holds unless a part brings its own gait; if several do, the last one in the list
        // wins.
        Gait gait = Gait.Walk;
        foreach (BodyItemData part in parts)
        {
            PartsContent.Of(room.Loop).TryGetItem(part.type, part.level, out ItemData item);
            UnitPart worn = item.bodyPart![0].bodyPart!.Value!;
            // Baked before it is worn, so that a picture taken at once shows it.
            Models.Get([worn.Model, .. skin.Body]);
            skin.EquipSkin(worn);
            if (worn.OverrideAnimation)
                gait = (Gait)worn.OverrideRunAnimationValue;
        }
        Animator.Take(gait);
        Play(_act);
    }

    public void Play(string act)
    {
        _act = act;
        Jogger jogger = _figure!.Require<Jogger>();
        (jogger.IsRunning, jogger.Repeats) = (act == "run", act == "attack");
        // Set on each call, so that any other act also ends a death.
        Animator.SetBool("death", act == "death");
        if (act == "attack")
            Animator.SetTrigger("attack");
    }

    /// <summary>A picture of it in the middle of an act, instead of the figure itself.</summary>
    public ModelSurface Freeze(string act, float time)
    {
        const float Step = 1 / 60f;
        Play(act);
        Animator.IsManual = true;
        for (float passed = 0; passed < time; passed += Step)
        {
            // The Jogger gets no frames inside this loop, so the figure is moved here, straight
            // ahead: half a second of running covers about 1.1 units.
            if (act == "run")
                Animator.Transform.Position += Animator.Transform.Forward * (Jogger.Pace * Step);
            Animator.Advance(Step);
        }
        ModelView view = _figure!.Require<ModelView>();
        // Hides the live figure for good; the next Dress builds a fresh one, which is neither
        // hidden nor manual.
        _figure!.ActiveSelf = false;
        return new ModelSurface(512, 512, [.. view.ShownMeshes], view.Pose, 24, 14);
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
            // Turns 2.2 / 0.45 * 0.5, or about 2.44 radians a second. At a pace of 2.2 that gives
            // a circle of radius 0.9, twice the constant, and a round of about 2.6 seconds.
            _angle += Pace / Radius * Clock.Delta * 0.5f;
            Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _angle);
            Transform.Position += Transform.Forward * Pace * Clock.Delta;
        }
    }
}
