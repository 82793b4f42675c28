/*
 * Runs the menu and checks its scrolling background in two ways: the pieces of a line keep their
 * number and spacing at high speed, and the speed changes smoothly when a tap falls into the
 * slowing down. Both tests go through EnterLater first, since the background has no pieces on the
 * first entry.
 */
using Engine.Composition;
using Game.Looks.Backdrop;
using Game.Menu.Backdrop;
using Game.Merge.Taps;
using Toolkit.Utils;

namespace Game.Tests.Menu;

public sealed class ParallaxTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void However_long_it_scrolls_its_lines_stay_whole()
    {
        Assert.Empty(_game.Find<ParallaxBGCtrl>().Chunks);
        EnterLater();
        ParallaxBGCtrl background = _game.Find<ParallaxBGCtrl>();
        int pieces = background.Chunks.Count();
        Assert.True(pieces > 10);
        // An hour at a run, with frames in which several pieces leave at once.
        background.SetSpeedMult(120);
        // 30 seconds at 120 times the speed scroll as far as 3600 seconds would, checked once a
        // second.
        for (int second = 0; second < 30; second++)
        {
            _game.Run(1);
            Assert.Equal(pieces, background.Chunks.Count());
            foreach (var line in background.Chunks.GroupBy(chunk => chunk.Object.Parent))
            {
                // The places are compared in the order in which Chunks yields them, so a piece
                // that leaves at one end must also move to the other end of that order, or a gap
                // would come out negative.
                float[] places = [.. line.Select(chunk => chunk.Transform.LocalPosition.X)];
                float width = places[1] - places[0];
                Assert.All(places.Zip(places.Skip(1)), pair => Assert.Equal(width, pair.Second - pair.First, 0.01f));
            }
        }
    }

    /// <summary>Who is tapped while he slows down picks up speed from there.</summary>
    [Fact]
    public void A_tap_in_the_middle_of_the_slowing_down_makes_no_jump()
    {
        EnterLater();
        MergeClickerService clicker = _game.Loop.Get<Container>().Resolve<DataProvider<MergeClickerService>>().Value!;
        ParallaxBGCtrl background = _game.Find<ParallaxBGCtrl>();
        float before = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            // The second comes 0.3 seconds into the 0.8 that he takes to stop.
            if (frame is 0 or 35)
                clicker.SimulateClick(default, MergeClickerService.ClickType.User);
            ParallaxChunk piece = background.Chunks.Last();
            float from = piece.Transform.LocalPosition.X;
            _game.Run(0.05f);
            // This is the distance covered in one frame of 0.05 seconds, not in a second. The
            // first frame is compared with 0, so the start has to be gentle as well.
            float speed = from - piece.Transform.LocalPosition.X;
            Assert.True(MathF.Abs(speed - before) < 0.03f, $"From {before} to {speed} in frame {frame}.");
            before = speed;
        }
    }

    private void EnterLater()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 11;
        _game.Reenter();
    }
}
