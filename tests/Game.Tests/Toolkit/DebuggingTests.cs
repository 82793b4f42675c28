using Toolkit.Debugging;

namespace Game.Tests.Toolkit;

public class DebuggingTests
{
    [Fact]
    public void A_group_of_options_is_closed_once_built()
    {
        int edits = 0;
        var gold = new FieldRef<int>(5) { OnValueChanged = _ => edits++ };
        DebugOptionsBuilder options = new DebugOptionsBuilder().AddField("gold", gold).Build();
        gold.SetAction(5);
        Assert.Equal((5, 1), (gold, edits));
        options.SetOrder(3);
        Assert.Throws<InvalidOperationException>(() => options.AddButton("more", () => { }));
    }
}
