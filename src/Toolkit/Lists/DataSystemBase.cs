namespace Toolkit.Lists;

/// <summary>What ticks the data systems sees of them.</summary>
public interface IDataSystem
{
    void UpdateInternal(UpdateMethod updateType, float deltaTime);

    void Clear();
}

public interface IDataSystem<T> : IDataSystem
    where T : struct
{
    StructsList<T> GetList(UpdateMethod updateType);

    PackedDataID Add(T item, UpdateMethod updateType);
}

/// <summary>Carries on many small records of one kind, each at the tick it was added for.</summary>
public abstract class DataSystemBase<T> : IDataSystem<T>
    where T : struct
{
    private readonly StructsList<T>[] _lists = new StructsList<T>[4];

    protected DataSystemBase()
    {
        for (int i = 0; i < _lists.Length; i++)
            _lists[i] = new StructsList<T>(InitArraySize);
    }

    public UpdateMethod CurrentUpdateType { get; private set; }

    protected virtual int InitArraySize => 128;

    public virtual StructsList<T> GetList(UpdateMethod updateType) => _lists[(int)updateType];

    public virtual PackedDataID Add(T item, UpdateMethod updateType) => GetList(updateType).Add(item);

    public virtual void UpdateInternal(UpdateMethod updateType, float deltaTime)
    {
        CurrentUpdateType = updateType;
        StructsList<T> list = GetList(updateType);
        try
        {
            Update(list, deltaTime);
        }
        finally
        {
            // A pass that broke off must not leave its removals waiting for ever.
            list.Release();
        }
    }

    public virtual void Clear()
    {
        foreach (StructsList<T> list in _lists)
            list.Clear();
    }

    /// <summary>
    /// One pass over one list. Remove a record before calling anyone back for it: who is called may throw or add more.
    /// </summary>
    protected abstract void Update(StructsList<T> list, float deltaTime);
}
