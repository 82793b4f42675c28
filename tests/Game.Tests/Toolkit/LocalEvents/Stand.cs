/*
 * Gives the local event tests a game to run in and one list, Heard, that keeps what arrives in the
 * order it arrives. A test builds aggregators with Make, attaches callbacks with Listen or a
 * listener with Ear, and moves time on with Run. TakeHeard then hands over the words and empties
 * the list, so the next check starts afresh.
 */
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Tests.Toolkit.LocalEvents;

internal enum Fight
{
    Hit,
    Death,
    Reborn,
}

/// <summary>The same values as <see cref="Fight"/>, to be told apart from it.</summary>
internal enum Feast
{
    /// <summary>
    /// Bite is 0, just as Fight.Hit is, so a lookup by number alone would mix up the two.
    /// </summary>
    Bite,
}

/// <summary>A game with aggregators, and what was heard on them.</summary>
internal sealed class Stand
{
    public GameLoop Loop { get; } = new();
    public List<string> Heard { get; } = [];

    public LESAggregator Make(string name, LESAggregator? parent = null)
    {
        SceneObject thing = parent is null ? Loop.Lasting.Create(name) : parent.Object.AddChild(name);
        LESAggregator made = thing.Add<LESAggregator>();
        // The child is also registered with its parent aggregator, besides hanging below it in the
        // scene.
        parent?.AddComponent(made);
        return made;
    }

    public ILESCallback Listen<T>(LESAggregator to, T value, string? word = null, Action? then = null)
        where T : struct, Enum =>
        to.AddCallback(
            value,
            () =>
            {
                // Written before the follow-up runs, so whatever that raises comes later in the
                // list, even if it throws.
                Heard.Add(word ?? $"{to.name} {value}");
                then?.Invoke();
            }
        );

    public void Run(float seconds, float frame = 0.02f)
    {
        // Rounded, because a bare cast would lose a frame when the division lands just under a
        // whole number. 0.04 seconds at 0.02 a frame make 2 frames.
        for (int i = 0; i < (int)MathF.Round(seconds / frame); i++)
            Loop.RunFrame(frame);
    }

    public string[] TakeHeard()
    {
        // Copied first, since clearing Heard would empty the returned words as well.
        string[] heard = [.. Heard];
        Heard.Clear();
        return heard;
    }
}

/// <summary>Tells when it is set up and what reaches it.</summary>
internal sealed class Ear : LESListenerBase<Ear.Sound>
{
    internal sealed class Sound : LESContainerBase;

    public required Stand Stand { get; init; }
    public string Word { get; init; } = "";
    public Action? WhenInitialized { get; init; }

    public static Ear For(Stand stand, string word, int order = 0, Enum? value = null, Action? whenInitialized = null) =>
        new()
        {
            Stand = stand,
            Word = word,
            InitializeOrder = order,
            Events = value is null ? [] : [new Sound { EnumValue = value }],
            WhenInitialized = whenInitialized,
        };

    protected override void OnInitialize()
    {
        Stand.Heard.Add($"{Word} set up");
        WhenInitialized?.Invoke();
    }

    protected override void OnDisconnected() => Stand.Heard.Add($"{Word} left {CurrEventService?.name}");

    protected override void OnLocalEventRecieved(Sound container) => Stand.Heard.Add($"{Word} heard {container.EnumValue}");
}
