using System.Reflection;
using Engine.Worlds;
using Game.Battle.Effects;
using Game.Battle.Fighting;
using Game.Battle.Places;
using Game.Battle.Shots;
using Game.Battle.Signals;

namespace Game.Battle.Providers;

/// <summary>How components of one type are applied, found out once per type so that nothing is boxed in the battle.</summary>
public static class CompUtils<T>
    where T : struct
{
    public static readonly bool IS_EVENT = typeof(T).IsAssignableTo(typeof(IEventReplicant));

    public static readonly Stamp<T>? ModifyComponent = Bind<TRSOverride>(ComponentMethods.ModifyComponentImpl);

    /// <summary>In the order in which an event is told about its creator.</summary>
    public static readonly Stamp<T>[] Stamps =
    [
        .. new[]
        {
            Bind<MultipleShotEvent>(ComponentMethods.SetEntityImpl),
            Bind<MultipleShotEvent>(ComponentMethods.SetPosImpl),
            Bind<SpawnCircleAreaEffectEvent>(ComponentMethods.SetTargetTypeImpl),
            Bind<SpawnDamageAreaEvent>(ComponentMethods.SetTopmostOwnerImpl),
            Bind<MultipleShotEvent>(ComponentMethods.SetDefaultAttackLayerImpl),
        }.OfType<Stamp<T>>(),
    ];

    /// <summary>The same method for this type, if its constraints let that in.</summary>
    /// <typeparam name="TOther">Any type that the method is for.</typeparam>
    private static Stamp<T>? Bind<TOther>(Stamp<TOther> stamp)
        where TOther : struct
    {
        MethodInfo method = stamp.Method.GetGenericMethodDefinition();
        return method.GetGenericArguments()[0].GetGenericParameterConstraints().All(typeof(T).IsAssignableTo)
            ? method.MakeGenericMethod(typeof(T)).CreateDelegate<Stamp<T>>()
            : null;
    }
}

public delegate void Stamp<T>(ref T component, World world, int entity)
    where T : struct;
