/*
 * Remembers the act, the floor and whether a room is being played, in a Progress that belongs to
 * the current GameLoop and is made at first use. Starting an act changes neither the floor nor the
 * room.
 */
using Engine.Scenes;

namespace Game.Shell.Mediation;

public static class Analytics
{
    /// <summary>Where the player is in a battle, for reports about it. Nothing is sent.</summary>
    public static class Battle
    {
        public static int Floor_LaunchedIndex
        {
            get => Here.Floor;
            set => Here.Floor = value;
        }

        public static Progress Here => GameLoop.Current.GetOrCreate<Progress>();

        public static void Act_Launched(int actNr, bool coldLaunch) => Here.Act = actNr;

        /// <summary>
        /// Only the fact is kept, not the number; completing and failing a room both clear it
        /// alike.
        /// </summary>
        public static void OnRoomEnter(int roomNr) => Here.IsInRoom = true;

        public static void OnRoomCompleted(bool lastRoom) => Here.IsInRoom = false;

        public static void OnRoomFailed() => Here.IsInRoom = false;

        public sealed class Progress
        {
            public int Act { get; set; }
            public int Floor { get; set; }
            public bool IsInRoom { get; set; }
        }
    }
}
