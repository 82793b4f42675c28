using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Merge;
using Game.Toolkit.Texts;
using Game.Toolkit.Windows;

namespace Game.Menu;

/// <summary>A balance that counts along when it changes.</summary>
public sealed class UICurrencyView : Component, IWindowOpeningHandler
{
    private const float CountTime = 0.4f;
    private const float Bounce = 0.12f;

    private CurrenciesService _currencies = null!;
    private double _shown;
    private Tween _count;

    public Label Text { get; set; } = null!;
    public CurrencyType Type { get; set; }

    /// <summary>Until the first coins have flown here, where they do.</summary>
    public float Delay { get; set; }

    public void Construct(CurrenciesService currencies) => _currencies = currencies;

    public void OnOpening() => Show(_currencies.GetBalance(Type));

    protected override void WhenStarted() => _currencies.OnCurrencyChange += Follow;

    protected override void WhenDestroyed() => _currencies.OnCurrencyChange -= Follow;

    private void Follow(CurrencyType type, double balance)
    {
        if (type != Type)
            return;
        _count.Kill();
        double from = _shown;
        _count = Loop.Get<Tweens>()
            .Value(0, 1, CountTime, share => Show(from + (balance - from) * share))
            .For(Object)
            .After(Delay);
        if (balance > from)
            Text.Transform.PunchScale(Bounce).After(Delay);
    }

    private void Show(double amount)
    {
        _shown = amount;
        Text.AppendShortNum(Math.Floor(amount)).End();
    }
}
