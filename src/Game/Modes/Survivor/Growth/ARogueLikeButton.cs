using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Modes.Survivor.Growth;

/// <summary>A card on which something is offered. It spins through what there is before it shows its own.</summary>
public abstract class ARogueLikeButton : Component
{
    private const float FadeTime = 0.25f;

    private Tween _stop;

    public Button Button { get; set; } = null!;
    public Panel Face { get; set; } = null!;
    public Label ItemDescription { get; set; } = null!;
    public IconsRoulette Roulette { get; set; } = null!;
    public TextRoulete HeaderRollette { get; set; } = null!;

    /// <summary>A frame round the card that the keys have reached, or that was picked.</summary>
    public SceneObject Mark { get; set; } = null!;

    /// <summary>It shows what is offered.</summary>
    public bool IsSettled { get; private set; }

    protected void SetOffer(Surface? icon, string header, string description)
    {
        Roulette.SetAbilityIcon(icon);
        HeaderRollette.SetAbilityName(header);
        ItemDescription.Text = description;
    }

    /// <param name="index">Of the card in its row.</param>
    public void Show(ScreenTimings timings, int index, IReadOnlyList<Surface> icons, IReadOnlyList<string> headers)
    {
        ItemDescription.Tint = Colour.White.WithOpacity(0);
        Roulette.SetTimings(timings.IconRollDuratiion, timings.NextIconDealy);
        HeaderRollette.SetTimings(timings.NextIconDealy);
        Roulette.SetIcons(icons);
        HeaderRollette.SetTexts(headers);
        Pulse();
        Roulette.Show();
        HeaderRollette.Show();
        float duration = timings.RoletteDuration + timings.RoletteOffset * index;
        _stop = Loop.Get<Tweens>().Wait(duration, Settle).For(this).InRealTime();
    }

    /// <summary>For whoever doesn't want to wait.</summary>
    public void FinishSpin()
    {
        if (IsSettled)
            return;
        _stop.Kill();
        Settle();
        Roulette.Finish();
        HeaderRollette.Finish();
    }

    public void Pulse()
    {
        Transform.LocalScale = new Vector3(0.9f);
        Transform.ScaleTo(1, 0.3f).With(Ease.OutBack).InRealTime();
    }

    /// <summary>What else is to be seen once the card has settled.</summary>
    protected virtual void OnSettled() { }

    private void Settle()
    {
        IsSettled = true;
        // A press that has lasted since there was nothing to read was to steer.
        Button.IsSpent |= Button.IsPressed;
        Roulette.Stop();
        HeaderRollette.Stop();
        Tween
            .Value(0, 1, FadeTime, alpha => ItemDescription.Tint = Colour.White.WithOpacity(alpha))
            .For(ItemDescription)
            .InRealTime();
        OnSettled();
    }
}
