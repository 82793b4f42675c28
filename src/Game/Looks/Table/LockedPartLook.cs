/*
 * Shows a locked part as a silhouette with a padlock, a line of text and sometimes an ad sign.
 * WhenCreated builds these children once and finds the LockedItem on the same object, which holds
 * the facts to be shown. EveryFrame compares those facts with the ones last shown and refreshes
 * text, sign and silhouette only when they differ. AddShape also serves the template that is
 * handed to the item as its model, so both look alike.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Merge.Grids;

namespace Game.Looks.Table;

/// <summary>The dark shape of a part that is still to come, with a padlock that tells when.</summary>
public sealed class LockedPartLook : Component
{
    private static readonly TextLook s_text = new(0.3f) { Thickness = 0.06f };
    private static readonly Colour s_adColour = Colour.FromRgb(Palette.Orange);
    private static readonly Vector3 s_leanBack = new(-48, 0, 0);

    private LockedItem _locked = null!;
    private WorldText _text = null!;
    private Silhouette _shape = null!;
    private SceneObject _adIcon = null!;
    /// <summary>
    /// Null until the first frame, so the first comparison always fails and the look is filled in
    /// even if the item still has its default values.
    /// </summary>
    private (Hero.PartType, int, bool)? _shown;

    public static Template Template { get; } =
        new(
            "Locked part",
            root =>
            {
                // Goes on before the look, whose WhenCreated requires it on the same object.
                root.Add<LockedItem>();
                root.Add<LockedPartLook>();
            }
        );

    protected override void WhenCreated()
    {
        _locked = Object.Require<LockedItem>();
        _shape = AddShape(Object);
        SceneObject sign = Object.AddChild("Sign");
        sign.Transform.LocalPosition = new Vector3(0, 0.3f, 0.72f);
        _text = sign.Add<WorldText>(text => text.Look = s_text);
        _adIcon = AddAdIcon(Object);
        // The part type is read when the template builds its root, not here, where the item may
        // not have been told its type yet.
        _locked.Model = new Template("Locked part's model", root => AddShape(root).Show(_locked.PartType));
    }

    protected override void EveryFrame()
    {
        // It is told what it stands for only after it has come out of its pool.
        if (_shown == (_locked.PartType, _locked.LevelToOpen, _locked.IsAdOffered))
            return;
        _shown = (_locked.PartType, _locked.LevelToOpen, _locked.IsAdOffered);
        // An offer alone isn't enough: at level 0 there is no wait to get round, and the text is
        // empty as well.
        _adIcon.ActiveSelf = _locked is { IsAdOffered: true, LevelToOpen: > 0 };
        // With LevelToOpen at 5, a unique part says "Win 5 Battles" and another one "Battle 5"; at
        // 0 or below nothing is written.
        _text.Text = _locked.LevelToOpen switch
        {
            <= 0 => "",
            var level when _locked.IsUnique => $"Win {level} Battles",
            var level => $"Battle {level}",
        };
        _shape.Show(_locked.PartType);
    }

    /// <summary>The dark shape with its padlock, in the middle of a cell.</summary>
    internal static Silhouette AddShape(SceneObject to)
    {
        // The padlock is a sibling of the silhouette and stays the same for all parts. Only the
        // silhouette is returned, and the caller has to call Show on it with the part type.
        Add(to, "Padlock", new Vector3(-0.6f, 0.9f, -0.15f), 0.55f)
            .Add<Furnishing>(padlock => padlock.Model = new("padlock"))
            .View.Look.CastsShadow = false;
        return Add(to, "Shape", new Vector3(0, 0.05f, 0.4f), 1.3f).Add<Silhouette>();
    }

    /// <summary>There is a way round the waiting.</summary>
    private static SceneObject AddAdIcon(SceneObject to)
    {
        SceneObject icon = to.AddChild("Ad");
        icon.Transform.LocalPosition = new Vector3(0.62f, 1, -0.2f);
        icon.Add<Sprite>(disc => (disc.Colour, disc.Size, disc.IsOverlay) = (s_adColour, new Vector2(0.62f), true));
        icon.Add<WorldText>(text => (text.Look, text.Text) = (s_text, "AD"));
        return icon;
    }

    /// <summary>
    /// What is made here shares one backward lean; size applies equally to all three axes.
    /// </summary>
    private static SceneObject Add(SceneObject to, string name, Vector3 place, float size)
    {
        SceneObject child = to.AddChild(name);
        child.Transform.SetLocal(place, Angles.ToRotation(s_leanBack), new Vector3(size));
        return child;
    }
}
