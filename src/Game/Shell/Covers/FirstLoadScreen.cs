using Engine.Scenes;
using Game.Toolkit.Utils;

namespace Game.Shell.Covers;

/// <summary>
/// Stands from the start of the game until the first phase can be seen. Its bar creeps on between two reports,
/// never past the end of a stage and never back.
/// </summary>
public sealed class FirstLoadScreen : SingletonBehavior<FirstLoadScreen>
{
    // The stages of a start.
    public const int Permanent = 0;
    public const int InitialScene = 1;
    public const int TargetScene = 2;

    private const int Stages = 3;

    /// <summary>How long the bar takes if no one reports.</summary>
    private const float CreepSeconds = 8;

    private static readonly string[] s_stageTexts = ["Kneading monsters", "Lighting the torches", "Opening the gates"];

    private float _prevPercent;
    private int _prevPhase = -1;
    private bool _isLoaded;

    public SurvivorCover Cover { get; set; } = null!;

    /// <summary>False once it is on its way out.</summary>
    public static new bool HasInstance => SingletonBehavior<FirstLoadScreen>.HasInstance && !Instance._isLoaded;

    /// <summary>How much of the bar is filled.</summary>
    public float Shown => _prevPercent;

    /// <summary>Lets the player see what lies behind. Without a screen nothing happens.</summary>
    public static void Destroy()
    {
        if (HasInstance)
            Instance.OnEndProgress();
    }

    /// <param name="value">The share of this stage, or of the whole bar for a creeping one.</param>
    public void OnPercentLoad(float value, int stage, bool isCreeping = false, bool useAnim = true)
    {
        if (stage != _prevPhase)
        {
            Cover.SetProgressText(s_stageTexts.ElementAtOrDefault(stage) ?? "");
            _prevPhase = stage;
        }
        if (!isCreeping)
            value = (stage + value) / Stages;
        _prevPercent = MathF.Max(_prevPercent, MathF.Min(value, (stage + 1f) / Stages));
        Cover.OnPercentLoadDirect(_prevPercent, useAnim);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Cover.OnStartProgress();
        OnPercentLoad(0, Permanent, isCreeping: true, useAnim: false);
    }

    protected override void EveryFrame()
    {
        if (!_isLoaded)
            OnPercentLoad(_prevPercent + Clock.RealDelta / CreepSeconds, _prevPhase, isCreeping: true);
    }

    private void OnEndProgress()
    {
        _isLoaded = true;
        Cover.Items.BlocksPointer = false;
        Cover.Hide(Object.Destroy);
    }
}
