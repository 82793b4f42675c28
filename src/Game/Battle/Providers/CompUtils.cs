using System.Reflection;
using Engine.Worlds;
using Game.Battle.Signals;

namespace Game.Battle.Providers;

/// <summary>How components of one type are applied, found out once per type so that nothing is boxed in the battle.</summary>
public static class CompUtils<T>
    where T : struct
{
    public static readonly bool IS_EVENT = Is<IEventReplicant>();

    public static readonly Stamp? ModifyComponent = Bind<IOtherComponentModify>(nameof(ComponentMethods.ModifyComponentImpl));

    /// <summary>In the order in which an event is told about its creator.</summary>
    public static readonly Stamp[] Stamps =
    [
        .. new[]
        {
            Bind<IEventWithCreatorEntity>(nameof(ComponentMethods.SetEntityImpl)),
            Bind<IEventWithCreatorPos>(nameof(ComponentMethods.SetPosImpl)),
            Bind<IEventWithTargetType>(nameof(ComponentMethods.SetTargetTypeImpl)),
            Bind<IEventWithTopmostOwner>(nameof(ComponentMethods.SetTopmostOwnerImpl)),
            Bind<IEventWithCreatorDefaultAttackLayer>(nameof(ComponentMethods.SetDefaultAttackLayerImpl)),
        }.OfType<Stamp>(),
    ];

    public delegate void Stamp(ref T component, World world, int entity);

    private static bool Is<TInterface>() => typeof(T).IsAssignableTo(typeof(TInterface));

    private static Stamp? Bind<TInterface>(string method) =>
        Is<TInterface>()
            ? typeof(ComponentMethods)
                .GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(typeof(T))
                .CreateDelegate<Stamp>()
            : null;
}
