namespace Game.Profile.Remote;

/// <summary>A record the game wants to be tunable: its key in the documents, its class, who gets it, what stands in for it, and what refuses one that can't be played with.</summary>
public readonly record struct RemoteConfigInfo(
    string name,
    Type type,
    Action<object>? loadResultCallback,
    Func<object?>? getDefaultInstance,
    Action<object>? check = null
)
{
    public static RemoteConfigInfo For<T>(string name, Base_RemoteData<T> holder, Action<T>? check = null)
        where T : class =>
        new(
            name,
            typeof(T),
            record => holder.Initialize(record as T),
            () => holder.DefaultData,
            record => check?.Invoke((T)record)
        );
}
