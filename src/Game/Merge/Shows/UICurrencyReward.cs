using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Shell.WorldWindows;
using Toolkit.Animations;
using Toolkit.Texts;

namespace Game.Merge.Shows;

/// <summary>Offers the player a heap of coins. The window leaves closing to its buttons.</summary>
public sealed class UICurrencyReward : WorldUIWindowBase
{
    private const float GrowTime = 0.45f;
    private const float SkipFadeTime = 0.5f;

    private RewardBodyItemData? _screenData;
    private Tween _skipFade;

    public Button GetButton { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;
    public Label Text { get; set; } = null!;
    public Label SkipButtonText { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        base.OnCreated();
        GetButton.Clicked.Add(() => _screenData?.OnGetFree?.Invoke());
        CloseButton.Clicked.Add(() => _screenData?.OnClose?.Invoke());
        RegisterDataListener<RewardBodyItemData>(data =>
        {
            _screenData = data;
            Text.Append("+").AppendShortNum(data.rewardValue).End();
        });
    }

    public override void OnOpening()
    {
        base.OnOpening();
        SceneObject chest = Object.Scene!.Create("Chest");
        chest.Add<Furnishing>(shown => shown.Model = new ModelKey("chest"));
        SetContent(chest, new PrefabInfo { localPosition = new Vector3(0, 0.5f, 0), localScale = new Vector3(0.2f) });
        chest.Transform.ScaleTo(2.1f, GrowTime).With(Ease.OutBack);
        _screenData?.OnShow?.Invoke();
        SkipButtonText.FadeTo(0, 0);
        _skipFade = SkipButtonText.FadeTo(1, SkipFadeTime).After(_screenData?.delay ?? 0);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _skipFade.Kill();
        DestroyAllContentItems();
    }
}
