using Engine.Interface;
using Engine.Scenes;
using Toolkit.LocalEvents;
using Toolkit.States;
using Toolkit.Texts;

namespace Game.Profile.Streak;

/// <summary>A button that offers something until it has been taken.</summary>
public sealed class AdOffer : Component
{
    private OfferContext? _context;
    private string _message = "";
    private char _placeholder;

    public Action? OnClick { get; set; }
    public Action? OnOfferActive { get; set; }
    public Action? OnOfferUsed { get; set; }

    public Image OfferIcon { get; set; } = null!;
    public Button OfferBtn { get; set; } = null!;
    public Label OfferLabel { get; set; } = null!;
    public LESDoEventSelector? SetAsActiveOffer { get; set; }
    public LESDoEventSelector? SetAsUsedOffer { get; set; }

    public string OfferText => OfferLabel.Text;

    /// <summary>How much is offered.</summary>
    public float OfferVal { get; private set; }

    public void Init()
    {
        _context = new OfferContext(Object.Get<LESAggregator>(), SetAsActiveOffer, SetAsUsedOffer);
        new StateMachineClass<AdOffer, OfferContext>(this, _context).GotoState<ActiveOffer>();
    }

    /// <param name="initMess">With the placeholder in braces where the value belongs, such as "+{0}".</param>
    public void Activate(string initMess, float val, char keyReplacer)
    {
        (_message, OfferVal, _placeholder) = (initMess, val, keyReplacer);
        PostProcessText(val, OfferLabel);
        _context?.CallActivation?.Invoke();
    }

    public void Deactivate() => _context?.CallDeactivation?.Invoke();

    /// <summary>Says the same of another value, or in another place.</summary>
    public void PostProcessText(float val, Label text) =>
        text.AppendFormat(_message, val, numFormat: ShortNumFormat.TwoDecimal, char1: _placeholder).End();
}

/// <summary>What the states of an offer share. Only the state that an offer can be led out of lists the way.</summary>
public sealed class OfferContext(LESAggregator? aggregator, LESDoEventSelector? asActive, LESDoEventSelector? asUsed)
{
    public Action? CallActivation { get; set; }
    public Action? CallDeactivation { get; set; }
    public LESAggregator? Aggregator => aggregator;
    public LESDoEventSelector? SET_asActiveOffer => asActive;
    public LESDoEventSelector? SET_asUsedOffer => asUsed;
}

internal sealed class ActiveOffer : StateBase<AdOffer, OfferContext>
{
    public override void Enter()
    {
        Context.CallDeactivation = GotoState<DeactiveOffer>;
        Owner.OfferBtn.Clicked.Add(() => Owner.OnClick?.Invoke());
        Context.Aggregator?.Invoke(Context.SET_asActiveOffer);
        Owner.OnOfferActive?.Invoke();
    }

    public override void Exit()
    {
        Context.CallDeactivation = null;
        Owner.OfferBtn.Clicked.Clear();
    }
}

internal sealed class DeactiveOffer : StateBase<AdOffer, OfferContext>
{
    public override void Enter()
    {
        Context.CallActivation = GotoState<ActiveOffer>;
        Context.Aggregator?.Invoke(Context.SET_asUsedOffer);
        Owner.OnOfferUsed?.Invoke();
    }

    public override void Exit() => Context.CallActivation = null;
}
