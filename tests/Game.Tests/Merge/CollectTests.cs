/*
 * Steps a bare GameLoop through the collection of one item and checks it after 0.7, 1.2 and 3.2
 * seconds: first only risen, then on its way to the hero, at last switched off.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Merge;

namespace Game.Tests.Merge;

public sealed class CollectTests
{
    [Fact]
    public void A_collected_item_rises_from_where_it_floats_and_is_gone_when_it_reaches_who_took_it()
    {
        var loop = new GameLoop();
        Tweens.Install(loop);
        BodyItem item = loop.Lasting.Create("Item").Add<BodyItem>();
        SceneObject hero = loop.Lasting.Create("Hero");
        hero.Transform.Position = new Vector3(60, 0, 0);
        item.StartAnimation();
        item.SetTarget(hero.Transform);

        Run(0.7f);
        Assert.InRange(item.Transform.Position.Y, 1, 3);
        Assert.Equal(0, item.Transform.Position.X);
        Run(0.5f);
        Assert.InRange(item.Transform.Position.X, 10, 50);
        Run(2);
        Assert.False(item.Object.ActiveSelf);
        // The item stops short of its target: it is switched off while still 2 to 3.75 units from
        // the hero's position.
        Assert.InRange(Vector3.Distance(item.Transform.Position, hero.Transform.Position), 2, 3.75f);

        void Run(float seconds)
        {
            for (int i = 0; i < seconds * 50; i++)
                loop.RunFrame(0.02f);
        }
    }
}
