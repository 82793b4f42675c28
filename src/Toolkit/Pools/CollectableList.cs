namespace Orix.ClassicPool;

/// <summary>A list that can be pooled as a thing of its own, apart from other lists of the same class.</summary>
public sealed class CollectableList<T>
{
    private readonly List<T> _item = [];

    public List<T> Value => _item;
}
