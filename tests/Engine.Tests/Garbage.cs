namespace Engine.Tests;

/// <summary>Measures what steps allocate on this thread.</summary>
internal static class Garbage
{
    private const int Tries = 5;

    /// <summary>
    /// A collection that another thread starts counts the unused rest of this thread's block as well,
    /// so the least of a few tries is the true figure.
    /// </summary>
    public static long Of(Action steps)
    {
        long least = long.MaxValue;
        for (int i = 0; i < Tries && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            steps();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
