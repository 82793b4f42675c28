using Engine.Sculpting;
using Game.Looks;

namespace Game.Tests.Looks;

public class SculpturesTests
{
    [Fact]
    public void Every_sculpture_can_be_made_at_every_level()
    {
        var models = Sculptures.All.SelectMany(s => Enumerable.Range(0, s.Levels).Select(level => (s, level)));
        Parallel.ForEach(models, model => Assert.NotEmpty(Sculptor.Bake(model.s, model.level, .3f).Indices));
    }
}
