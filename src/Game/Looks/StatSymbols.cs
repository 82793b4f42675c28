using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Gives the label on its object the symbols of health and damage, in this order.</summary>
public sealed class StatSymbols : Component
{
    protected override void WhenCreated()
    {
        PartPictures pictures = PartPictures.Of(Loop);
        Object.Require<Label>().Sprites = [pictures.Get(new ModelKey("heart")), pictures.Get(new ModelKey("damage"))];
    }
}
