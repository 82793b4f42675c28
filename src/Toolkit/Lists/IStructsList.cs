namespace Toolkit.Lists;

/// <summary>What a handle needs to know of the list behind it.</summary>
public interface IStructsList
{
    /// <summary>The place of a living record, or -1.</summary>
    int GetRawIndex(int id, int gen);

    bool Has(int id, int gen);

    void Remove(int id, int gen);

    void RemoveRaw(int index);

    void Clear();
}

public interface IStructsList<T> : IStructsList
    where T : struct
{
    PackedDataID Add(T item);

    ref T GetRaw(int index);
}
