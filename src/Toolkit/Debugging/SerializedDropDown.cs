namespace Toolkit.Debugging;

/// <summary>Something that was picked from a list in authored data.</summary>
public abstract class SerializedDropDownBase<T>
{
    public abstract T? Value { get; set; }
}

/// <summary>Picked from a flat list.</summary>
public class SerializedDropDownFlat<T> : SerializedDropDownBase<T>
{
    public override T? Value { get; set; }
}

/// <summary>Picked from a list with branches.</summary>
public class SerializedDropDownTree<T> : SerializedDropDownBase<T>
{
    public override T? Value { get; set; }
}
