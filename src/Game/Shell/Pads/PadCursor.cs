using Engine.Interface;
using Engine.Scenes;
using Game.Looks;

namespace Game.Shell.Pads;

/// <summary>Shows the hand that a gamepad moves, above everything else and in another colour than the one that teaches. It never meets the pointer itself.</summary>
public sealed class PadCursor : Component
{
    private const int Topmost = 3000;
    private const float Size = 120;

    private Rect _place = null!;

    public static Template Layer { get; } =
        new(
            "UI - Gamepad",
            root =>
            {
                root.Add<Rect>();
                root.Add<Canvas>().Order = Topmost;
                root.Add<CanvasGroup>().BlocksPointer = false;
                Rect place = root.AddArea("Hand", 0, 0);
                // The tip of the finger is where the hand is.
                place.Object.AddModel("players-hand", Size).PinTo(0.5f, 0.5f).At(Size * 0.15f, Size * -0.39f);
                root.Add<PadCursor>(cursor => cursor._place = place);
                place.Object.ActiveSelf = false;
            }
        );

    protected override void EveryFrameLate()
    {
        if (Loop.TryGet<PadHand>() is not { } hand)
            return;
        if (_place.Object.ActiveSelf != hand.IsShown)
            _place.Object.ActiveSelf = hand.IsShown;
        if (hand.IsShown)
            _place.AnchoredPosition = Object.Require<Rect>().ToLocal(hand.Place);
    }
}
