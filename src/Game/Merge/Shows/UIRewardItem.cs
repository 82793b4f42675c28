using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Shell.Texts;
using Game.Shell.WorldWindows;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Merge.Shows;

/// <summary>An offer of a part, and what its buttons do. The window leaves closing to them.</summary>
/// <param name="delay">Seconds until the way out is pointed to.</param>
public sealed record RewardBodyItemData(
    Action? OnShow,
    Action? OnGetFree,
    Action? OnClose,
    bool useCloseXButton = false,
    bool changeClaimBtnTitle = false,
    string claimBtnTitle = "",
    double rewardValue = 0,
    float delay = 0
);

/// <summary>The line below the part: its level, or free words.</summary>
public readonly record struct RewardItemInfo(float itemLevel, bool useOnlyTextMess, string textMess);

/// <summary>What the window shows a copy of, and the words above it.</summary>
public readonly record struct RewardItemModel(Template Model, string Header);

/// <summary>Offers the player a part.</summary>
public sealed class UIRewardItem : WorldUIWindowBase
{
    private const float Size = 1.25f;
    private const float GrowTime = 0.45f;
    private const float SkipFadeTime = 0.5f;

    private static readonly Vector3 s_place = new(0.1f, 0.7f, 0);

    /// <summary>On the board things lean back, towards those who look down on them.</summary>
    private static readonly Vector3 s_upright = new(40, 0, 0);

    private RewardBodyItemData? _screenData;
    private RewardItemModel? _model;
    private string _getBtnTitle = "";
    private Tween _skipFade;

    public Label Header { get; set; } = null!;
    public Label Text { get; set; } = null!;
    public Button GetButton { get; set; } = null!;
    public Label GetButtonText { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;
    public Label SkipButtonText { get; set; } = null!;
    public Button CloseButtonX { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        base.OnCreated();
        _getBtnTitle = MenuTexts.Of(Loop).GiftYes;
        GetButton.Clicked.Add(() => _screenData?.OnGetFree?.Invoke());
        CloseButton.Clicked.Add(Refuse);
        CloseButtonX.Clicked.Add(Refuse);
        RegisterDataListener<RewardBodyItemData>(Follow);
        RegisterDataListener<RewardItemInfo>(SetTextData);
        RegisterDataListener<RewardItemModel>(model => _model = model);
    }

    public override void OnOpening()
    {
        base.OnOpening();
        if (_model is { } shown)
        {
            Header.Text = shown.Header;
            SceneObject figure = shown.Model.Create(Object.Scene!);
            SetContent(figure, new PrefabInfo { localPosition = s_place, localRotation = s_upright });
            figure.Transform.ScaleTo(Size, GrowTime).With(Ease.OutBack);
        }
        _screenData?.OnShow?.Invoke();
        SkipButtonText.FadeTo(0, 0);
        _skipFade = SkipButtonText.FadeTo(1, SkipFadeTime).After(_screenData?.delay ?? 0);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _skipFade.Kill();
        DestroyAllContentItems();
        _model = null;
    }

    private void Refuse() => _screenData?.OnClose?.Invoke();

    private void Follow(RewardBodyItemData data)
    {
        _screenData = data;
        (CloseButton.Object.ActiveSelf, CloseButtonX.Object.ActiveSelf) = (!data.useCloseXButton, data.useCloseXButton);
        GetButtonText.Text = data.changeClaimBtnTitle ? data.claimBtnTitle : _getBtnTitle;
    }

    private void SetTextData(RewardItemInfo info)
    {
        if (info.useOnlyTextMess)
            Text.Text = info.textMess;
        else
            Text.AppendFormat("{0} LEVEL", info.itemLevel).End();
    }
}
