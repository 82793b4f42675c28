using Engine.Drawing;
using Engine.Input;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Hero;

/// <summary>Lets a figure look at the player's pointer, as if it hovered a little before its face.</summary>
public sealed class PointerGaze : Component
{
    private const float Before = 3;

    public Camera Camera { get; set; } = null!;

    protected override void EveryFrame()
    {
        if (Object.Get<Animator>() is not { } animator || Loop.TryGet<InputState>() is not { } input)
            return;
        Ray sight = Camera.RayThrough(input.Pointer.Position);
        float distance = (Transform.Position.Z + Before - sight.Start.Z) / sight.Direction.Z;
        animator.Gaze.Target = distance > 0 ? sight.Start + sight.Direction * distance : null;
    }
}
