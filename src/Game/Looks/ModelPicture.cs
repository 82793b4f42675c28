using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Gives the image on its object the picture of a model, for layouts that are drawn up before there is a game.</summary>
public sealed class ModelPicture : Component
{
    public ModelKey Model { get; set; }

    protected override void WhenCreated() => Object.Require<Image>().Surface = PartPictures.Of(Loop).Get(Model);
}
