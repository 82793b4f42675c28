using System.Globalization;
using System.Numerics;
using Engine.Scenes;

namespace Toolkit.Debugging;

/// <summary>A line of a debug console: a button, a value, or both; with neither it is a heading.</summary>
/// <param name="Write">Takes what was typed. Whoever can't read it leaves the value as it is.</param>
public sealed record DebugOption(string Name, Action? Press = null, Func<string>? Read = null, Action<string>? Write = null)
{
    /// <summary>Set for a value that is only on or off.</summary>
    public bool IsSwitch { get; init; }

    /// <summary>The value is a key: the next one that is pressed.</summary>
    public bool TakesKey { get; init; }
    public string? About { get; init; }
}

/// <summary>Declares a group of options for the debug console, if the game runs with one.</summary>
public sealed class DebugOptionsBuilder
{
    public static readonly InvalidOperationException ChangeAfterBuildException = new(
        "OptionsBuilder: Options can't be changed after the Build() is called"
    );

    public static readonly InvalidOperationException NotBuildedException = new(
        "OptionsBuilder: Options can't be attached before the Build() is called"
    );

    private readonly List<DebugOption> _options = [];

    public IReadOnlyList<DebugOption> Options => _options;
    public string Cathegory { get; private set; } = "Default";
    public Vector4? BackgroundColor { get; private set; }
    public int Order { get; private set; }
    public bool IsBuilded { get; private set; }

    private static DebugConsole? Console => GameLoop.Current.TryGet<DebugConsole>();

    public DebugOptionsBuilder SetCathegory(string name, Vector4? backgroundColor = null)
    {
        ThrowIfBuilded();
        (Cathegory, BackgroundColor) = (name, backgroundColor);
        return this;
    }

    public DebugOptionsBuilder SetOrder(int order)
    {
        Order = order;
        return this;
    }

    public DebugOptionsBuilder AddButton(string name, Action action) => Add(new DebugOption(name, Press: action));

    public DebugOptionsBuilder AddField<T>(string name, FieldRef<T> field) =>
        Add(
            new DebugOption(
                name,
                Read: () => Convert.ToString(field.GetAction(), CultureInfo.InvariantCulture) ?? "",
                Write: text =>
                {
                    if (TryConvert(text, out T value))
                        field.SetAction(value);
                }
            )
            {
                IsSwitch = typeof(T) == typeof(bool),
            }
        );

    public DebugOptionsBuilder Add(DebugOption option)
    {
        ThrowIfBuilded();
        _options.Add(option);
        return this;
    }

    /// <summary>Closes the group for good.</summary>
    public DebugOptionsBuilder Build()
    {
        IsBuilded = true;
        return this;
    }

    public DebugOptionsBuilder Clear()
    {
        _options.Clear();
        return DeattachOptions();
    }

    public DebugOptionsBuilder AttachOptions()
    {
        ThrowIfNotBuilded();
        Console?.Add(this);
        return this;
    }

    public DebugOptionsBuilder DeattachOptions()
    {
        Console?.Remove(this);
        return this;
    }

    public void ThrowIfBuilded()
    {
        if (IsBuilded)
            throw ChangeAfterBuildException;
    }

    public void ThrowIfNotBuilded()
    {
        if (!IsBuilded)
            throw NotBuildedException;
    }

    private static bool TryConvert<T>(string text, out T value)
    {
        try
        {
            value = (T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            value = default!;
            return false;
        }
    }
}
