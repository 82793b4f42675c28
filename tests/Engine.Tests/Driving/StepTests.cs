/*
 * Checks the parser for lines of a driving script and the comparison behind its expect step.
 * Step.Parse gives null for a line with nothing to do, a step for a valid one and a
 * FormatException for the rest. HoldsFor then compares a parsed expectation with an actual text.
 */
using System.Numerics;
using Engine.Driving;

namespace Engine.Tests.Driving;

public class StepTests
{
    /// <summary>
    /// Names may hold spaces, so the parser has to find where they end. A last number in a wait is
    /// its seconds, else Step.Patience applies. The first operator splits an expectation: after
    /// "contains", the "=" is plain text.
    /// </summary>
    public static TheoryData<string, Step?> Lines =>
        new()
        {
            { "", null },
            { "  # a remark", null },
            { "wait Main menu", new(StepKind.Wait, "Main menu", Seconds: Step.Patience) },
            { "wait Main menu 2.5", new(StepKind.Wait, "Main menu", Seconds: 2.5f) },
            { "tap  Start fight ", new(StepKind.Tap, "Start fight") },
            { "drag cell 3 to cell 4", new(StepKind.Drag, "cell 3", "cell 4") },
            { "stick -1 0.5 3", new(StepKind.Stick, Tilt: new Vector2(-1, 0.5f), Seconds: 3) },
            { "expect cell 3 >= 10", new(StepKind.Expect, "cell 3", "10", ">=") },
            { "expect title contains To be or = not", new(StepKind.Expect, "title", "To be or = not", "contains") },
            { "kill", new(StepKind.Kill) },
        };

    [Theory]
    [MemberData(nameof(Lines))]
    public void A_line_says_what_to_do(string line, Step? expected) => Assert.Equal(expected, Step.Parse(line));

    /// <summary>
    /// Missing parts, a negative or unreadable time and a picture name that leads out of its folder
    /// are refused alike.
    /// </summary>
    [Theory]
    [InlineData("dance")]
    [InlineData("tap")]
    [InlineData("run")]
    [InlineData("run -1")]
    [InlineData("run soon")]
    [InlineData("stick 1 0")]
    [InlineData("drag A")]
    [InlineData("expect balance")]
    [InlineData("expect balance =")]
    [InlineData("picture ../../elsewhere")]
    public void Nonsense_is_refused(string line) => Assert.Throws<FormatException>(() => Step.Parse(line));

    /// <summary>
    /// As text "10" would come before "9" and differ from "10.0". If either side is no number, text
    /// is compared and case counts.
    /// </summary>
    [Theory]
    [InlineData("expect x = 10", "10.0", true)]
    [InlineData("expect x < 9", "10", false)]
    [InlineData("expect x >= 10", "10", true)]
    [InlineData("expect x != Ten", "10", true)]
    [InlineData("expect x = Ten", "ten", false)]
    [InlineData("expect x contains en", "Ten", true)]
    public void Numbers_compare_as_numbers_and_the_rest_as_text(string line, string actual, bool holds) =>
        Assert.Equal(holds, Step.Parse(line)!.HoldsFor(actual));
}
