using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Looks;
using Game.Merge.Board;
using Game.Shell.WorldWindows;
using Toolkit.Events;

namespace Game.Merge.Shows;

/// <summary>Celebrates a style whose tokens are together: its board is open.</summary>
public sealed class UnlockGrid3DWindow : WorldUIWindowBase
{
    private const float Size = 2;
    private const float GrowTime = 0.6f;

    private ItemComplectsDataAsset _itemComplectsData = null!;
    private GridUnlockData? _windowData;

    public Label ItemNameText { get; set; } = null!;
    public Button CloseWindowButton { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public void Construct(ItemComplectsDataAsset itemComplectsData) => _itemComplectsData = itemComplectsData;

    public override void OnCreated()
    {
        base.OnCreated();
        CloseWindowButton.Clicked.Add(CloseWindow);
        RegisterDataListener<GridUnlockData>(data => _windowData = data);
    }

    public override void OnOpening()
    {
        if (_windowData is not { } data)
        {
            Log.Error("[UnlockGrid3DWindow] - No window data passed.");
            CloseWindow();
            return;
        }
        if (!_itemComplectsData.TryGetComplect(data.gridType, out ItemComplect style))
        {
            Log.Error($"[UnlockGrid3DWindow] - No item complect type data found for grid type: {data.gridType}");
            CloseWindow();
            return;
        }
        base.OnOpening();
        ItemNameText.Text = style.visualInfo.name;
        SceneObject token = Object.Scene!.Create("Token");
        token.Add<Furnishing>(furnishing => furnishing.Model = style.openCost.type.Model());
        SetContent(
            token,
            new PrefabInfo
            {
                localPosition = new Vector3(0, 1.3f, 0),
                localRotation = new Vector3(0, -200, 0),
                localScale = Vector3.Zero,
            }
        );
        token.Transform.ScaleTo(Size, GrowTime).With(Ease.OutBack);
        token.Transform.RotateBy(new Vector3(0, 190, 0), GrowTime * 2).With(Ease.OutCubic);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        DestroyAllContentItems();
        if (_windowData is { } seen)
            EventAggregator.Invoke(new StyleCelebrated(seen.gridType));
        _windowData = null;
    }
}
