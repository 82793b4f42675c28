using System.Numerics;

namespace Toolkit.Debugging;

/// <summary>Declares a group of options for a debug console. There is no console yet: it only keeps the order of calls.</summary>
public sealed class DebugOptionsBuilder
{
    public static readonly InvalidOperationException ChangeAfterBuildException = new(
        "OptionsBuilder: Options can't be changed after the Build() is called"
    );

    public static readonly InvalidOperationException NotBuildedException = new(
        "OptionsBuilder: Options can't be attached before the Build() is called"
    );

    public string Cathegory { get; private set; } = "Default";
    public Vector4? BackgroundColor { get; private set; }
    public bool IsBuilded { get; private set; }

    public DebugOptionsBuilder SetCathegory(string name, Vector4? backgroundColor = null)
    {
        ThrowIfBuilded();
        (Cathegory, BackgroundColor) = (name, backgroundColor);
        return this;
    }

    public DebugOptionsBuilder SetOrder(int order) => this;

    public DebugOptionsBuilder AddButton(string name, Action action)
    {
        ThrowIfBuilded();
        return this;
    }

    public DebugOptionsBuilder AddField<T>(string name, FieldRef<T> field)
    {
        ThrowIfBuilded();
        return this;
    }

    /// <summary>Closes the group for good.</summary>
    public DebugOptionsBuilder Build()
    {
        IsBuilded = true;
        return this;
    }

    public DebugOptionsBuilder Clear() => this;

    public DebugOptionsBuilder AttachOptions() => this;

    public DebugOptionsBuilder DeattachOptions() => this;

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
}
