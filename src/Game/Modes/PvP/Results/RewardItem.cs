using Engine.Drawing;
using Engine.Interface;
using Game.Modes.EndGame;

namespace PvP;

/// <summary>What a duel has paid, for a result that lists it: duels themselves pay in rating.</summary>
public sealed class RewardItem : ARewardItem
{
    /// <inheritdoc cref="ARewardItem.Fill"/>
    public void UpdateData(Surface sprite, PanelLook? border, double amount, int order) =>
        Fill(sprite, border, amount, delay: 0, order);
}
