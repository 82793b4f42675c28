namespace Orix.Saves;

/// <summary>A record that puts itself in order before it is written.</summary>
public interface ISerializationCallback
{
    void OnBeforeSerialize();
}

/// <summary>A record that has something to do once it was read, or made new because there was none.</summary>
public interface IDeserializationCallback
{
    void OnDeserialized();
}
