namespace Orix.Saves;

/// <summary>
/// One record of a save file. Its text is parsed when the record is first asked for and written anew from the living object;
/// a record that nobody asks for keeps its text as it is.
/// </summary>
internal sealed class Container(string typeName, string text = "")
{
    /// <summary>For those who look into the file; reading never relies on it.</summary>
    public string TypeName { get; set; } = typeName;
    public string Text { get; set; } = text;
    public object? RuntimeObject { get; set; }
    public bool IsDeleteRequested { get; set; }

    public bool IsEmpty => RuntimeObject is null && Text.Length == 0;

    /// <summary>Goes back to what was last read or written.</summary>
    public void Forget() => (RuntimeObject, IsDeleteRequested) = (null, false);
}
