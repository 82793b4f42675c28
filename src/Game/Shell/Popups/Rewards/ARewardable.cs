using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Effects;
using Toolkit.Texts;

namespace Game.Shell.Popups.Rewards;

/// <summary>An amount, and a button that takes it.</summary>
public abstract class ARewardable : Component
{
    /// <summary>None once it has been taken.</summary>
    protected IRewardable? Reward { get; private set; }

    public Label? TitleField { get; set; }
    public Label? MessField { get; set; }
    public Label? AmountField { get; set; }

    /// <summary>With $ for the amount.</summary>
    public string AmountMess { get; set; } = "+$";
    public Label? ClaimField { get; set; }
    public Button? ClaimBtn { get; set; }

    /// <summary>The picture that the reward bursts from, and what bursts there.</summary>
    public Rect? Icon { get; set; }
    public UITapEffect? FxTransfer { get; set; }
    public Action? OnClose { get; set; }

    public virtual void OnCreated() => ClaimBtn?.Clicked.Add(Claim);

    public virtual void ApplyData(in RewardsData data)
    {
        Reward = data.DataReward;
        Object.ActiveSelf = true;
        TitleField?.Text = data.title;
        MessField?.Text = data.message;
        ClaimField?.Text = data.acceptTitle;
        string amount = RichTextEx.Amount(data.DataReward?.Amount ?? 0);
        AmountField?.Text = AmountMess.Replace("$", amount, StringComparison.Ordinal);
    }

    public virtual void Close()
    {
        Reward = null;
        Object.ActiveSelf = false;
        OnClose?.Invoke();
    }

    /// <summary>Once for each reward, however fast the player is.</summary>
    private void Claim()
    {
        if (Reward is not { } reward)
            return;
        Reward = null;
        Vector2 place = PlaceOfIcon();
        Close();
        reward.OnAccept?.Invoke(place, FxTransfer);
    }

    protected Vector2 PlaceOfIcon()
    {
        if (Icon is not { } icon)
            return new Vector2(0.5f);
        Vector2 place = Stage.Of(Loop).WindowToStage(icon.ToPixel(icon.Centre));
        return place / Stage.Of(Loop).Size + new Vector2(0.5f);
    }
}
