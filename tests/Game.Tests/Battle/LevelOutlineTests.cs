/*
 * Checks how a cloud of level points becomes an outline: the hull drops inner points and those in
 * the middle of a straight edge, and thinning drops corners that crowd together. Read and Write
 * turn text into points and back, so that cases stay legible.
 */
using System.Numerics;
using Game.Battle.Rooms.Maps;

namespace Game.Tests.Battle;

public class LevelOutlineTests
{
    /// <summary>Points as x and z, one after another.</summary>
    [Theory]
    [InlineData("0 0, 10 0, 5 5, 10 10, 0 10", "0 0, 10 0, 10 10, 0 10")]
    [InlineData("0 0, 5 0, 10 0, 20 0", "0 0, 20 0")]
    [InlineData("3 4", "3 4")]
    public void An_outline_has_corners_only(string points, string outline) =>
        Assert.Equal(outline, Write(LevelUtils.ComputeConvexHullXZ(Read(points))));

    /// <summary>
    /// Distance counts from the last corner kept: 4 is dropped, 11 stays as it is 11 from 0, 15 is
    /// dropped, 30 stays. The outline is closed, so (3, 3) falls for being 4.2 from the first
    /// corner, though far from (20, 0).
    /// </summary>
    [Theory]
    [InlineData("0 0, 4 0, 11 0, 15 0, 30 0", "0 0, 11 0, 30 0")]
    [InlineData("0 0, 20 0, 3 3", "0 0, 20 0")]
    public void Corners_that_crowd_together_count_as_one(string points, string kept)
    {
        List<Vector3> thinned = Read(points);
        // Simplify thins the list in place.
        LevelUtils.Simplify(thinned, 10);
        Assert.Equal(kept, Write(thinned));
    }

    /// <summary>
    /// The height of 7 is arbitrary to the result, as Write leaves it out.
    /// </summary>
    private static List<Vector3> Read(string points) =>
        [
            .. points
                .Split(", ")
                .Select(point => point.Split(' '))
                .Select(at => new Vector3(int.Parse(at[0]), 7, int.Parse(at[1]))),
        ];

    private static string Write(IEnumerable<Vector3> points) => string.Join(", ", points.Select(point => $"{point.X} {point.Z}"));
}
