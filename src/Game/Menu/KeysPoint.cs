using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>In the menu the keys move the hand that a gamepad has, but where they choose among heroes.</summary>
internal sealed class KeysPoint : Component
{
    protected override void EveryFrame() => Point(!UIEvents.IsWindowOpen(MainMenu.HeroSelect));

    protected override void WhenDisabled() => Point(false);

    private void Point(bool points) => Loop.TryGet<PadHand>()?.TakesKeys = points;
}
