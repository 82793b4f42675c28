/*
 * Hands out tunable records by type, or by type and key; a lookup that finds none answers false
 * and may leave null in config.
 */
using System.Diagnostics.CodeAnalysis;
using Game.Profile.Remote;

namespace Game.Shell.Mediation;

/// <summary>Finds the tunable records.</summary>
public interface IRemoteDataMediator : IInitializable, IDisposable
{
    Task Initialize(IReadOnlyList<RemoteConfigInfo> entries, Action<bool>? callback = null);

    bool TryGetRemoteConfig<T>([NotNullWhen(true)] out T? config)
        where T : class;

    bool TryGetRemoteConfig<T>(string key, [NotNullWhen(true)] out T? config)
        where T : class;
}
