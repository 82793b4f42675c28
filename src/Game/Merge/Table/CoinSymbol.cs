using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;

namespace Game.Merge.Table;

/// <summary>Gives the label on its object the coin to write prices with.</summary>
internal sealed class CoinSymbol : Component
{
    protected override void WhenCreated() =>
        Object.Require<Label>().Sprites = [PartPictures.Of(Loop).Get(CurrencyType.GameSoft.Model())];
}
