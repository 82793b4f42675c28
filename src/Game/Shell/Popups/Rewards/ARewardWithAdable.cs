using System.Globalization;
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Effects;
using Game.Shell.Mediation;

namespace Game.Shell.Popups.Rewards;

/// <summary>A reward that an advertisement multiplies.</summary>
/// <param name="OnAddCall">
/// Shows it. Takes the same as <see cref="IRewardable.OnAccept"/>, and what to call once the greater reward has been given.
/// Until then the plain one can still be taken.
/// </param>
public sealed record RewardAndAdData(
    double Amount,
    Action<Vector2, UITapEffect?>? OnAccept,
    float AdMultiplicator,
    Action<Vector2, UITapEffect?, Action> OnAddCall
) : IRewardable
{
    public double Amount { get; set; } = Amount;
}

/// <summary>Has a second button where there are advertisements.</summary>
public abstract class ARewardWithAdable : ARewardable
{
    private const float Beside = 250;

    public Label AdField { get; set; } = null!;
    public Button AdBtn { get; set; } = null!;

    public override void OnCreated()
    {
        base.OnCreated();
        AdBtn.Clicked.Add(ShowAd);
    }

    public override void ApplyData(in RewardsData data)
    {
        base.ApplyData(data);
        var offer = data.DataReward as RewardAndAdData;
        bool isOffered = offer is not null && AdsManager.ShowsAdvertisements;
        AdBtn.Object.ActiveSelf = isOffered;
        Place(AdBtn, Beside);
        Place(ClaimBtn!, isOffered ? -Beside : 0);
        string factor = (offer?.AdMultiplicator ?? 1).ToString(CultureInfo.InvariantCulture);
        AdField.Text = (data.adTitle ?? "").Replace("$", factor, StringComparison.Ordinal);
    }

    private static void Place(Button button, float x)
    {
        Rect rect = button.Object.Require<Rect>();
        rect.At(x, rect.AnchoredPosition.Y);
    }

    private void ShowAd()
    {
        if (Reward is not RewardAndAdData offer)
            return;
        offer.OnAddCall(
            PlaceOfIcon(),
            FxTransfer,
            () =>
            {
                // By then another reward may be shown.
                if (ReferenceEquals(Reward, offer))
                    Close();
            }
        );
    }
}

/// <summary>What has come together while the player was away.</summary>
public sealed class Offline : ARewardWithAdable;
