/*
 * Follows a sales area through its LookChanged event: each change rewrites the price, then shows,
 * hides or rescales the panel if its state differs from the last one.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Merge.Board;
using Game.Toolkit.Texts;

namespace Game.Looks.Table;

/// <summary>Takes the place of the button that buys parts while the player carries one: the same spot buys it back.</summary>
internal sealed class SellPanel : Component
{
    private const float Time = 0.16f;
    private const float Expanded = 1.12f;

    private bool _isShown;
    private bool _isExpanded;

    /// <summary>
    /// Area has to be set before WhenCreated, which subscribes to it, and Price before the first
    /// change is reported.
    /// </summary>
    public SalesArea Area { get; set; } = null!;
    public Label Price { get; set; } = null!;

    protected override void WhenCreated()
    {
        // The panel hides itself at once, but the event still reaches Follow while the object is
        // inactive, and so can bring it back.
        Area.LookChanged += Follow;
        Object.ActiveSelf = false;
    }

    protected override void WhenDestroyed() => Area.LookChanged -= Follow;

    private void Follow()
    {
        // Written before the early return, because the amount may change while the panel stays as
        // it is.
        Price.Append("+").AppendShortNum(Area.Offer.amount).End();
        bool isShown = Area is { IsActive: true, IsWaiting: true };
        if ((_isShown, _isExpanded) == (isShown, Area.IsExpanded))
            return;
        if (isShown && !_isShown)
            Transform.LocalScale = new(0.6f);
        (_isShown, _isExpanded) = (isShown, Area.IsExpanded);
        // An earlier scaling may still be running and would pull against the new one.
        Loop.Get<Tweens>().KillAll(Object);
        Object.ActiveSelf = isShown;
        if (isShown)
            Transform.ScaleTo(_isExpanded ? Expanded : 1, Time).With(Ease.OutBack);
    }
}
