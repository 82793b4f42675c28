using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Battle.Cameras;

public enum BlendType
{
    Default = 0,
    Chunk = 1,
}

/// <summary>How the picture goes over from one camera to the next: the usual way, or that of a scene in pieces.</summary>
public sealed class MainBarinCamera : OneInScene<MainBarinCamera>
{
    public (float Time, Ease Curve) Default { get; set; } = (1, Ease.InOutSine);
    public (float Time, Ease Curve) Chunks { get; set; } = (0.5f, Ease.InOutSine);
    public BlendType Type { get; private set; }

    public void SetDefaultBlend() => SetBlend(BlendType.Default, Default);

    public void SetChunkBlend() => SetBlend(BlendType.Chunk, Chunks);

    protected override void WhenStarted() => SetDefaultBlend();

    private void SetBlend(BlendType type, (float Time, Ease Curve) blend)
    {
        Type = type;
        CameraRig rig = Object.Require<CameraRig>();
        (rig.BlendTime, rig.BlendEase) = blend;
    }
}
