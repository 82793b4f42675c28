/*
 * Listens for parts that the board's slots send home and flies a picture of each to the tab of its
 * style. The picture is a separate image, so the flight doesn't depend on the item once it has
 * begun. On arrival the picture is destroyed and the tab gets its notification mark.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Bar;
using Game.Merge.Board;

namespace Game.Merge.Table;

/// <summary>A part that leaves the hero for the board of another style flies to that style's tab, so that the player knows where it went.</summary>
internal sealed class HomeFlight : Component
{
    private const float FlightTime = 0.5f;
    private const float Size = 190;

    public MergeBoard Board { get; set; } = null!;

    /// <summary>The one that looks at the board.</summary>
    public Camera Camera { get; set; } = null!;

    /// <summary>
    /// Board must be set by now. WhenDestroyed takes the handler off again, or the slots would go
    /// on calling a destroyed component.
    /// </summary>
    protected override void WhenCreated() => Board.Slots.SentHome += Fly;

    protected override void WhenDestroyed() => Board.Slots.SentHome -= Fly;

    private void Fly(BodyItem item)
    {
        // Comparing with true covers both a missing bar and a style without a tab; then nothing
        // flies.
        if (
            Board.Controller.StylesBar?.TryGetTab(item.GridType, out SelectStyleButton? tab) != true
            || item.Object.GetInChildren<Statuette>(includeInactive: true) is not { } shown
        )
            return;
        Rect stage = Object.Require<Rect>();
        // Both ends go through screen pixels into this object's own rectangle, because the item
        // stands in the world and the tab lies in another part of the interface.
        Vector3 pixel = Camera.ToScreen(item.Transform.Position);
        Vector2 from = stage.ToLocal(new Vector2(pixel.X, pixel.Y));
        Vector2 to = stage.ToLocal(tab!.Place.ToPixel(tab.Place.Centre));
        Image picture = Object.AddImage(PartPictures.Of(Loop).Get(shown.Model), Size);
        Rect place = picture.Object.Require<Rect>();
        Loop.Get<Tweens>()
            .Value(0, 1, FlightTime, Follow)
            .With(Ease.InSine)
            .For(picture.Object)
            .WhenDone(() =>
            {
                picture.Object.Destroy();
                // The tab may have gone during the half second of flight.
                if (!tab.Exists())
                    return;
                tab.IsNotificationActive = true;
                tab.RefreshState();
            });
        // Puts the picture at its start at once, rather than leaving it at its default place until
        // the tween's first step.
        Follow(0);

        void Follow(float way)
        {
            place.AnchoredPosition = Vector2.Lerp(from, to, way);
            // Shrinks from full size to half: 0.75 midway, 0.5 at the tab.
            picture.Transform.LocalScale = new Vector3(1 - way / 2);
        }
    }
}
