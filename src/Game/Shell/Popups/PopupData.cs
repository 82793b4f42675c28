using System.Numerics;
using System.Text.Json.Serialization;
using Engine.Drawing;
using Game.Kinds;
using Game.Shell.Effects;

namespace Game.Shell.Popups;

/// <summary>Names the look it wants to be shown with.</summary>
public interface IDesignable
{
    DesignType Design { get; }
}

/// <summary>Has a text whose placeholders are filled before it is shown.</summary>
public interface IMessage
{
    string Message { get; set; }
}

/// <summary>What a confirmation may bring along for its design.</summary>
public interface IConfirmationData;

/// <summary>What a count-down question may bring along.</summary>
public interface ICountDownerData;

/// <summary>What a reward popup hands out.</summary>
public interface IRewardable
{
    double Amount { get; set; }

    /// <summary>Gives it to the player. Takes where on the screen it was shown, in shares from the lower left, and what may burst from there.</summary>
    Action<Vector2, UITapEffect?>? OnAccept { get; }
}

[method: JsonConstructor]
public record struct MessData(
    string title,
    string message,
    DesignType design = DesignType.Default,
    [property: JsonIgnore] Game.Shell.Popups.Inform.IDataInformer? DataInformer = null
) : IDesignable, IMessage
{
    readonly DesignType IDesignable.Design => design;
    string IMessage.Message
    {
        readonly get => message;
        set => message = value;
    }
}

/// <param name="timeOnScreen">In seconds.</param>
[method: JsonConstructor]
public record struct AutoCloseMessData(string message, float timeOnScreen, DesignType design = DesignType.Default)
    : IDesignable,
        IMessage
{
    readonly DesignType IDesignable.Design => design;
    string IMessage.Message
    {
        readonly get => message;
        set => message = value;
    }
}

/// <param name="timeOnScreen">In seconds.</param>
[method: JsonConstructor]
public record struct BattleInformData(
    string message,
    BattleNotificationPreset presetType,
    float timeOnScreen,
    DesignType design = DesignType.Default,
    [property: JsonIgnore] Game.Shell.Popups.Informers.IDataInformer? DataInformer = null
) : IDesignable, IMessage
{
    readonly DesignType IDesignable.Design => design;
    string IMessage.Message
    {
        readonly get => message;
        set => message = value;
    }
}

[method: JsonConstructor]
public record struct ConfirmationData(
    string title,
    string message,
    string confirmTitle,
    string declineTitle,
    [property: JsonIgnore] Action? onConfirm = null,
    [property: JsonIgnore] Action? onDecline = null,
    DesignType design = DesignType.Default,
    [property: JsonIgnore] IConfirmationData? additionalData = null
) : IDesignable, IMessage
{
    readonly DesignType IDesignable.Design => design;
    string IMessage.Message
    {
        readonly get => message;
        set => message = value;
    }
}

/// <param name="TimeLife">Seconds until it declines itself.</param>
[method: JsonConstructor]
public record struct CountDownerConfirmationData(
    string title,
    string message,
    string confirmTitle,
    string declineTitle,
    int TimeLife,
    CountDownerConfirmationPreset presetType,
    DesignType design = DesignType.Default,
    [property: JsonIgnore] Action? onConfirm = null,
    [property: JsonIgnore] Action? onDecline = null,
    [property: JsonIgnore] ICountDownerData? AdditionalData = null
) : IDesignable, IMessage
{
    readonly DesignType IDesignable.Design => design;
    string IMessage.Message
    {
        readonly get => message;
        set => message = value;
    }
}

/// <param name="TargetPos">Where the icon flies in the end, on the stage.</param>
[method: JsonConstructor]
public record struct UnlockData(
    string title,
    string message,
    DesignType design = DesignType.Default,
    [property: JsonIgnore] Surface? Icon = null,
    [property: JsonIgnore] Vector2 IconSize = default,
    [property: JsonIgnore] Vector3? TargetPos = null,
    [property: JsonIgnore] Action? OnStart = null,
    [property: JsonIgnore] Action? OnDone = null
) : IDesignable, IMessage
{
    readonly DesignType IDesignable.Design => design;
    string IMessage.Message
    {
        readonly get => message;
        set => message = value;
    }
}

/// <summary>What the player calls a function of the menu.</summary>
[method: JsonConstructor]
public readonly record struct UnlockItemData(string ItemName);

[method: JsonConstructor]
public record struct RewardsData(
    string title,
    string message,
    string acceptTitle,
    string adTitle,
    RewardPreset presetType,
    DesignType design = DesignType.Default,
    [property: JsonIgnore] IRewardable? DataReward = null
) : IDesignable, IMessage
{
    readonly DesignType IDesignable.Design => design;
    string IMessage.Message
    {
        readonly get => message;
        set => message = value;
    }
}

/// <summary>The win streak that is at stake.</summary>
public sealed record CountDownerStrikeData(int StrikeLevel) : ICountDownerData;

/// <summary>The length of the offered break from advertisements.</summary>
public sealed record IntsPauseTime(int RemainSecondsAmount) : IConfirmationData;

/// <summary>What comes with buying the advertisements away.</summary>
public sealed record ConfirmationInAppNoAddsData(CurrencyPack SoftReward) : IConfirmationData;
