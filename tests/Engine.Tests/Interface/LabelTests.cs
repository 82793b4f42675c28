/*
 * Checks how text with markup is read, broken into lines, measured and painted. One test drives
 * the Markup reader directly and writes what it yields as a compact string. The others take fresh
 * labels from Write and compare line counts and text sizes, often against the width the same words
 * take in a very wide box. The last test repeats text changes and painting and demands that they
 * allocate no memory.
 */
using System.Numerics;
using System.Text;
using Engine.Drawing;
using Engine.Interface;

namespace Engine.Tests.Interface;

public class LabelTests
{
    /// <summary>
    /// The default box is so wide that the short texts here stay on one line, so TextSize.X is then
    /// their natural width.
    /// </summary>
    private static Label Write(string text, float width = 1000, float height = 200)
    {
        Label label = new Screen().Box("label", 0, 0, width, height).Add<Label>();
        label.Text = text;
        return label;
    }

    /// <summary>
    /// Sizes build on the one around them: 50% of 40 is 20, +10 inside that gives 30, and a closing
    /// tag goes back one step.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain:40")]
    [InlineData("a<COLOR=#FF0000>b<color=white>c</color>d</Color>e", "a:40 b:40#FF0000 c:40#FFFFFF d:40#FF0000 e:40")]
    [InlineData("<size=50%>a<size=+10>b</size>c</size>d", "a:20 b:30 c:20 d:40")]
    [InlineData("1<br>2\n3", "1:40 | 2:40 | 3:40")]
    [InlineData("<SPRITE=0> <sprite=12>", "[0] \u00a0:40 [12]")]
    [InlineData("3 < 5 <wrong> <color=nonsense>x", "3 < 5 <wrong> <color=nonsense>x:40")]
    [InlineData("Привет", "Привет:40")]
    public void Markup_is_read(string text, string expected)
    {
        var read = new StringBuilder();
        string style = "";
        // The right side is evaluated before the assignment, so the old style is written behind
        // its run and then cleared.
        void Close() => (style, _) = ("", style.Length > 0 ? read.Append(style) : read);
        var markup = new Markup(text, 40);
        for (MarkupKind kind = markup.Next(); kind != MarkupKind.End; kind = markup.Next())
        {
            string colour = markup.Colour is { } c ? $"#{(int)(c.R * 255):X2}{(int)(c.G * 255):X2}{(int)(c.B * 255):X2}" : "";
            string now = kind == MarkupKind.Letter ? $":{markup.Size}{colour}" : "";
            // A run ends where size or colour changes and at a break or sprite; a break after the
            // letter 1 first writes ":40", then a space and "|".
            if (now != style || kind != MarkupKind.Letter)
            {
                Close();
                if (read.Length > 0)
                    read.Append(' ');
            }
            style = now;
            read.Append(
                kind switch
                {
                    MarkupKind.Break => "|",
                    MarkupKind.Sprite => $"[{markup.Value}]",
                    _ => markup.Value == ' ' && text.StartsWith('<') ? "\u00a0" : new Rune(markup.Value).ToString(),
                }
            );
        }
        Close();
        Assert.Equal(expected, read.ToString());
    }

    [Fact]
    public void Long_text_wraps_between_words_and_shrinks_to_fit_when_it_may()
    {
        float oneLine = Write("Merge the parts").TextSize.X;
        Label narrow = Write("Merge the parts", oneLine * 0.7f, 50);
        Assert.Equal(2, narrow.LineCount);
        Assert.True(narrow.TextSize.X <= oneLine * 0.7f);

        narrow.SmallestSize = 10;
        Assert.True(narrow.TextSize.Y <= 50);

        // SmallestSize is still 10, so the single line may shrink until it fits the width.
        narrow.Wraps = false;
        Assert.Equal(1, narrow.LineCount);
        Assert.InRange(narrow.TextSize.X, oneLine * 0.6f, oneLine * 0.7f);
    }

    [Fact]
    public void Centred_lines_are_about_equally_long()
    {
        float oneLine = Write("Bats and rams and vents").TextSize.X;
        Label broken = Write("Bats and rams and vents", oneLine * 0.9f);
        Assert.Equal(2, broken.LineCount);
        // Filling the first line greedily would leave one word for the second and a width near
        // 0.74 by letter count; an even break gives about 0.57.
        Assert.InRange(broken.TextSize.X, oneLine * 0.45f, oneLine * 0.65f);
    }

    [Fact]
    public void Neighbours_are_kerned_and_cyrillic_has_letters_of_its_own()
    {
        Assert.True(Write("AV").TextSize.X < Write("A").TextSize.X + Write("V").TextSize.X - 0.5f);
        Assert.NotEqual(Write("Ш").TextSize.X, Write("І").TextSize.X);
    }

    [Fact]
    public void A_counter_and_its_painting_allocate_nothing()
    {
        Label label = Write("000");
        Stage stage = Stage.Of(label.Loop);
        var picture = new Picture { Width = 540, Height = 960 };
        PaintList list = picture.Interface;
        var digits = new char[3];
        void Count(int from, Span<char> into)
        {
            for (int i = from; i < from + 100; i++)
            {
                i.TryFormat(into, out _);
                label.SetText(into);
                stage.Compose(picture);
            }
        }
        // Three rounds warm up before the measured one. Counts run from 100 to 499, so three
        // digits fill the span and the discarded length is 3.
        for (int warm = 0; warm < 3; warm++)
            Count(100 + warm * 100, digits);

        Assert.Equal(0, Garbage.Of(() => Count(400, digits)));
        Assert.Equal(7, list.Quads.Length);
        Assert.Equal(new Vector2(270, 480), list.Quads[0].Middle);
        Assert.Equal(Colour.White.Packed, list.Quads[^1].TopLeft);
    }
}
