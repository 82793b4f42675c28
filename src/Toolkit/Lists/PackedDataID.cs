namespace Toolkit.Lists;

/// <summary>
/// Points at one record of a <see cref="StructsList{T}"/>, wherever that has moved, and knows when it is gone.
/// </summary>
public struct PackedDataID
{
    private IStructsList? _ownerList;

    internal PackedDataID(IStructsList ownerList, int id, int gen) => (_ownerList, ID, Gen) = (ownerList, id, gen);

    public int ID { get; }
    public int Gen { get; }

    /// <summary>Once false, it stays so.</summary>
    public bool IsAlive
    {
        get
        {
            if (_ownerList is not null && !_ownerList.Has(ID, Gen))
                _ownerList = null;
            return _ownerList is not null;
        }
    }

    /// <summary>This handle is dead at once, even where the record has to wait for the end of a pass.</summary>
    public void Delete()
    {
        _ownerList?.Remove(ID, Gen);
        _ownerList = null;
    }

    public readonly bool TryGetDataRaw<T>(out T data)
        where T : struct
    {
        int index = _ownerList is IStructsList<T> ? _ownerList.GetRawIndex(ID, Gen) : -1;
        data = index >= 0 ? ((IStructsList<T>)_ownerList!).GetRaw(index) : default;
        return index >= 0;
    }

    public override readonly string ToString() => $"[IDPack] id {ID}, gen {Gen}";
}
