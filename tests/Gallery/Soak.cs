/*
 * Steps an arena without waiting between frames, attacks at regular intervals, and prints a row
 * per minute of battle time: living entities, memory still held and memory allocated.
 */
using System.Globalization;
using Gallery.Exhibits;

namespace Gallery;

/// <summary>Fights for a long time as fast as it can, and prints what must not grow meanwhile.</summary>
internal static class Soak
{
    /// <summary>
    /// Makes a minute as long as the loop's fixed delta is 60 / 3000 = 0.02 seconds.
    /// </summary>
    private const int StepsPerMinute = 3000;
    private const int StepsBetweenAttacks = 70;
    private const string Attacks = "EFRBH";

    public static void Run(int minutes)
    {
        var room = new Room();
        Arena arena = Arena.Open(room, 60);
        Console.WriteLine("minute  entities  memory in MB  allocated in MB");
        for (int minute = 1; minute <= minutes; minute++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int step = 0; step < StepsPerMinute; step++)
            {
                // Steps 0, 70, 140 and so on take the letters in turn; step 350 is back at the
                // first.
                if (step % StepsBetweenAttacks == 0)
                    arena.Attack(Attacks[step / StepsBetweenAttacks % Attacks.Length]);
                room.Loop.RunFrame(room.Loop.Clock.FixedDelta);
            }
            double allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / 1e6;
            // Collected in full first, so that garbage is not mistaken for growth.
            double kept = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{minute, 6}{arena.World.AliveCount, 10}{kept, 14:F1}{allocated, 17:F1}"
                )
            );
        }
    }
}
