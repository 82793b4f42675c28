/*
 * Keeps the types under construction on a stack: Enter pushes one, and disposing the returned Link
 * pops it. The exceptions are only made here, for the caller to throw.
 */
namespace Engine.Composition;

/// <summary>Who is being built for whom right now, so that a failure can name them all.</summary>
internal sealed class RequestChain
{
    private readonly Stack<Type> _types = new();

    public Link Enter(Type type)
    {
        _types.Push(type);
        return new Link(this);
    }

    public InvalidOperationException Missing(Type type) => new($"{Describe(type)}, which nothing provides.");

    public InvalidOperationException Circle(Type type) => new($"{Describe(type)}: they need each other in a circle.");

    public InvalidOperationException Several(Type type, IEnumerable<Type> providers) =>
        new($"{Describe(type)}, which several provide: {string.Join(", ", providers.Select(p => p.Name))}.");

    /// <summary>
    /// A stack lists its newest entry first, hence Reverse: inside A and then B, asking for C gives
    /// "A needs B needs C".
    /// </summary>
    private string Describe(Type type) => string.Join(" needs ", _types.Reverse().Append(type).Select(t => t.Name));

    public readonly struct Link(RequestChain chain) : IDisposable
    {
        /// <summary>
        /// Pops whatever is on top, so links must end in reverse order, once each.
        /// </summary>
        public void Dispose() => chain._types.Pop();
    }
}
