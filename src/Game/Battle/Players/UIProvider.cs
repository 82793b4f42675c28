using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Events;
using Game.Looks;

namespace Game.Battle.Players;

/// <summary>Shows the stick under the player's thumb, and takes it away while something else fills the screen.</summary>
public sealed class UIProvider : Component
{
    private const float KnobShare = 0.4f;
    private const float BaseShare = 1.15f;

    private static readonly PanelLook s_base = Style.Pill with { Border = 6, Shadow = 0 };
    private static readonly PanelLook s_knob = Style.Action with { Lip = 8 };

    private Rect _stick = null!;
    private Rect _knob = null!;

    public Joystick Joystick { get; set; } = null!;

    public void ShowJoystick() => Joystick.IsActive = true;

    public void HideJoystick() => Joystick.IsActive = false;

    public void OnHide(bool hide) => Joystick.IsActive = !hide;

    protected override void WhenCreated()
    {
        _stick = AddDisc(Object, "Joystick", s_base, 0.35f);
        _knob = AddDisc(_stick.Object, "Knob", s_knob, 0.9f);
        _stick.Object.ActiveSelf = false;
    }

    protected override void WhenEnabled()
    {
        UIEventServices.OnShowJoystick += ShowJoystick;
        UIEventServices.OnHideJoystick += HideJoystick;
        UIEventServices.OnLevelLose += HideJoystick;
        UIEventServices.OnPlayerUpgrade += OnHide;
        UIEventServices.OnShowBoss += OnHide;
        UIEventServices.OnShowShop += HideJoystick;
        UIEventServices.OnHideShop += ShowJoystick;
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnShowJoystick -= ShowJoystick;
        UIEventServices.OnHideJoystick -= HideJoystick;
        UIEventServices.OnLevelLose -= HideJoystick;
        UIEventServices.OnPlayerUpgrade -= OnHide;
        UIEventServices.OnShowBoss -= OnHide;
        UIEventServices.OnShowShop -= HideJoystick;
        UIEventServices.OnHideShop -= ShowJoystick;
    }

    protected override void EveryFrame()
    {
        DragStick drag = Loop.GetOrCreate<InputState>().Drag;
        bool isShown = Joystick.IsActive && drag.IsHeld;
        _stick.Object.ActiveSelf = isShown;
        if (!isShown)
            return;
        var stage = Stage.Of(Loop);
        float radius = drag.Radius / stage.Scale;
        Vector2 middle = stage.WindowToStage(drag.Middle);
        Resize(_stick, radius * BaseShare);
        Resize(_knob, radius * KnobShare);
        _stick.At(middle.X, middle.Y);
        _knob.At(drag.Tilt.X * radius, drag.Tilt.Y * radius);
    }

    private static void Resize(Rect disc, float radius)
    {
        if (disc.Size.X != radius * 2)
            disc.Sized(radius * 2, radius * 2);
    }

    private static Rect AddDisc(SceneObject parent, string name, PanelLook look, float opacity)
    {
        Rect disc = parent.AddPanel(name, look with { Radius = 1000 }, 1, 1);
        Panel panel = disc.Object.Require<Panel>();
        (panel.MeetsPointer, panel.Tint) = (false, Colour.White with { A = opacity });
        return disc;
    }
}
