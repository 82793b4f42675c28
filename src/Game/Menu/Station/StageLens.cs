using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu.Station;

/// <summary>Keeps what its camera shows in step with the windows over it, in a window of any shape.</summary>
public sealed class StageLens : Component
{
    /// <summary>Degrees from the lower to the upper edge of the stage.</summary>
    public float FieldOfView { get; set; }

    protected override void WhenCreated() => Fit();

    protected override void EveryFrame() => Fit();

    private void Fit()
    {
        // A window taller than the stage shows more above and below it.
        float share = Stage.Of(Loop).Reach.Y / Stage.Height;
        float half = MathF.Atan(MathF.Tan(FieldOfView * MathF.PI / 360) * share);
        Object.Require<Camera>().FieldOfView = half * 360 / MathF.PI;
    }
}
