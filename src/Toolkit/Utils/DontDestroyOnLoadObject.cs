using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Lets its object outlive the scene that brought it.</summary>
public sealed class DontDestroyOnLoadObject : Component
{
    protected override void WhenCreated() => Object.MoveTo(Loop.Lasting);
}
