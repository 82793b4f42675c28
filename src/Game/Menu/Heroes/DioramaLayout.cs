/*
 * Builds the stage a hero stands on and makes it react to what happens to him. The template puts
 * LESAggregator, LevelItemView3D and DioramaLook on the same root; DioramaLook finds the item
 * there and hooks its callbacks into the item's aggregator. From then on events alone change the
 * padlock, the colours and the cheering, and only the end of a cheer is timed here.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Toolkit.LocalEvents;

namespace Game.Menu.Heroes;

/// <summary>The little stage under each hero: two steps of stone on ground in his colour, and sparks for the chosen one.</summary>
internal static class DioramaLayout
{
    private static readonly ParticleEffect s_sparks = new()
    {
        Duration = 3,
        IsLooping = true,
        Rate = 7,
        Radius = 1.7f,
        IsFlat = true,
        Angle = 12,
        Lifetime = (1.4f, 2.4f),
        Speed = (0.5f, 1.1f),
        Size = (0.05f, 0.13f),
        SizeOverLife = Curve.Presets["bump"],
        Shape = BrushShape.Star,
        Glow = 0.8f,
    };

    public static readonly Template Diorama = new(
        "Diorama",
        root =>
        {
            // Both steps are the same model: this one is wider, 1.75 against 1.1, and lies 0.3
            // lower, so it shows as a rim around the upper one. It alone is handed to DioramaLook
            // to be coloured.
            Furnishing ground = Furnishing.AddTo(
                root,
                new ModelKey("podium"),
                new Vector3(1.75f, 0.9f, 1.75f),
                new Vector3(0, -0.3f, 0)
            );
            Furnishing.AddTo(root, new ModelKey("podium"), new Vector3(1.1f, 1, 1.1f));
            SceneObject padlock = Furnishing.AddTo(root, new ModelKey("padlock"), 0.9f, new Vector3(0, -0.02f, 1.5f)).Object;
            SceneObject hero = root.AddChild("Hero");
            // PlaysOnActivation is off, so showing the stage does not start the sparks; they are
            // left to LevelItemView3D, which gets them in ParticlesArr.
            Particles sparks = root.AddChild("Sparks")
                .Add<Particles>(particles => (particles.Effect, particles.PlaysOnActivation) = (s_sparks, false));
            sparks.Transform.LocalPosition = new Vector3(0, -0.1f, 0);
            root.Add<LESAggregator>();
            root.Add<LevelItemView3D>(item => (item.HeroSpawnAnchor, item.ParticlesArr) = (hero.Transform, [sparks]));
            root.Add<DioramaLook>(look => (look.Ground, look.Padlock) = (ground, padlock));
        }
    );

    public static ModelKey[] Models => [new("podium"), new("padlock")];
}

/// <summary>Answers what its stage is told: who can't be had yet is grey behind a padlock, the chosen one cheers.</summary>
internal sealed class DioramaLook : Component
{
    private const float CheerSeconds = 0.95f;

    private static readonly ModelLook s_grey = new() { Flash = new Colour(0.40f, 0.39f, 0.50f, 0.72f) };

    private float _cheersFor;

    public Furnishing Ground { get; set; } = null!;
    public SceneObject Padlock { get; set; } = null!;

    private LevelItemView3D Item => Object.Require<LevelItemView3D>();

    protected override void WhenCreated()
    {
        LESAggregator moments = Item.LESAggregator;
        moments.AddCallback(DioramEvent.SetOpen, () => ShowOpen(true));
        moments.AddCallback(DioramEvent.SetClose, () => ShowOpen(false));
        moments.AddCallback(DioramEvent.OnFocus, () => Cheer(true));
        moments.AddCallback(DioramEvent.OnSelected, () => Cheer(true));
        moments.AddCallback(DioramEvent.OnUnfocus, () => Cheer(false));
    }

    protected override void EveryFrame()
    {
        // Counts down only while positive, so the cheer is ended once: with frames of 0.5 s, 0.95
        // becomes 0.45, then -0.05, and Cheer(false) sets it to 0.
        if (_cheersFor > 0 && (_cheersFor -= Clock.Delta) <= 0)
            Cheer(false);
    }

    private void ShowOpen(bool isOpen)
    {
        Padlock.ActiveSelf = !isOpen;
        // The item's colour is read at this moment, so a colour changed later shows only after the
        // next SetOpen or SetClose.
        Ground.View.Look.Flash = Item.Colour.WithOpacity(0.6f);
        Item.HeroBuilder?.SetMaterial(isOpen ? new ModelLook() : s_grey);
    }

    private void Cheer(bool isCheering)
    {
        _cheersFor = isCheering ? CheerSeconds : 0;
        Item.HeroBuilder?.Value.Animator?.SetBool("celebrate", isCheering);
    }
}
