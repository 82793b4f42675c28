namespace Toolkit.States.Triggers;

/// <summary>The built-in triggers of every state.</summary>
public enum DefaultTriggers
{
    Enter = 0,
    Exit = 1,
}

/// <summary>Keys of triggers. One that was declared by its type alone never meets one that was declared by a value.</summary>
public static class FSMStatelessUtils
{
    private static int s_lastType;

    public static long GetTriggerHash<TTrigger>(TTrigger value)
        where TTrigger : notnull =>
        ((long)TypeId<TTrigger>.Value << 32) | (uint)EqualityComparer<TTrigger>.Default.GetHashCode(value);

    public static long GetTriggerHash<TTrigger>()
        where TTrigger : notnull => TypeId<TTrigger>.Value;

    private static class TypeId<TTrigger>
    {
        public static readonly int Value = Interlocked.Increment(ref s_lastType);
    }
}
