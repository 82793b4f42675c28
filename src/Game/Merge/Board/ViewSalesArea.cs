/*
 * Draws the selling place as SalesArea directs it. ShowArea fades the whole in or out at once,
 * while ShowText and HideText swap the compact offer for the extended one and fade the label.
 * SetOfferValue and Refuse share that label, and _offerValue remembers which price it shows. It
 * starts compact, with the label hidden.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Merge.Board;

/// <summary>What one sees of the place where items are sold: a small offer, and the whole of it once an item comes near.</summary>
public sealed class ViewSalesArea : Component
{
    private const float SizeTime = 0.25f;
    private const float FadeTime = 0.15f;
    private const float Faint = 0.35f;

    private double _offerValue;
    private Tween _growth;

    // Set by the layout.
    public CanvasGroup CanvasGroup { get; set; } = null!;
    public Rect Canvas { get; set; } = null!;
    public SceneObject CompactSaleOffer { get; set; } = null!;
    public SceneObject ExtendSaleOfffer { get; set; } = null!;
    public Label SalesOffer { get; set; } = null!;

    public void ShowArea(bool isShown)
    {
        CanvasGroup.Alpha = isShown ? 1 : 0;
        CanvasGroup.BlocksPointer = isShown;
    }

    public void SetOfferValue(double value)
    {
        // The text is rebuilt only when the price changes.
        if (_offerValue == value)
            return;
        _offerValue = value;
        SalesOffer.Append("Sell for ").AppendAmount(value).Append("<sprite=0>").End();
    }

    /// <summary>What is carried has no price.</summary>
    public void Refuse()
    {
        // ShowArea sets this to 1, so Refuse has to come after it, as in SalesArea.Watch.
        CanvasGroup.Alpha = Faint;
        SalesOffer.Text = "Not for sale";
        // NaN equals nothing, so the next SetOfferValue writes the label again even if the price
        // is the same as before.
        _offerValue = double.NaN;
    }

    public void ShowText()
    {
        (CompactSaleOffer.ActiveSelf, ExtendSaleOfffer.ActiveSelf) = (false, true);
        SalesOffer.FadeTo(1, FadeTime).After(FadeTime);
    }

    public void HideText(float seconds)
    {
        SalesOffer.FadeTo(0, seconds);
        // The swap waits until the label has faded; with 0 seconds, as at the start, it happens at
        // once.
        if (seconds > 0)
            Loop.Get<Tweens>().Wait(seconds, ShowCompact).For(SalesOffer);
        else
            ShowCompact();
    }

    /// <param name="size">Beyond what its anchors stretch.</param>
    public void ChangeAreaSize(Vector2 size)
    {
        // An earlier resize would go on writing SizeDelta against the new one, which sets out from
        // the size reached so far.
        _growth.Kill();
        _growth = Loop.Get<Tweens>()
            .Value(Canvas.SizeDelta, size, SizeTime, now => Canvas.SizeDelta = now)
            .With(Ease.OutBack)
            .For(this);
    }

    protected override void WhenStarted() => HideText(0);

    private void ShowCompact() => (CompactSaleOffer.ActiveSelf, ExtendSaleOfffer.ActiveSelf) = (true, false);
}
