/*
 * Builds the objects and scene components of one view from its ViewData. EntityTemplates calls
 * Build for the root and BuildChild for each child, which goes through Build again, and only then
 * reads the component lists, since these name the parts made here. The order inside Build matters
 * too: the aggregator comes first, because body, passage and feel all attach to it.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Effects;
using Game.Battle.Views;
using Game.Hero;
using Game.Looks;
using Game.Looks.Things;
using Toolkit.LocalEvents;

namespace Game.Battle.Templates;

/// <summary>Puts the scene side of an entity together.</summary>
internal static class ViewBuilder
{
    public static EntityView Build(SceneObject root, ViewData data)
    {
        EntityView view = data.Shot is null ? root.Add<EntityView>() : root.Add<BulletView>();
        view.LESAggregator = root.Add<LESAggregator>();
        // Points hang on the root and not on the model, so Size doesn't move them: at Size 2 a
        // muzzle at height 1 stays at height 1.
        foreach ((string name, Vector3 at) in data.Points)
            root.AddChild(name).Transform.LocalPosition = at;
        // A view without model, shot or body ends here: ModelTransform stays unset, and IsPassage,
        // Lamp and Feel are not looked at.
        if (data.Model is null && data.Shot is null && data.Body.Length == 0)
            return view;

        SceneObject model = root.AddChild("model");
        model.Transform.LocalScale = new Vector3(data.Size);
        view.ModelTransform = model.Transform;
        // Not a choice of one: a view with a model, a shot and a body gets all three under the
        // same scaled object.
        if (data.Model is { } still)
            model.Add<Furnishing>(furnishing =>
                (furnishing.Model, furnishing.IsGround) = (new ModelKey(still, 0, data.Detail), data.IsGround)
            );
        if (data.Shot is { } shot)
            ShotFigure.AddTo(model, shot);
        if (data.Body.Length > 0)
            AddBody(view, model, data);
        if (data.IsPassage)
            PassageCues.AddTo(view.LESAggregator, model);
        if (data.Lamp is { } light)
            AddLamp(root, light);
        // Needs a Feel with a Glow; a Feel without one still gets its CreatureFeel below.
        if (data.Feel is { Glow: { } glow } bright)
            AddGlow(root, glow, bright.GlowSize);
        if (data.Feel is { } look)
            view.LESAggregator.AddComponent(root.Add<CreatureFeel>(feel => (feel.Look, feel.Body) = (look, model)));
        return view;
    }

    public static EntityView BuildChild(SceneObject root, ChildData data)
    {
        SceneObject child = root.AddChild(data.Name);
        child.Transform.LocalPosition = data.At;
        child.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(data.Turn));
        return Build(child, data.View);
    }

    private static void AddLamp(SceneObject root, Colour colour)
    {
        SceneObject flame = root.AddChild("lamp");
        flame.Transform.LocalPosition = new Vector3(0, 3, 0);
        flame.Add<Lamp>(lamp => (lamp.Colour, lamp.Radius, lamp.Strength) = (colour, 15, 1));
    }

    private static void AddGlow(SceneObject root, Colour colour, float size)
    {
        SceneObject feet = root.AddChild("glow");
        // A little above the floor, and on the root, so that its size is GlowSize alone, whatever
        // the model's scale.
        feet.Transform.LocalPosition = new Vector3(0, 0.12f, 0);
        feet.Add<Sprite>(sprite =>
            (sprite.Shape, sprite.Facing, sprite.Size, sprite.Colour, sprite.Glow) = (
                BrushShape.Glow,
                SpriteFacing.Floor,
                new Vector2(size),
                colour,
                0.4f
            )
        );
    }

    private static void AddBody(EntityView view, SceneObject model, ViewData data)
    {
        view.Animator = model.Add<Animator>();
        view.Animator.Kind = CreatureClips.KindOf(data.Gait);
        view.ACBinder = CreatureClips.Binder;
        // Build has set the aggregator by now; AddBody can't be called before that.
        BodyCues.AddTo(view.LESAggregator!, model);
        model.Add<HeroFigure>(figure => figure.Parts = [.. data.Body.Select(part => new ModelKey(part, 0, data.Detail))]);
    }
}
