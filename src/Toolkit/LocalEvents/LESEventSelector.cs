namespace Toolkit.LocalEvents;

/// <summary>Something that stands for an event.</summary>
public interface ICompatibleDataWithEnumEvent
{
    Enum? EnumValue { get; }
}

/// <summary>Names an event in the data of a component: any value of any enumeration.</summary>
public class LESEventSelector
{
    /// <summary>The value as it is kept; it knows its enumeration.</summary>
    public readonly record struct SimplifyData(Enum? EnumValue) : ICompatibleDataWithEnumEvent;

    public LESEventSelector(Enum? enumValue = null) => EnumValue = enumValue;

    public SimplifyData SimplifyEnumData { get; set; }

    public virtual Enum? EnumValue
    {
        get => SimplifyEnumData.EnumValue;
        set => SimplifyEnumData = new SimplifyData(value);
    }

    public virtual Type? EnumType => EnumValue?.GetType();

    /// <summary>0 until hashed.</summary>
    public virtual long EventHashCode { get; protected set; }

    /// <summary>Works out the event's number once, so that firing costs nothing.</summary>
    public virtual void HashEventCode()
    {
        if (EnumValue is null)
            return;
        EventHashCode = LESUtils.GetHashCode(EnumType, EnumValue);
        OnHashEventCode();
    }

    /// <summary>For those that hold further selectors.</summary>
    protected virtual void OnHashEventCode() { }
}

/// <summary>An event and the settings of what a listener does when it arrives.</summary>
public abstract class LESContainerBase : LESEventSelector, ILESContainer
{
    public Action? Callback { get; private set; }

    public void SetCallback(Action callback) => Callback = callback;
}
