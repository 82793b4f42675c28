namespace Benchmarks;

/// <summary>Cases that are worth comparing with each other. The first is the yardstick for the others.</summary>
internal interface IBenchmark
{
    /// <summary>What to call it on the command line.</summary>
    string Name { get; }

    IEnumerable<Case> Prepare();
}

/// <summary>Something to time. With a goal, the print says whether 95 of 100 runs reached it; a remark is worked out afterwards.</summary>
internal sealed record Case(string Name, Action Run, double? GoalMilliseconds = null, Func<string>? Remark = null);
