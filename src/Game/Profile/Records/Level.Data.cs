namespace Game.Profile.Records;

public static class Level
{
    /// <summary>What the rooms of a level give besides a fight.</summary>
    public readonly record struct Data(RoomData[] Rooms)
    {
        /// <summary>Which rooms have a place for a body part.</summary>
        public bool[] GetPartPoints() => Array.ConvertAll(Rooms, room => room.PartPoint);

        /// <summary>The experience of each room, of which most give the usual.</summary>
        public int[] GetRoomsExp(int defaultVal) => Array.ConvertAll(Rooms, room => room.OverrideExp ? room.ExpRoom : defaultVal);
    }

    public readonly record struct RoomData(bool PartPoint, bool OverrideExp, int ExpRoom);
}
