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
        rect.Resize(Stage.Of(Loop).Reach);
        Vector2 middle = rect.Centre;
        Transform.Position = new Vector3(-middle, Transform.Position.Z);
    }
}
