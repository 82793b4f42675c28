/*
 * Builds the two halves of a cart puzzle from map marks: the cart with its move along the rails,
 * and the plate that calls it. The halves hold no reference to each other and meet only through
 * one shared key, so either may be added first. When the player enters the plate's radius, Call
 * lights the plate, then raises the event the cart's view listens for and a door event for the
 * place it blocked.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Navigation;
using Game.Battle.Providers;
using Game.Battle.Puzzles;
using Game.Battle.Rooms;
using Game.Battle.Rooms.Maps;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Rooms;

namespace Game.Modes.Floors.Levels;

/// <summary>A cart that stands in the way, of people and of light, until somebody steps on its plate.</summary>
internal static class CartOnCall
{
    /// <summary>
    /// Serves both as the event name and as the door key. It is the same for each cart and plate
    /// added here, so they are not paired one to one.
    /// </summary>
    private const string Called = "cart";
    /// <summary>
    /// Turns the length of the rails into a duration: 30 units of rail give a moveDuration of 5.
    /// </summary>
    private const float UnitsASecond = 6;
    private const float Size = 5;
    private const float PlateRadius = 5.5f;

    private static readonly Vector2 s_halfSize = new(3.6f, 2.6f);

    /// <summary>
    /// Any sign but the plate's is built as a cart, so the caller must pass only these two signs.
    /// </summary>
    public static void Add(List<EntityView> owner, MapBody body, FloorMap map, MapThing placed)
    {
        if (placed.Sign == RoomThings.CartPlate)
            AddPlate(owner, body, placed);
        else
            AddCart(owner, body, map, placed);
    }

    private static void AddCart(List<EntityView> owner, MapBody body, FloorMap map, MapThing placed)
    {
        Vector3 start = MapBody.OnGround(placed.Place);
        // The rails end at the first end mark with exactly the same Y as the cart. First throws if
        // the row has none, and with several it takes the earliest in the map's list, not the
        // nearest.
        MapThing end = map.Things.First(thing => thing.Sign == RoomThings.EndOfRails && thing.Place.Y == placed.Place.Y);
        var sequence = new AnimationSequence
        {
            moveDuration = Vector2.Distance(end.Place, placed.Place) / UnitsASecond,
            speedCurve = Curve.Presets["smooth"],
            steps = [new() { position = start }, new() { position = MapBody.OnGround(end.Place) }],
        };
        EntityView cart = body.AddView(
            owner,
            "Cart",
            placed.Place,
            new ComponentProvider<AnimationSequence>(sequence),
            new ComponentProvider<CreateWEventListenerRequest>(new CreateWEventListenerRequest { eventID = new(Called) }),
            new ComponentProvider<CreateRaycastColliderRequest>(
                new CreateRaycastColliderRequest { layer = PhysicsLayer.ObstacleSimpleRectNoRotate, halfSize = s_halfSize }
            )
        );
        Furnishing.AddTo(cart.Object, new ModelKey("cart"), Size);
        // It frees its place as a door does.
        body.AddView(
            owner,
            "Cart's place",
            placed.Place,
            new ComponentProvider<DoorMarker>(
                new DoorMarker
                {
                    ignoreGlobalClose = true,
                    ignoreGlobalOpen = true,
                    doorIndificator = Called,
                }
            ),
            new ComponentProvider<RegisterNavObstacleRequest>(MapBody.Obstacle(placed.Place, s_halfSize, isSolid: false))
        );
    }

    private static void AddPlate(List<EntityView> owner, MapBody body, MapThing placed)
    {
        // Declared before the view exists because the trigger's callback captures the variables,
        // not their values. Both must be assigned before the trigger can fire.
        EntityView place = null!;
        Furnishing plate = null!;
        place = body.AddView(
            owner,
            "Cart's plate",
            placed.Place,
            new ComponentProvider<Static>(default),
            new ComponentProvider<CallbackOnTrigger>(
                new CallbackOnTrigger
                {
                    triggerRadius = PlateRadius,
                    targetLayers = PhysicsLayer.Player,
                    onTriggerEnterEvent = () => Call(place, plate),
                }
            )
        );
        plate = Furnishing.AddTo(place.Object, new ModelKey("puzzle-plate"), Size);
        // A mix of 0 marks the plate as not yet pressed, and Call raises it to 1. The rim has 1
        // from the start.
        Paint(plate, 0);
        place.LESAggregator!.LetSink(plate.Object);
        Paint(Furnishing.AddTo(place.Object, new ModelKey("puzzle-rim"), Size), 1);
    }

    private static void Call(EntityView place, Furnishing plate)
    {
        Paint(plate, 1);
        place.LESAggregator!.Invoke(PuzzleFeedback.Lit);
        // The plate has already been lit by now. Without game events only the call to the cart and
        // its place is dropped.
        if (EcsEvents.Game is not { } events)
            return;
        events.CallWEvent(Called, default);
        events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent { key = Called };
    }

    private static void Paint(Furnishing plate, float mix) =>
        ColorLockData.Paint(plate.View, Colour.FromRgb(Palette.Orange), mix);
}
