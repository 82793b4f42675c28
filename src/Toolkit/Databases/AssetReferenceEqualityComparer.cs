namespace Orix.Addressed;

/// <summary>Two references are one when they name the same asset, as whatever class they want it.</summary>
public sealed class AssetReferenceEqualityComparer : IEqualityComparer<AssetReference>
{
    public bool Equals(AssetReference? x, AssetReference? y) => x?.AssetGUID == y?.AssetGUID && x is null == y is null;

    public int GetHashCode(AssetReference obj) => obj.AssetGUID.GetHashCode(StringComparison.Ordinal);
}
