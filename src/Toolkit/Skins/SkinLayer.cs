using Engine.Drawing;
using Engine.Scenes;

namespace Toolkit.Skins;

/// <summary>Shows skins on a layer of their own, in the pose and the light of the model that wears them.</summary>
internal sealed class SkinLayer : Component
{
    public ModelView Model { get; set; } = null!;
    public ModelView Skins { get; set; } = null!;

    protected override void EveryFrameLate() => (Skins.Pose, Skins.Look) = (Model.Pose, Model.Look);
}
