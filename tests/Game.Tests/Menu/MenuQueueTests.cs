/*
 * Runs a MenuQueue on a bare GameLoop and records which entries it shows and in what order. Add
 * queues a fake entry that writes its name to _shown and sets _isUp; a test closes it by clearing
 * that flag. Run moves the loop and the queue on together, and ShownAfterClosingAll begins a visit
 * and closes whatever is up once a second.
 */
using Engine.Motion;
using Engine.Scenes;
using Game.Shell.Commands;

namespace Game.Tests.Menu;

public sealed class MenuQueueTests : IDisposable
{
    private readonly GameLoop _loop = new();
    private readonly MenuQueue _queue;
    private readonly List<string> _shown = [];
    private bool _isUp;

    public MenuQueueTests()
    {
        Tweens.Install(_loop);
        _queue = new MenuQueue(_loop);
    }

    public void Dispose() => _queue.Dispose();

    private void Add(MenuTurn turn, string name, string? topic = null, Func<bool>? isWanted = null) =>
        _queue.Add(
            new MenuEntry(
                turn,
                isWanted ?? (() => true),
                () =>
                {
                    _isUp = true;
                    _shown.Add(name);
                }
            )
            {
                // One flag serves for every entry, which works because the queue has a single one
                // up at a time.
                IsOver = () => !_isUp,
                Topic = topic,
            }
        );

    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.05f)
        {
            _loop.RunFrame(0.05f);
            _queue.Tick();
        }
    }

    private string ShownAfterClosingAll()
    {
        _queue.Begin();
        // Eight rounds outlast the four entries of the longest test. The list is not cleared, so
        // the answer also holds what earlier calls have shown.
        for (int i = 0; i < 8; i++)
        {
            Run(1);
            _isUp = false;
        }
        return string.Join(", ", _shown);
    }

    [Fact]
    public void Only_one_thing_is_up_and_a_visit_brings_one_that_is_new()
    {
        Add(MenuTurn.Lesson, "lesson");
        Add(MenuTurn.Tab, "tab");
        Add(MenuTurn.Reward, "reward");
        Add(MenuTurn.BrokenBattle, "question");
        Run(2);
        Assert.Empty(_shown);
        _queue.Begin();
        Run(2);
        Assert.Equal(["question"], _shown);
        // The question was added last and comes first; the lesson stays out through all the
        // rounds.
        Assert.Equal("question, reward, tab", ShownAfterClosingAll());
    }

    [Fact]
    public void A_lesson_goes_on_in_the_same_visit()
    {
        Add(MenuTurn.Lesson, "buy", "first steps");
        Add(MenuTurn.Lesson, "arena");
        Add(MenuTurn.Lesson, "wear", "first steps");
        // Sharing a topic lets "wear" follow "buy", past "arena", which was added before it but
        // has none.
        Assert.Equal("buy, wear", ShownAfterClosingAll());
    }

    [Fact]
    public void News_wait_for_the_player_at_the_board_and_he_for_them()
    {
        bool isAtBoard = false;
        _queue.IsAtBoard = () => isAtBoard;
        Add(MenuTurn.Reward, "reward");
        Assert.Equal("", ShownAfterClosingAll());
        isAtBoard = true;
        Run(0.1f);
        // Two frames are enough to announce the reward, though not yet to show it.
        Assert.True(_queue.IsAboutToShow);
        Assert.Equal("reward", ShownAfterClosingAll());
        Assert.False(_queue.IsAboutToShow);
    }

    [Fact]
    public void What_breaks_or_is_not_wanted_yet_holds_nobody_up()
    {
        bool isBusy = true;
        bool isWanted = false;
        _queue.HoldWhile(() => isBusy);
        // Its show throws, and the style behind it must still get its turn.
        _queue.Add(new MenuEntry(MenuTurn.BrokenBattle, () => true, () => throw new InvalidOperationException("torn")));
        Add(MenuTurn.Reward, "late", isWanted: () => isWanted);
        Add(MenuTurn.Style, "style");
        Assert.Equal("", ShownAfterClosingAll());
        isBusy = false;
        Assert.Equal("style", ShownAfterClosingAll());
        isWanted = true;
        Assert.Equal("style, late", ShownAfterClosingAll());
    }
}
