using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Shell.Popups;

/// <summary>Says something until the player has read it.</summary>
public sealed class InformPopup : ABasePopup<Game.Shell.Popups.Inform.Model>
{
    public override void OnCreated()
    {
        base.OnCreated();
        Listen<MessData>(static (model, data) => model.Show(data.title, data.message, data.DataInformer));
    }
}

/// <summary>A short note that goes by itself and is in no one's way.</summary>
public sealed class AutoCloseMessage : ABasePopup<Game.Shell.Popups.AutoCloseInform.Model>
{
    public override void OnCreated()
    {
        base.OnCreated();
        Listen<AutoCloseMessData>(static (model, data) => model.Show(data.message, data.timeOnScreen));
    }
}

/// <summary>A question with two answers.</summary>
public sealed class ConfirmationPopup : ABasePopup<Game.Shell.Popups.Confirmation.Model>
{
    public override bool MustBeRead => true;

    public override void OnCreated()
    {
        base.OnCreated();
        Listen<ConfirmationData>(
            static (model, data) =>
                model.Show(
                    data.title,
                    data.message,
                    data.confirmTitle,
                    data.declineTitle,
                    data.onConfirm,
                    data.onDecline,
                    data.additionalData
                ),
            static data => data.onDecline?.Invoke()
        );
    }
}

/// <summary>A question that takes silence for a no.</summary>
public sealed class CountDownerConfirmationPopup : ABasePopup<Game.Shell.Popups.CountDowner.DesignManager>
{
    public override bool MustBeRead => true;

    public override void OnCreated()
    {
        base.OnCreated();
        Listen<CountDownerConfirmationData>(static (model, data) => model.Show(data), static data => data.onDecline?.Invoke());
    }
}

/// <summary>Celebrates what the menu has just got.</summary>
public sealed class UnlockPopup : ABasePopup<Game.Shell.Popups.Unlocker.Model>
{
    public override void OnCreated()
    {
        base.OnCreated();
        Listen<UnlockData>(static (model, data) => model.Show(data));
    }
}

/// <summary>The banners of a battle. They belong to its displays: a pause dims them, and its result lies over them.</summary>
public sealed class WaveInformer : ABasePopup<Game.Shell.Popups.WaveInform.Model>
{
    private DataProvider<Camera>? _mainCamera;

    public void Construct(DataProvider<Camera> mainCamera) => _mainCamera = mainCamera;

    /// <summary>What no camera shows lies over all windows.</summary>
    public override void OnOpening() => Object.Require<Canvas>().RenderCamera = _mainCamera?.Value;

    public override void OnCreated()
    {
        base.OnCreated();
        Listen<BattleInformData>(static (model, data) => model.Show(data.presetType, data.DataInformer, data.timeOnScreen));
    }
}

/// <summary>Hands out what the player has got.</summary>
public sealed class RewardPopup : ABasePopup<Game.Shell.Popups.Rewards.Model>
{
    public override bool MustBeRead => true;

    public override void OnCreated()
    {
        base.OnCreated();
        Listen<RewardsData>(static (model, data) => model.Show(data));
    }
}
