/*
 * Checks an outline by casting rays at a 4 by 4 square and by walking a crowd's agent against the
 * same square used as a wall. The walk is simulated in pairs of Schedule and Collect, and only the
 * final position is judged. A corner that is not a number must make the constructor throw.
 */
using System.Numerics;
using Engine.Crowds;

namespace Engine.Tests.Crowds;

public sealed class OutlineTests
{
    /// <summary>
    /// The last corner repeats the first. Closed outlines get all five, open ones the first four.
    /// </summary>
    private static readonly Vector2[] s_square = [new(0, 0), new(4, 0), new(4, 4), new(0, 4), new(0, 0)];

    [Theory]
    [InlineData(-2, 1, 1, 0, true, 2f)]
    [InlineData(1, 1, 1, 0, true, 3f)]
    [InlineData(-2, 1, 2, 0, true, 1f)] // in lengths of the direction
    [InlineData(-2, 1, -1, 0, true, float.MaxValue)]
    [InlineData(-1, 2, 0, 1, true, float.MaxValue)]
    [InlineData(-2, 3, 1, 0, false, 6f)] // the open outline has no edge back to its start
    public void A_ray_meets_the_nearest_edge(float x, float y, float towardsX, float towardsY, bool isClosed, float expected)
    {
        var outline = new Outline(isClosed ? s_square : s_square.AsSpan(0, 4), isClosed);
        bool meets = outline.Raycast(new Vector2(x, y), new Vector2(towardsX, towardsY), out float distance);
        // A row with float.MaxValue expects a miss, and the distance must then hold that value
        // too.
        Assert.Equal(expected < float.MaxValue, meets);
        Assert.Equal(expected, distance, 0.0001f);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void The_direction_of_the_corners_does_not_turn_a_wall_inside_out(bool isReversed, bool isInverse)
    {
        Vector2[] corners = [.. isReversed ? s_square.Reverse() : s_square];
        var crowd = new Crowd();
        crowd.Add(new Outline(corners, isClosed: true, isInverse));
        Agent agent = crowd.AddAgent(new Vector3(isInverse ? 2 : -4, 0, 2), 0.5f);
        // 200 steps of 0.02 s at speed 5 would cover 20 units, so the wall decides where the agent
        // ends.
        for (int step = 0; step < 200; step++)
        {
            (agent.MaxSpeed, agent.PreferredVelocity) = (5, new Vector3(5, 0, 0));
            crowd.Schedule(0.02f);
            crowd.Collect();
        }
        // The agent's radius is 0.5: from outside it stops before x = 0, from inside before x = 4.
        Assert.Equal(isInverse ? 3.5f : -0.5f, agent.Position.X, 0.05f);
    }

    [Fact]
    public void Points_that_are_no_place_are_refused() =>
        Assert.Throws<ArgumentException>(() => new Outline([new Vector2(float.NaN, 0), Vector2.One]));
}
