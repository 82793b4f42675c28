namespace Engine.Storage;

/// <summary>A content file that can't be used, and where exactly: the file, the place inside it, the reason.</summary>
public sealed class ContentException(string file, string place, string reason, Exception? cause = null)
    : Exception($"{file}, {place}: {reason}", cause)
{
    public string File => file;

    /// <summary>Such as "$.waves[2].count"; "$" is the whole file.</summary>
    public string Place => place;

    public string Reason => reason;

    /// <summary>The mistake is in the file: where the code stood when it noticed helps nobody.</summary>
    public override string ToString() => Message;
}
