/*
 * Scatters the coin images from the middle and then draws them to the balance display whenever a
 * positive amount of its currency is reported. Two tweens follow each other in _flight: the burst,
 * then Fly, with the balance events raised between them and at the end. Both read _scattered,
 * which Show fills anew with one place for each image.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Events;
using Game.Kinds;

namespace Game.Modes.Survivor.Display;

/// <summary>Coins that burst out of the middle when something was earned, and fly to where it is counted.</summary>
public sealed class DnaImagePool : Component
{
    private const float Reach = 200;
    private const float BurstTime = 0.65f;
    private const float FlyTime = 0.5f;

    private readonly Random _chance = new(7);
    private Vector2[] _scattered = [];
    private Tween _flight;

    public Rect[] DnaImages { get; set; } = [];
    public Rect BalancePoint { get; set; } = null!;

    /// <summary>The currency they stand for.</summary>
    public CurrencyType Type { get; set; } = CurrencyType.GameSoft;

    protected override void WhenEnabled()
    {
        UIEventServices.OnUpdateBalance += WhenEarned;
        foreach (Rect image in DnaImages)
            Place(image, Vector2.Zero, 0);
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnUpdateBalance -= WhenEarned;
        _flight.Kill();
    }

    public void Show(float value)
    {
        // Both coordinates lie between -200 and 200: a draw of 0.75 gives 0.5, and so 100. Each
        // reads this array by the image's index, so DnaImages mustn't grow during a flight.
        _scattered = [.. DnaImages.Select(_ => new Vector2(_chance.NextSingle() * 2 - 1, _chance.NextSingle() * 2 - 1) * Reach)];
        _flight.Kill();
        _flight = Tween
            .Value(0, 1, BurstTime, share => Each((image, i) => Place(image, _scattered[i] * share, share)))
            .With(Ease.OutBack)
            .For(this)
            .WhenDone(MoveToBalance);
    }

    private void MoveToBalance()
    {
        // BalanceBar answers this by sliding in without a time to leave. The OnShowBalance after
        // the flight then starts its usual stay.
        UIEventServices.CallOnShowRewardBalance();
        _flight = Tween
            .Value(0, 1, FlyTime, Fly)
            .With(Ease.InQuad)
            .For(this)
            .WhenDone(() => UIEventServices.CallOnShowBalance(Type));
    }

    /// <summary>The bar is sliding in itself, so its place is asked for in every frame.</summary>
    private void Fly(float share)
    {
        Vector2 goal = Object.Require<Rect>().ToLocal(BalancePoint.ToPixel(BalancePoint.Centre));
        // The size falls slowly at first: 0.825 at half way and 0.3 at the goal, before the next
        // step makes it zero.
        Each((image, i) => Place(image, Vector2.Lerp(_scattered[i], goal, share), 1 - 0.7f * share * share));
        if (share >= 1)
            Each((image, _) => Place(image, Vector2.Zero, 0));
    }

    private void WhenEarned(float value, CurrencyType type)
    {
        if (type == Type && value > 0)
            Show(value);
    }

    private void Each(Action<Rect, int> move)
    {
        for (int i = 0; i < DnaImages.Length; i++)
            move(DnaImages[i], i);
    }

    private static void Place(Rect image, Vector2 at, float size)
    {
        image.AnchoredPosition = at;
        image.Transform.LocalScale = new Vector3(size);
    }
}
