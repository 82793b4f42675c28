namespace Orix.Addressed;

/// <summary>Names something that is loaded when it is needed: a template or a record of data, by its key.</summary>
public abstract record AssetReference(string AssetGUID)
{
    public abstract Type AssetType { get; }

    public bool IsValid => !string.IsNullOrEmpty(AssetGUID);
}

/// <summary>
/// <typeparamref name="T"/> is the class of the thing itself, or of a component that its template carries.
/// </summary>
public sealed record ObjectReference<T>(string AssetGUID) : AssetReference(AssetGUID)
    where T : class
{
    public override Type AssetType => typeof(T);

    /// <summary>Whether this reference may name such a thing.</summary>
    public bool ValidateAsset(object? asset) => AssetCatalogue.As<T>(asset) is not null;
}
