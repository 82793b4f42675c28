/*
 * Puts advertisement switches and readings into the tools window. The two switches write to
 * AdsManager when their value changes, while the readings ask AdsManager through a delegate and
 * drop whatever is written to them.
 */
using System.Numerics;
using Engine.Diagnostics;
using Game.Shell.Mediation;
using Toolkit.Debugging;

namespace Game.Tools;

internal sealed class Ads_DebugService : DebugServiceBase
{
    private readonly FieldRef<bool> _isInterstitialsDisabled = new(false);
    private readonly FieldRef<bool> _isRewardsDisabled = new(false);

    protected override void OnInitialize()
    {
        // The handlers are set before the fields go to the builder, so a change made through the
        // window finds them in place.
        _isInterstitialsDisabled.OnValueChanged = isOff =>
        {
            // Logged ahead of the assignment, so the line shows the value about to be replaced.
            Log.Info($">> {AdsManager.SkipInterstitials}");
            AdsManager.SkipInterstitials = isOff;
        };
        _isRewardsDisabled.OnValueChanged = isOff => AdsManager.SkipRewards = isOff;
        OptionsBuilder
            .SetCathegory("Ads", new Vector4(0.38f, 0.1213183f, 0.11856f, 1))
            .SetOrder(1)
            .AddField("Disable interstitials", _isInterstitialsDisabled)
            .AddField("Disable rewards", _isRewardsDisabled);
        AddState("Interstitial is ready", () => AdsManager.isInterstitialAvailable(""));
        AddState("Reward is ready", () => AdsManager.isRewardedAvailable(""));
        AddState("Shows advertisements", () => AdsManager.ShowsAdvertisements);
    }

    /// <summary>Only to be read.</summary>
    private void AddState(string name, Func<bool> read) =>
        OptionsBuilder.AddField(name, new FieldRef<bool>(false) { GetAction = read, SetAction = static _ => { } });
}
