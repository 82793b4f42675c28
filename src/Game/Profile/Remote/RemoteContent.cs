/*
 * Names the built-in records, declares each with its class to the content folder, and decides
 * whether an economy can be played with. Check goes to the folder with the declaration, and
 * SDK_Installer also attaches it to the survConfig entry, so RemoteDocument runs it on a record
 * after laying the changes over the built-in values.
 */
using System.Text.Json;
using Engine.Storage;
using Game.Kinds;
using Game.Profile.Formulas;
using Game.Shell.Mediation;

namespace Game.Profile.Remote;

/// <summary>The built-in values of the tunable records.</summary>
public static class RemoteContent
{
    /// <summary>
    /// These name built-in content; the keys in a remote document are others, such as survConfig
    /// for this one.
    /// </summary>
    public const string SurvConfig = "economy";
    public const string GlobalAdsConfig = "offers";
    public const string AdsWatchCountConfig = "offers-watched";
    public const string SDKConfig = "services";

    public static void Declare(ContentFolder content)
    {
        content.Declare<RemoteConfigs>(SurvConfig, Check);
        content.Declare<GlobalAdsConfig>(GlobalAdsConfig);
        content.Declare<AdsWatchCountConfig>(AdsWatchCountConfig);
        content.Declare<SDKConfig>(SDKConfig);
    }

    /// <exception cref="JsonException">The game couldn't be played with these.</exception>
    public static void Check(RemoteConfigs configs)
    {
        Require(configs.player.startHp > 0, "player.startHp must be above 0, or the hero is born dead.");
        Require(
            configs.winLoseConfig.multiplyWin > 0,
            "winLoseConfig.multiplyWin must be above 0, or a won battle pays nothing."
        );

        ClickerConfig.Economy economy = configs.clicker.economy;
        Require(economy is { incomeByTapFormula: not null, upgradeIncCostFormula: not null }, "clicker.economy lacks a formula.");
        ExponentialGrowthFormula? price = economy.buyPartCostFormula;
        // The pattern also refuses a null formula, so the steps below may use it. They compare 100
        // neighbouring prices: 10 then 19 passes, as 19 is below 20, but 10 then 20 fails, since
        // half of 20 returns the whole 10.
        Require(price is { Currency: CurrencyType.GameSoft, BaseValue: > 0 }, "Parts must cost some GameSoft.");
        // A part is sold for half the next price.
        Require(
            Enumerable.Range(0, 100).All(bought => price!.Get(bought + 1) < 2 * price.Get(bought)),
            "buyPartCostFormula must never double in one step, or buying and selling makes money."
        );
        Require(
            new[] { price!, economy.incomeByTapFormula!, economy.upgradeIncCostFormula! }.All(IsNeverNegative),
            "clicker.economy has a number below 0: what should cost money would bring it, and taps would take it."
        );
    }

    /// <summary>
    /// Zero is allowed, and missing overriders count as none.
    /// </summary>
    private static bool IsNeverNegative(ExponentialGrowthFormula formula) =>
        formula.BaseValue >= 0
        && formula.Coefficients.All(next => next.coeff >= 0)
        && (formula.Overriders ?? []).All(value => value >= 0);

    /// <summary>
    /// LocalRemoteDataMediator catches this kind of exception and falls back to the built-in
    /// record.
    /// </summary>
    private static void Require(bool isSo, string otherwise)
    {
        if (!isSo)
            throw new JsonException(otherwise);
    }
}
