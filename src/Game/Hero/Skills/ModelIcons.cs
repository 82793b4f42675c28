using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Game.Hero.Skills;

/// <summary>Pictures of sculptures, for what has no picture of its own.</summary>
internal static class ModelIcons
{
    /// <summary>A game that draws nothing has no sculptures either.</summary>
    public static Surface Of(GameLoop loop, string sculpture) =>
        loop.TryGet<ModelLibrary>() is null ? Icons.Star : PartPictures.Of(loop).Get(new ModelKey(sculpture));
}
