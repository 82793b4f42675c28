using Engine.Composition;
using Engine.Scenes;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Toolkit.Debugging;

namespace Game.Tools;

/// <summary>Brings a group of options into the tools window for as long as its container lives.</summary>
public abstract class DebugServiceBase : IInitializable, IDisposable
{
    protected DebugOptionsBuilder OptionsBuilder { get; } = new();

    public virtual void Initialize()
    {
        OnInitialize();
        if (!OptionsBuilder.IsBuilded)
            OptionsBuilder.Build();
        OptionsBuilder.AttachOptions();
    }

    public virtual void Dispose()
    {
        OptionsBuilder.DeattachOptions();
        GC.SuppressFinalize(this);
    }

    protected abstract void OnInitialize();
}

/// <summary>The services of the scene being played. Tools live longer than any scene, so they ask each time.</summary>
internal static class Played
{
    public static Container? Services =>
        (DataPhaseMediator.Instance.Module as ACustomSceneModule) is { } module && module.Exists()
            ? module.ModuleDiContainer
            : null;

    public static T? Find<T>()
        where T : class => Services?.TryResolve<T>();
}
