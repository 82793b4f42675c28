/*
 * Checks a floor's map against its data and returns the first fault as a message, or null if there
 * is none. FindFault goes through the locks, then the carts, and leaves locks with buttons to
 * FindFaultOfButtons, which finds the buttons by the colour of their signs. CountCalls stands
 * apart and counts the laser eyes whose trigger calls a given key. Nothing is kept between calls.
 */
using Game.Battle.Puzzles;
using Game.Battle.Rooms.Maps;
using Game.Battle.Signals;
using Game.Battle.Templates;
using Game.Looks.Rooms;

namespace Game.Modes.Floors.Levels;

/// <summary>Finds locks that nobody could open, and puzzles that somebody would have to solve.</summary>
internal static class PuzzleCheck
{
    public static string? FindFault(FloorMap map, FloorData data)
    {
        foreach (RoomLock it in data.Locks)
        {
            if (it.Keys.Length + it.Buttons.Length == 0 || map.Gates.All(gate => gate.Room != it.Room))
                return $"The lock on room {it.Room} has no gate or no key.";
            if (it.Buttons.Length > 0 && FindFaultOfButtons(map, data, it) is { } fault)
                return $"The colours of room {it.Room}: {fault}";
        }
        bool hasCart = map.Things.Any(thing => thing.Sign == RoomThings.Cart);
        // Only presence is compared, not number: two carts with one plate pass.
        if (hasCart != map.Things.Any(thing => thing.Sign == RoomThings.CartPlate))
            return "A cart needs a plate that calls it, and the plate a cart.";
        // The end has to lie in the cart's own row, on either side of it.
        foreach (MapThing cart in map.Things.Where(thing => thing.Sign == RoomThings.Cart))
            if (!map.Things.Any(thing => thing.Sign == RoomThings.EndOfRails && thing.Place.Y == cart.Place.Y))
                return "The cart's rails have no end.";
        return null;
    }

    /// <summary>How often things on the map can call a key.</summary>
    public static int CountCalls(FloorMap map, EntityTemplates templates, ulong key) =>
        map.Things.Count(thing =>
            thing.Sign == RoomThings.LaserEye
            && templates.Get(RoomThings.Find(thing.Sign)!.Entity!).ComponentsProvider.TryGetComponent(out LevelLaserReciever eye)
            && eye.addCompsOnLaserTriggered?.TryGetComponent(out CallWEvent call) == true
            && call.id.value == key
        );

    private static string? FindFaultOfButtons(FloorMap map, FloorData data, RoomLock it)
    {
        if (it.Keys.Length > 0 || it.Buttons.Distinct().Count() != it.Buttons.Length)
            return "each is pressed once, and there are no keys beside them.";
        MapThing[] buttons = [.. map.Things.Where(thing => IsOf(it, thing.Sign))];
        if (buttons.Length != it.Buttons.Length)
            return "each has one button on the map.";
        // There is a first button: the caller comes here only for locks that have buttons, and the
        // counts were found equal above.
        int room = buttons[0].Room;
        if (buttons.Any(button => button.Room != room) || room == it.Room || data.Rooms[room].TotalEnemies > 0)
            return "their buttons lie together, outside, where nothing is fought.";
        // Whoever can't tell the order must be able to go on.
        bool isOnTheWay = map.Corridors.Count(corridor => corridor.Rooms.Contains(it.Room)) > 1;
        // A room with a second corridor may have to be crossed, and one with the start or exit
        // must be entered. So only a dead end without either may be locked by colours.
        bool isWayOut = map.Things.Any(thing => thing.Room == it.Room && thing.Sign is (RoomThings.Start or RoomThings.Exit));
        return isOnTheWay || isWayOut ? "nobody may have to solve them." : null;
    }

    private static bool IsOf(RoomLock it, char sign) =>
        ColourPuzzles.FindColour(sign) is { } colour && it.Buttons.Contains(colour);
}
