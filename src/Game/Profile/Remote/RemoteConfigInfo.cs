namespace Game.Profile.Remote;

/// <summary>A record the game wants to be tunable: its key in the documents, its class, who gets it and what stands in for it.</summary>
public readonly record struct RemoteConfigInfo(
    string name,
    Type type,
    Action<object>? loadResultCallback,
    Func<object?>? getDefaultInstance
)
{
    public static RemoteConfigInfo For<T>(string name, Base_RemoteData<T> holder)
        where T : class => new(name, typeof(T), record => holder.Initialize(record as T), () => holder.DefaultData);
}
