/*
 * Adds a wave count and a sliding bar to the banner, for DataWaveComplete only.
 */
using Engine.Interface;
using Engine.Motion;
using Toolkit.Texts;

namespace Game.Shell.Popups.Informers;

/// <summary>Also shows how much of the way is done.</summary>
public sealed class WaveComplete : AWaveInformer
{
    public Slider? Slider { get; set; }
    public Label? WaveProgressField { get; set; }

    public override void ApplyData(IDataInformer data, float timeOnScreen)
    {
        // Goes first, because it kills the object's tweens and would take the slider's with them.
        base.ApplyData(data, timeOnScreen);
        if (data is not DataWaveComplete progress)
            return;
        // One less than the total: 10 waves with 3 completed show "3/9", and the bar runs from 2/9
        // to 3/9.
        int last = progress.TotalWaves - 1;
        int done = progress.WavesCompleted;
        WaveProgressField.Append(done).Append("/").Append(last).End();
        Loop.Get<Tweens>()
            .Value(Share(done - 1, last), Share(done, last), 1, share => Slider?.SetSilently(share))
            .With(Ease.Linear)
            .For(Object);
    }

    /// <summary>
    /// With nothing done the start is -1, which becomes 0.
    /// </summary>
    private static float Share(int part, int whole) => whole <= 0 ? 0 : Math.Clamp((float)part / whole, 0, 1);
}
