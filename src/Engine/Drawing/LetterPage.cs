using Engine.Interface;

namespace Engine.Drawing;

/// <summary>A page of the interface's letters, for texts that stand in the world.</summary>
public sealed class LetterPage(LetterAtlas atlas, int index) : Surface(LetterAtlas.PageSize, LetterAtlas.PageSize)
{
    private int _seen = atlas.Version;

    public ReadOnlySpan<byte> Distances => atlas.Page(index);

    /// <summary>Letters are only ever added to the last page.</summary>
    internal void Follow()
    {
        if (_seen == atlas.Version || index != atlas.LastPage)
            return;
        _seen = atlas.Version;
        Refresh();
    }
}
