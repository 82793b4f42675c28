using Engine.Sculpting;
using Game.Looks;

namespace Game.Tests.Looks;

public class SculpturesTests
{
    /// <summary>Every level is shaped, which is where names of bones and tables go wrong. Of the slow baking the plainest and the richest level will do.</summary>
    [Fact]
    public void Every_sculpture_can_be_made_at_every_level() =>
        Parallel.ForEach(
            Sculptures.All,
            sculpture =>
            {
                for (int level = 1; level < sculpture.Levels - 1; level++)
                    sculpture.Shape(new Sculpt(new Skeleton(sculpture.Skeleton ?? new Skeleton())), level);
                foreach (int level in new HashSet<int> { 0, sculpture.Levels - 1 })
                    Assert.NotEmpty(Sculptor.Bake(sculpture, level, .3f).Indices);
            }
        );
}
