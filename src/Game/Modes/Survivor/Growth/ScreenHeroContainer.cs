using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Kinds;
using Game.Looks;
using Game.Shell.Popups;
using Roguelike.MergingConsrtuction;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// Shows a hero over the darkened fight, with a camera of its own. Above it lie the flat windows: in a tall one the hero
/// stands over what they say, in a wide one beside it.
/// </summary>
public class ScreenHeroContainer : ShapeFollower
{
    private const float Far = -3000;

    /// <summary>The fight stands still: no need to wait before it darkens.</summary>
    private const float BlackoutFillDelay = 0.2f;
    private const float BlackoutFillDuration = 0.35f;
    private const float BlackoutUnfillDuration = 0.35f;
    private const float BlackoutFill = 0.85f;

    private Camera _camera = null!;
    private SimplePlayerPedestal _pedestal = null!;
    private Image _blackout = null!;

    /// <summary>Where the hero stands.</summary>
    public Transform Anchor { get; private set; } = null!;

    /// <summary>In a tall window, from its middle, and how much of the scene is seen there.</summary>
    public (Vector2 Place, float View) Tall { get; set; } = (new Vector2(0, 330), 42);

    /// <summary>Whose picture is darkened.</summary>
    public Camera? MainCamera { get; set; }

    public void SetActive(bool isActive)
    {
        _pedestal.Show(isActive);
        Anchor.LocalScale = Vector3.One;
    }

    /// <summary>He stands there at once, in his full size.</summary>
    public void Show(PlayerHero hero)
    {
        SetActive(true);
        _pedestal.Activate(hero);
    }

    public void ShowBlackout(Action done) => Fade(0, BlackoutFill, BlackoutFillDuration, done).After(BlackoutFillDelay);

    public void HideBlackout(Action done)
    {
        Anchor.ScaleTo(0, BlackoutUnfillDuration).With(Ease.InQuad).InRealTime();
        Fade(_blackout.Tint.A, 0, BlackoutUnfillDuration, done);
    }

    protected override void WhenCreated()
    {
        Transform.Position = new Vector3(0, Far, 0);
        Anchor = Object.AddChild("Anchor").Transform;
        SceneObject eye = Object.AddChild("Eye");
        (eye.Transform.LocalPosition, eye.Transform.LocalRotation) = (new(0, 1.9f, 13), Facing.Towards(new(0, -0.07f, -1)));
        _camera = eye.Add<Camera>(camera =>
        {
            (camera.Order, camera.Ground, camera.Atmosphere) = (9, Ground.ViewsBelow, Atmosphere.Stage);
            (camera.Far, camera.FocusDistance) = (100, 13);
        });
        _pedestal = Object.Add<SimplePlayerPedestal>(made => (made.PlayerContainer, made.Camera) = (Anchor.Object, _camera));
        SceneObject sheet = Object.AddCanvas("Blackout");
        sheet.Require<Canvas>().RenderCamera = MainCamera;
        _blackout = sheet.AddChild("Shade").Add<Rect>().Object.Add<Curtain>().Object.Add<Image>();
        Darken(0);
    }

    /// <summary>His picture lies over the flat windows, and would cover those that the player has opened on top.</summary>
    protected override void EveryFrame() =>
        _camera.Enabled = !UIEvents.IsWindowOpen(GameScreen.Pause) && !PopupsService.IsAnyInTheWay;

    protected override void Fit(Stage stage)
    {
        Vector2 aside = stage.IsWide ? new Vector2(-Standings.Aside - 80, -60) : Tall.Place;
        _camera.Shift = aside * 2 / stage.Reach;
        // A window taller than the stage shows more above and below it.
        _camera.FieldOfView = CameraConstantWidth.CalcVerticalFov(stage.IsWide ? 22 : Tall.View, stage.Size.Y / stage.Reach.Y);
    }

    private Tween Fade(float from, float to, float seconds, Action done) =>
        Tween.Value(from, to, seconds, Darken).With(Ease.Linear).For(this).InRealTime().WhenDone(done);

    private void Darken(float opacity) => _blackout.Tint = Colour.FromRgb(0x1A0F33, opacity);
}
