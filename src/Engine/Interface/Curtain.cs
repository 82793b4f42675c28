using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Keeps its rectangle as large as the whole window, for blackouts and backdrops that must also cover the stage's sides.</summary>
public sealed class Curtain : Component
{
    protected internal override void WhenEnabled() => Fit();

    protected internal override void EveryFrameLate() => Fit();

    private void Fit()
    {
        Rect rect = Object.Require<Rect>();
        var scale = new Vector2(Transform.WorldScale.X, Transform.WorldScale.Y);
        if (scale.X == 0 || scale.Y == 0)
            return;
        // A window that grows as it opens must not shrink its blackout.
        rect.Resize(Stage.Of(Loop).Reach / scale);
        Transform.Position = new Vector3(-rect.Centre * scale, Transform.Position.Z);
    }
}
