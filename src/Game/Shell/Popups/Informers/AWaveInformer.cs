/*
 * Shows a battle banner for a given time and then hides it. ApplyData restarts the banner with new
 * words and schedules Close, which switches the object off before it calls Closed.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Popups.Informers;

/// <summary>A banner of the battle. It keeps the game's time, so it waits with the battle in a pause.</summary>
public abstract class AWaveInformer : Component
{
    private const float ShrinkTime = 0.25f;

    public Label? MessField { get; set; }
    public bool DisableBuiltInAnimation { get; set; }

    /// <summary>Called whenever it has gone off the screen.</summary>
    public Action? Closed { get; set; }

    public virtual void ApplyData(IDataInformer data, float timeOnScreen)
    {
        Tweens tweens = Loop.Get<Tweens>();
        // A timer left from the last showing would otherwise close the new one too early.
        tweens.KillAll(Object);
        Object.ActiveSelf = true;
        MessField?.Text = data.Mess;
        if (DisableBuiltInAnimation)
        {
            // Closes at timeOnScreen itself, while the animated way adds ShrinkTime: 2 seconds
            // against about 2.25.
            tweens.Wait(timeOnScreen, Close).For(Object);
            return;
        }
        // The last showing ended with the scale at 0, so it is reset before the shake.
        Transform.LocalScale = Vector3.One;
        Transform.ShakeScale(0.5f, 0.5f);
        Transform.ScaleTo(0, ShrinkTime).After(timeOnScreen).WhenDone(Close);
    }

    public virtual void Close()
    {
        Loop.Get<Tweens>().KillAll(Object);
        Object.ActiveSelf = false;
        Closed?.Invoke();
    }
}

public sealed class WaveStart : AWaveInformer;

public sealed class WaveBoss : AWaveInformer;

public sealed class Hord : AWaveInformer;

public sealed class Elite : AWaveInformer;

public sealed class CongratulationsSurvival : AWaveInformer;

public sealed class BattleStartCounter : AWaveInformer;

public sealed class BattleStartFight : AWaveInformer;
