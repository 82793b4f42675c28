/*
 * Builds the canvas with the three offers that float over the merge board. Each offer gets a
 * bubble of its own, while the board's controller, the note for a missing present and the list of
 * bubbles are shared. Bubbles start hidden, and the offers decide later when to show them.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Board;
using Game.Shell.Effects.Buttons;

namespace Game.Merge.Offers;

/// <summary>Bubbles that float over the board.</summary>
internal static class OffersLayout
{
    private const int Order = 252;
    private const float Size = 190;

    /// <summary>
    /// A radius of half the size, 95 of 190, makes the square panel round.
    /// </summary>
    private static readonly PanelLook s_bubble = new(0xE8FBFF, 0x8FD9FF, 0xFFFFFF)
    {
        Radius = Size / 2,
        Border = 6,
        Lip = 0,
        Gloss = 0.4f,
    };

    public static SceneObject Build(Scene scene, MergeBoard board, Camera camera)
    {
        SceneObject canvas = scene.AddCanvas("Board offers", Order);
        // The bubbles get this same camera to work out where their cells are on the screen.
        canvas.Require<Canvas>().RenderCamera = camera;
        NoAds nothing = AddNote(canvas);
        var bubbles = new List<RewardBubble>();
        AddOffer<RewardItemsManager>("Bubble");
        AddOffer<RewardChestItemsManager>("Coin chest");
        AddOffer<RewardBattleMergeButton>("Free parts");
        return canvas;

        void AddOffer<T>(string name)
            where T : ABoardOffer, new()
        {
            RewardBubble bubble = AddBubble(canvas, name, board.Grid, camera);
            bubbles.Add(bubble);
            // All bubbles hold the same list, not a copy, so the first one also sees those added
            // after it. FitsOver relies on that to keep two bubbles off one cell.
            bubble.Bubbles = bubbles;
            canvas.Add<T>(offer => (offer.Board, offer.Nothing, offer.Bubble) = (board.Controller, nothing, bubble));
        }
    }

    private static NoAds AddNote(SceneObject canvas)
    {
        SceneObject note = canvas.AddPanel("Nothing", Style.Pill, 560, 90).Object;
        note.AddLabel("Nothing there just now", Style.Number);
        CanvasGroup group = note.Add<CanvasGroup>();
        // Taps go through the note to what lies below.
        group.BlocksPointer = false;
        return note.Add<NoAds>(toast => toast.Note = group);
    }

    private static RewardBubble AddBubble(SceneObject canvas, string name, MergeGrid grid, Camera camera)
    {
        SceneObject bubble = canvas.AddPanel(name, s_bubble, Size, Size).Object;
        bubble.AddBreath();
        // The star only fills the space, as Show puts the offer's own picture in its place.
        Image content = bubble.AddImage(Icons.Star, Size * 0.8f);
        SceneObject pill = bubble.AddPanel("Time", Style.Pill with { Radius = 24 }, 110, 48).PinTo(0.5f, 0).At(0, -12).Object;
        Label time = pill.AddLabel("", Style.Small);
        // RewardBubble uses its Button as soon as it is created, so the pieces are handed over in
        // this callback and not afterwards.
        return bubble.Add<RewardBubble>(made =>
        {
            (made.Button, made.Content, made.TimerText) = (bubble.Add<Button>(), content, time);
            (made.Group, made.Grid, made.Camera) = (bubble.Add<CanvasGroup>(), grid, camera);
        });
    }
}
