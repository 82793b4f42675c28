/*
 * Scales a disc along a curve when the window opens, by default growing to cover or shrinking to
 * uncover, then reports that it is done and closes if asked. The data listener only stores what it
 * gets; OnOpened reads it and starts the tween.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Toolkit.Windows;

namespace Game.Shell.Fades;

public readonly record struct GameFadeOpenData(bool isShowAnim, bool isAutoCloseOnDone, Action? doneCallback);

/// <summary>Covers the battle with a disc that grows, or uncovers it.</summary>
public sealed class UIGameFadeWindow : UIWindowBase
{
    private GameFadeOpenData _openData;

    public Curve ShowTargetScaleCurve { get; set; } = Curve.Smooth((0, 0), (1, 1));
    public float ShowTime { get; set; } = 1;
    public Curve HideTargetScaleCurve { get; set; } = Curve.Smooth((0, 1), (1, 0));
    public float HideTime { get; set; } = 1;
    public Rect TargetTransform { get; set; } = null!;

    /// <summary>
    /// OnOpened reads the stored data, so it has to arrive first.
    /// </summary>
    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated() => RegisterDataListener<GameFadeOpenData>(data => _openData = data);

    public override void OnOpened()
    {
        // The copy keeps this run's callback and closing rule even if new data comes meanwhile.
        GameFadeOpenData data = _openData;
        Curve curve = data.isShowAnim ? ShowTargetScaleCurve : HideTargetScaleCurve;
        // Runs evenly from 0 to 1, so that the curve alone shapes the size.
        Loop.Get<Tweens>()
            .Value(0, 1, data.isShowAnim ? ShowTime : HideTime, t => Scale(curve.At(t)))
            .With(Ease.Linear)
            .For(Object)
            .WhenDone(() =>
            {
                data.doneCallback?.Invoke();
                if (data.isAutoCloseOnDone)
                    CloseWindow();
            });
    }

    public override void OnClosed() => Loop.Get<Tweens>().KillAll(Object);

    private void Scale(float size) => TargetTransform.Transform.LocalScale = new Vector3(size);
}
