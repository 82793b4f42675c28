namespace Toolkit.Observer;

public abstract class EBase(Enum enumType)
{
    public Enum EnumType { get; } = enumType;
}

/// <summary>
/// An event an observable raises about itself. It is a question when <see cref="MethOut"/> is there: a listener answers by calling it.
/// </summary>
public sealed class ERespond : EBase
{
    public ERespond(Enum enumType, object? data = null)
        : base(enumType) => Data = data;

    public ERespond(Action<object?> methOut, Enum enumType)
        : this(methOut, null, enumType) { }

    public ERespond(Action<object?> methOut, object? data, Enum enumType)
        : base(enumType)
    {
        MethOut = methOut;
        Data = data;
    }

    public object? Data { get; }
    public Action<object?>? MethOut { get; }
}

public delegate void ChangedEventHandler(object sender, ERespond e);

internal static class ChangedEventHandlerEx
{
    public static bool Has(this ChangedEventHandler? listeners, ChangedEventHandler observer) =>
        listeners is not null && listeners.GetInvocationList().Contains(observer);
}
