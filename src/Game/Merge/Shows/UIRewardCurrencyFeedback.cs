/*
 * Shows a coin and an amount that rises for a moment, then closes by itself. The data listener
 * keeps the record and writes the amount, OnOpening starts the Leave routine, and OnClosed reports
 * back through onCompleted. Nothing is paid out here.
 */
using System.Collections;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Texts;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace Game.Merge.Shows;

/// <param name="onCompleted">Once for each showing, whether the player sees its end or not.</param>
public sealed record RewardCurrencyFxData(Action? onCompleted, double amount);

/// <summary>Shows for a moment how much has come in. It is the player's already.</summary>
public sealed class UIRewardCurrencyFeedback : UIWindowBase
{
    private const float ShownTime = 1.5f;
    private const float Rise = 160;

    public static readonly Template Layout = Window<UIRewardCurrencyFeedback>(
        (root, window) =>
        {
            window.AmountText = root.AddLabel("", Style.Shout with { Colour = Colour.FromRgb(Palette.Sun) }, 700, 160);
            window.AmountText.Object.AddModel("coin", 150).PinTo(0, 0.5f).At(20, 0);
        }
    );

    private RewardCurrencyFxData? _data;

    public Label AmountText { get; set; } = null!;

    public override void OnCreated() =>
        RegisterDataListener<RewardCurrencyFxData>(data =>
        {
            _data = data;
            AmountText.Append("+").AppendAmount(data.amount).End();
        });

    public override void OnOpening()
    {
        // The last showing left the label up to 160 higher, so it is put back before it rises
        // again.
        AmountText.Object.Require<Rect>().At(0, 0);
        AmountText.Transform.PunchScale();
        StartRoutine(Leave());
    }

    public override void OnClosed()
    {
        RewardCurrencyFxData? data = _data;
        // Forgotten before the callback runs, so that a callback which shows the window anew
        // doesn't have its fresh data wiped, and no record is reported twice.
        _data = null;
        data?.onCompleted?.Invoke();
    }

    private IEnumerator Leave()
    {
        for (float time = 0; time < ShownTime; time += Clock.RealDelta)
        {
            // Rises evenly with real time: after 0.75 of the 1.5 seconds it stands at 80.
            AmountText.Object.Require<Rect>().At(0, Rise * time / ShownTime);
            yield return null;
        }
        CloseWindow();
    }
}
