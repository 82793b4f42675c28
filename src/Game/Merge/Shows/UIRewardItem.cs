/*
 * Offers a part: a copy of its model grows in the window, with a header above and a level or free
 * words below. Three kinds of data feed it: RewardItemInfo writes the text at once,
 * RewardItemModel is kept until ShowContent builds the figure, and RewardBodyItemData reaches
 * Follow, which sets the buttons.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Shell.Texts;
using Game.Shell.WorldWindows;
using Toolkit.Texts;

namespace Game.Merge.Shows;

/// <summary>The line below the part: its level, or free words.</summary>
public readonly record struct RewardItemInfo(float itemLevel, bool useOnlyTextMess, string textMess);

/// <summary>What the window shows a copy of, and the words above it.</summary>
public readonly record struct RewardItemModel(Template Model, string Header);

/// <summary>Offers the player a part.</summary>
public sealed class UIRewardItem : OfferWindow
{
    private const float Size = 1.25f;
    private const float GrowTime = 0.45f;

    private static readonly Vector3 s_place = new(0.1f, 0.7f, 0);

    /// <summary>On the board things lean back, towards those who look down on them.</summary>
    private static readonly Vector3 s_upright = new(40, 0, 0);

    private RewardItemModel? _model;
    private string _getBtnTitle = "";

    public Label Header { get; set; } = null!;
    public Label GetButtonText { get; set; } = null!;
    public Button CloseButtonX { get; set; } = null!;

    public override void OnCreated()
    {
        base.OnCreated();
        // Read once at creation; Follow falls back on it when an offer brings no title of its own,
        // which also undoes the title of an earlier offer.
        _getBtnTitle = MenuTexts.Of(Loop).GiftYes;
        CloseButtonX.Clicked.Add(Refuse);
        RegisterDataListener<RewardItemInfo>(SetTextData);
        RegisterDataListener<RewardItemModel>(model => _model = model);
    }

    protected override void ShowContent()
    {
        // Without a model neither the header nor the content is touched.
        if (_model is not { } shown)
            return;
        Header.Text = shown.Header;
        SceneObject figure = shown.Model.Create(Object.Scene!);
        // The turn of 40 degrees about X offsets the backward lean that the model has for the
        // board.
        SetContent(figure, new PrefabInfo { localPosition = s_place, localRotation = s_upright });
        figure.Transform.ScaleTo(Size, GrowTime).With(Ease.OutBack);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        // The window is used again, so an offer that brings no model must not show the last one.
        _model = null;
    }

    protected override void Follow(RewardBodyItemData data)
    {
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
