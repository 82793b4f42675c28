using Engine.Drawing;

namespace Engine.Tests.Drawing;

public class QualityKeeperTests
{
    [Fact]
    public void Quality_follows_the_machine_without_swinging_to_and_fro()
    {
        // A machine that manages the first step down, and nothing better.
        var keeper = new QualityKeeper();
        var changes = new List<float>();
        float time = 0;
        while (time < 600)
        {
            int limit = keeper.Limit;
            float frame = limit == 0 ? 0.05f : 0.02f;
            time += frame;
            keeper.Note(frame);
            if (keeper.Limit != limit)
                changes.Add(time);
        }
        Assert.InRange(changes[0], 0, 3);
        Assert.InRange(changes.Count, 3, 9);
    }
}
