using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>A plain object of which a game has one. It is made when it is first asked for.</summary>
public abstract class SingletonClass<T>
    where T : SingletonClass<T>, new()
{
    protected SingletonClass()
    {
        GameLoop loop = GameLoop.Current;
        if (loop.TryGet<T>() is null)
            loop.Install((T)this);
        else
            Log.Warning($"Can't create {typeof(T).FullName}, because he alreade existed.");
    }

    public static T Instance => GameLoop.Current.TryGet<T>() ?? new T();
}
