using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>A balance that counts along while its window is open, or only what has come in since then.</summary>
public sealed class UICurrencyView : Component, IWindowOpeningHandler, IWindowClosingHandler
{
    private const float CountTime = 0.4f;
    private const float Bounce = 0.12f;

    private CurrenciesService _currencies = null!;
    private double _checkPointAmount;
    private double _shown;
    private Tween _count;

    public Label ValueText { get; set; } = null!;

    /// <summary>Gets the currency's icon; none where the layout has its own.</summary>
    public Image? IconImage { get; set; }
    public CurrencyType Type { get; set; }

    /// <summary>Whole numbers. Otherwise there is one decimal.</summary>
    public bool RoundNumbers { get; set; } = true;
    public bool OnlyIncome { get; set; }

    /// <summary>Until the first coins have flown here, where they do.</summary>
    public float Delay { get; set; }

    public void Construct(CurrenciesService currencies) => _currencies = currencies;

    public void OnOpening()
    {
        double balance = _currencies.GetBalance(Type);
        _checkPointAmount = OnlyIncome ? balance : 0;
        IconImage?.Surface = _currencies.GetIcon(Type);
        _currencies.OnCurrencyChange -= Follow;
        _currencies.OnCurrencyChange += Follow;
        Show(balance);
    }

    public void OnClosing()
    {
        _count.Kill();
        _currencies.OnCurrencyChange -= Follow;
    }

    protected override void WhenDestroyed() => _currencies?.OnCurrencyChange -= Follow;

    private void Follow(CurrencyType type, double balance)
    {
        if (type != Type)
            return;
        _count.Kill();
        double from = _shown;
        _count = Loop.Get<Tweens>()
            .Value(0, 1, CountTime, share => Show(share < 1 ? Math.Floor(from + (balance - from) * share) : balance))
            .For(Object)
            .After(Delay);
        if (balance > from)
            ValueText.Transform.PunchScale(Bounce).After(Delay);
    }

    private void Show(double amount)
    {
        _shown = amount;
        ValueText
            .AppendShortNum(amount - _checkPointAmount, RoundNumbers ? ShortNumFormat.Truncate : ShortNumFormat.OneDecimal)
            .End();
    }
}
