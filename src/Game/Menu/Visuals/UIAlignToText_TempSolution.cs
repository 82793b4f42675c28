using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Infos;
using Toolkit.Windows;

namespace Game.Menu.Visuals;

/// <summary>The sign of a currency that stands right behind an amount, however long it is.</summary>
public sealed class UIAlignToText_TempSolution : Component, IWindowUpdateHandler
{
    private Label? _text;

    public Vector2 AddtionalOffset { get; set; }
    public CurrencyType CType { get; set; }

    /// <summary>None: something else than a coin stands there.</summary>
    public Image? Image { get; set; }

    public void OnUpdate()
    {
        if (_text is null)
            return;
        (Vector2 min, Vector2 max) = _text.TextBounds;
        Rect rect = Object.Require<Rect>();
        Vector2 place = new Vector2(max.X + rect.Size.X * 0.5f, (min.Y + max.Y) * 0.5f) + AddtionalOffset;
        rect.Transform.LocalPosition = new Vector3(place, 0);
    }

    public void Init(CurrencyInfoSO currencyInfo) => Image?.Surface = currencyInfo.GetCurrencyInfo(CType)?.Icon;

    protected override void WhenCreated() => _text = Object.Parent?.GetInParents<Label>();
}
