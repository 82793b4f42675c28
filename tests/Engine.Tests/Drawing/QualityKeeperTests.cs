using System.Numerics;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Interface;

namespace Engine.Tests.Drawing;

public class QualityKeeperTests
{
    /// <summary>Milliseconds a frame takes at each step, and where the quality must come to rest.</summary>
    [Theory]
    [InlineData(false, 16, 16, 16, 16, 0)]
    [InlineData(false, 50, 20, 20, 20, 1)]
    [InlineData(false, 300, 150, 33, 20, 2)]
    [InlineData(true, 400, 130, 33, 25, 2)]
    [InlineData(true, 900, 600, 300, 200, 3)]
    [InlineData(true, 40, 17, 17, 17, 1)]
    public void Quality_follows_the_machine_without_swinging(
        bool isSoftware,
        int best,
        int lighter,
        int light,
        int lightest,
        int rest
    )
    {
        int[] frames = [best, lighter, light, lightest];
        var keeper = new QualityKeeper(isSoftware);
        var changes = new List<double>();
        double atRest = 0;
        double time = 0;
        for (int count = 0; time < 600; count++)
        {
            // Every hundredth frame something else wants the machine.
            double frame = frames[keeper.Limit] / 1000.0 * (count % 100 == 99 ? 4 : 1);
            time += frame;
            atRest += keeper.Limit == rest ? frame : 0;
            if (keeper.Note((float)frame, hasFocus: true))
                changes.Add(time);
        }
        Assert.True(atRest > 500, $"{atRest} s at rest");
        Assert.True(changes.Count < 10, string.Join(", ", changes));
        if (!isSoftware && rest > 0)
            Assert.InRange(changes[0], 0, 4);
    }

    [Fact]
    public void A_window_that_waits_behind_others_keeps_its_quality()
    {
        var keeper = new QualityKeeper();
        for (int count = 0; count < 600; count++)
            keeper.Note(0.06f, hasFocus: false);
        Assert.Equal(0, keeper.Limit);
    }

    /// <summary>Playthroughs draw the best only. What a slow machine gets has shaders of its own.</summary>
    [Fact]
    public void Every_quality_can_be_drawn()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only there a window may belong to any thread.");
        using Window window = Window.OpenOffscreen(64, 64);
        using var graphics = new OpenGlGraphics(window.Gl);
        var picture = new Picture { Width = 64, Height = 64 };
        // With an interface between them, the lower one is put back under the upper.
        foreach (Ground ground in (ReadOnlySpan<Ground>)[Ground.Backdrop, Ground.ViewsBelow])
        {
            View view = picture.AddView();
            view.Begin(CameraLens.LookAt(Vector3.One, Vector3.Zero, 30, new Vector2(64)), ground, Atmosphere.Stage);
            view.Interface = new PaintList();
        }
        foreach (GraphicsQuality quality in QualityKeeper.Limits)
        {
            picture.Quality = quality;
            // Each picture rehearses one kind of model.
            for (int kind = 0; kind < 16; kind++)
                graphics.Draw(picture);
        }
    }
}
