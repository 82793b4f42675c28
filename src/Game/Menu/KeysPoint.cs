using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>
/// In the menu the keys move the hand that a gamepad has. Among the heroes, left and right choose one; whoever wants
/// something else there goes up or down, and has the hand again.
/// </summary>
internal sealed class KeysPoint : Component
{
    private bool _wantsHand;

    protected override void EveryFrame()
    {
        bool isChoosing = UIEvents.IsWindowOpen(MainMenu.HeroSelect);
        InputState input = Loop.GetOrCreate<InputState>();
        _wantsHand = isChoosing && (_wantsHand || input.WasPressed(ActionMap.MoveUp) || input.WasPressed(ActionMap.MoveDown));
        Choose(isChoosing && !_wantsHand);
    }

    protected override void WhenDisabled() => Choose(false);

    private void Choose(bool chooses) => Loop.TryGet<PadHand>()?.KeysChoose = chooses;
}
