using Engine.Interface;
using Engine.Scenes;
using Game.Merge;

namespace Game.Looks;

/// <summary>Gives the label on its object the coin to write prices with.</summary>
internal sealed class CoinSymbol : Component
{
    protected override void WhenCreated() =>
        Object.Require<Label>().Sprites = [PartPictures.Of(Loop).Get(CurrencyType.GameSoft.Model())];
}
