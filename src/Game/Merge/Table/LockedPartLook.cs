using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Grids;

namespace Game.Merge.Table;

/// <summary>The dark shape of a part that is still to come, with a padlock that tells when.</summary>
public sealed class LockedPartLook : Component
{
    private static readonly TextLook s_text = new(0.3f) { Thickness = 0.06f };
    private static readonly Vector3 s_leanBack = new(-48, 0, 0);

    public static Template Template { get; } =
        new(
            "Locked part",
            root =>
            {
                root.Add<LockedItem>();
                root.Add<LockedPartLook>();
            }
        );

    protected override void WhenCreated()
    {
        LockedItem locked = Object.Require<LockedItem>();
        Silhouette shape = AddSilhouette(Object);
        // It is told what it stands for only after it has come out of its pool.
        SceneObject box = AddSign(Object, "gift", new Vector3(0, 0.1f, 0.35f), 1.5f);
        locked.Changed += () =>
        {
            // With nothing left to wait for, it is a box that only wants opening.
            box.ActiveSelf = locked.LevelToOpen == 0;
            shape.Show(box.ActiveSelf ? null : locked.PartType);
        };
        locked.Model = new Template("Locked part's model", root => AddShape(root).Show(locked.PartType));
        locked.LockedItemPanel = Object.AddChild("Panel").Add<LockedItemPanel>(AddSigns);
    }

    /// <summary>The dark shape with its padlock, in the middle of a cell.</summary>
    internal static Silhouette AddShape(SceneObject to)
    {
        AddSign(to, "padlock", new Vector3(-0.6f, 0.9f, -0.15f), 0.55f);
        return AddSilhouette(to);
    }

    private static Silhouette AddSilhouette(SceneObject to) =>
        Add(to, "Shape", new Vector3(0, 0.05f, 0.4f), 1.3f).Add<Silhouette>();

    private static void AddSigns(LockedItemPanel panel)
    {
        SceneObject when = panel.Object.AddChild("When");
        when.Transform.LocalPosition = new Vector3(0, 0.3f, 0.72f);
        panel.LevelText = when.Add<WorldText>(text => text.Look = s_text);
        panel.LockImage = AddSign(panel.Object, "padlock", new Vector3(-0.6f, 0.9f, -0.15f), 0.55f);
        panel.AdIconGO = AddSign(panel.Object, "gift", new Vector3(0.62f, 0.95f, -0.1f), 0.75f);
        panel.AdIconGO.ActiveSelf = false;
    }

    private static SceneObject AddSign(SceneObject to, string model, Vector3 place, float size)
    {
        SceneObject sign = Add(to, model, place, size);
        sign.Add<Furnishing>(it => it.Model = new(model)).View.Look.CastsShadow = false;
        return sign;
    }

    private static SceneObject Add(SceneObject to, string name, Vector3 place, float size)
    {
        SceneObject child = to.AddChild(name);
        child.Transform.SetLocal(place, Angles.ToRotation(s_leanBack), new Vector3(size));
        return child;
    }
}
