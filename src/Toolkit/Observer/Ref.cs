namespace Toolkit.Observer;

/// <summary>A value that lives elsewhere: whoever holds this can read it and, where its owner allows, change it.</summary>
public sealed class Ref<T>(Func<T> getter, Action<T>? setter = null)
{
    public T Value
    {
        get => getter();
        set
        {
            if (setter is null)
                throw new InvalidOperationException("This value can only be read.");
            setter(value);
        }
    }
}
