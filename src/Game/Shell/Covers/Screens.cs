using Toolkit.Observer;

namespace Game.Shell.Covers;

/// <summary>Hides the change of scenes.</summary>
public interface ICover
{
    /// <param name="levelIndex">The level that was played or comes; -1 before the first.</param>
    void Show(int levelIndex, Action? onEnd);

    void Hide(Action? onEnd);

    void OnStartProgress();

    /// <param name="val">How much of the scene is loaded, 0 to 1.</param>
    void OnPercentLoad(float val);

    void OnEndProgress();
}

/// <summary>A screen that the framework shows round the phases.</summary>
public abstract class APhaseScreen : EBehaviour
{
    public virtual void Activate(object?[] data) { }

    public virtual void OnDeactivate() { }
}

/// <summary>A screen that the player leaves: it says so by deactivating itself.</summary>
public abstract class AGameScreen : APhaseScreen
{
    public override void OnDeactivate() => DispatchEvent(new ERespond(DispatchedType.Process_End_Finish));
}

/// <summary>For games that begin without an intro.</summary>
public sealed class CustomStraelIntro : APhaseScreen;

/// <summary>For games whose cover says all there is to say.</summary>
public sealed class CustomLoading : APhaseScreen;
