using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Effects.Buttons;

/// <summary>Gives way under the finger. For what is pressed but is no button.</summary>
public sealed class TapButtonFeedback : Component, IPressHandler
{
    public float MinScale { get; set; } = 0.95f;
    public float MaxScale { get; set; } = 1;
    public float Duration { get; set; } = 0.1f;

    /// <summary>These give way in its place.</summary>
    public IReadOnlyList<Transform> InteractiveObjects { get; set; } = [];

    public void PointerDown(in PointerEvent pointer) => Scale(MinScale);

    public void PointerUp(in PointerEvent pointer) => Scale(MaxScale);

    private void Scale(float size)
    {
        if (InteractiveObjects.Count == 0)
            Transform.ScaleTo(size, Duration).InRealTime();
        foreach (Transform thing in InteractiveObjects)
            thing.ScaleTo(size, Duration).InRealTime();
    }
}
