/*
 * Reads curves and gradients from JSON and checks the values they give at, between and beyond
 * their keys, also after being written out again. Malformed input must end in a JsonException.
 * Eases are checked on their own, from 0 to 1.
 */
using System.Text.Json;
using Engine.Drawing;
using Engine.Motion;

namespace Engine.Tests.Motion;

public sealed class CurveTests
{
    /// <summary>
    /// A key is [time, value] with an optional third number. With 0 there in both keys the result
    /// is 3t² − 2t³, so 0.25 gives 0.1875 − 0.03125 = 0.15625.
    /// </summary>
    [Theory]
    [InlineData("[]", 3, 0)]
    [InlineData("[[1,5]]", 0, 5)]
    [InlineData("[[1,5]]", 9, 5)]
    [InlineData("[[0,0],[2,4],[3,0]]", -1, 0)]
    [InlineData("[[0,0],[2,4],[3,0]]", 1, 2)]
    [InlineData("[[0,0],[2,4],[3,0]]", 2, 4)]
    [InlineData("[[0,0],[2,4],[3,0]]", 2.5f, 2)]
    [InlineData("[[0,0,0],[1,1,0]]", 0.25f, 0.15625f)]
    [InlineData("[[0,1],[1,1],[1,7],[2,7]]", 1, 7)] // two keys at one time make a step
    [InlineData("[[0,1],[1,1],[1,7],[2,7]]", 0.999f, 1)]
    [InlineData("\"smoothFall\"", 0.5f, 0.5f)]
    public void Reads_and_holds_its_ends(string json, float time, float expected)
    {
        Curve curve = JsonSerializer.Deserialize<Curve>(json)!;
        Assert.Equal(expected, curve.At(time), 4);
        Assert.Equal(expected, JsonSerializer.Deserialize<Curve>(JsonSerializer.Serialize(curve))!.At(time), 4);
    }

    [Theory]
    [InlineData("[[1,0],[0,1]]")]
    [InlineData("[[1]]")]
    [InlineData("[1,2]")]
    [InlineData("[[0,\"a\"]]")]
    [InlineData("[[0,1e99]]")]
    [InlineData("\"nonsense\"")]
    public void Refuses_what_is_no_curve(string json) =>
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<Curve>(json));

    [Fact]
    public void Gradient_mixes_between_keys()
    {
        Gradient gradient = JsonSerializer.Deserialize<Gradient>("""[[1,"FF0000"],[2,"0000FF00"]]""")!;
        Assert.Equal(new Colour(1, 0, 0), gradient.At(0));
        // Halfway from opaque red to blue with alpha 0, so alpha is mixed too. Six digits read as
        // alpha FF.
        Assert.Equal(new Colour(0.5f, 0, 0.5f, 0.5f), gradient.At(1.5f));
        Assert.Equal(new Colour(0, 0, 1, 0), gradient.At(5));
        Assert.Equal("""[[1,"FF0000FF"],[2,"0000FF00"]]""", JsonSerializer.Serialize(gradient));
    }

    [Fact]
    public void Eases_join_their_ends_without_a_leap()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // Less than 0.05 in a step of 0.001 leaves room for steep eases but not for a jump.
            for (float time = 0; time < 1; time += 0.001f)
                Assert.True(MathF.Abs(ease.At(time + 0.001f) - ease.At(time)) < 0.05f, $"{ease} leaps at {time}");
        }
    }
}
