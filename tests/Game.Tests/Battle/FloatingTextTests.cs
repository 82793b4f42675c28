/*
 * Checks that floating numbers hand back what they borrow: the text view when they have faded, and
 * the character builder as soon as their event is handled. Texts are raised as events, and Show
 * returns the view made by the next step.
 */
using System.Buffers;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Effects;
using Game.Battle.Views;
using Orix.ClassicPool;
using Xunit;

namespace Game.Tests.Battle;

public class FloatingTextTests
{
    private readonly TestBattle _battle = new();

    [Fact]
    public void A_number_rises_fades_and_leaves_its_view_to_the_next_one_that_says_the_same()
    {
        WorldText first = Show(12);
        Assert.Equal("12", first.Text);
        float height = first.Transform.Position.Y;
        _battle.Step(20);
        Assert.True(first.Transform.Position.Y > height);
        // With the 20 steps before, this makes one second, after which the text's entity is gone
        // and its view switched off.
        _battle.Step(30);
        Assert.Equal(0, _battle.World.AliveCount);
        Assert.False(first.Object.ActiveSelf);

        // The view that said 12 is waiting at this point, and a different number must not take it.
        Assert.NotSame(first, Show(13));
        WorldText again = Show(12);
        Assert.Same(first, again);
        Assert.Equal(1, again.Tint.A);
    }

    [Fact]
    public void Every_text_gives_its_builder_back_even_one_that_nobody_shows()
    {
        FloatingTextPreset preset = _battle.Get<FloatingTextPreset>();
        ClassicPool<ArrayBufferWriter<char>> pool = ClassicPool<ArrayBufferWriter<char>>.Instance;
        // Borrowed and returned at once, so that it is the one the pool hands out next. Getting
        // the same one after a text shows that the text gave it back, even without a preset.
        ArrayBufferWriter<char> builder = pool.GetItem();
        pool.ReturnObject(builder);
        foreach (FloatingTextPreset? shown in (FloatingTextPreset?[])[preset, null])
        {
            _battle.Events.New<FloatingTextEvent>().CreateFrom(preset, default).AppendNum(1).preset = shown;
            _battle.Step();
            ArrayBufferWriter<char> next = pool.GetItem();
            Assert.Same(builder, next);
            pool.ReturnObject(next);
        }
    }

    /// <summary>
    /// Takes the last text that the filter lists as the newest. That matters when the second 12 is
    /// shown while 13 is still alive.
    /// </summary>
    private WorldText Show(int number)
    {
        _battle.Events.New<FloatingTextEvent>().CreateFrom(_battle.Get<FloatingTextPreset>(), default).AppendNum(number);
        _battle.Step();
        WorldText newest = null!;
        foreach (int text in _battle.World.Filter<RichTextRef>().Build())
            newest = _battle.Pool<RichTextRef>().Get(text).value!;
        return newest;
    }
}
