using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Utils;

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

    private Action? _onDestroyed;
    private float _prevPercent;
    private int _prevPhase = -1;
    private bool _isStartLoading;
    private bool _isLoaded;
    private bool _isLeaving;

    /// <summary>The screen that is there begins to leave. Its listeners go with it.</summary>
    public static event Action? OnDestroyed
    {
        add => Current?._onDestroyed += value;
        remove => Current?._onDestroyed -= value;
    }

    public SurvivorCover SurvivorCover { get; set; } = null!;
    public string TextLoadProjectContext { get; set; } = "";
    public string TextLoadInitScene { get; set; } = "";
    public string TextLoadTargetScene { get; set; } = "";

    /// <summary>Seconds in which the bar creeps from end to end if no one reports.</summary>
    public float TotalProgressFakeTime { get; set; } = 8;
    public int TotalLoadPhases { get; set; } = 3;
    public float StartPercentValue { get; set; }

    /// <summary>False once it is on its way out.</summary>
    public static new bool HasInstance => Current is not null;

    private static FirstLoadScreen? Current =>
        SingletonBehavior<FirstLoadScreen>.HasInstance && !Instance._isLeaving ? Instance : null;

    /// <summary>How much of the bar is filled.</summary>
    public float Shown => _prevPercent;

    /// <summary>Lets the player see what lies behind. Without a screen nothing happens.</summary>
    public static void Destroy()
    {
        if (Current is not { } screen)
            return;
        screen._isLeaving = true;
        Action? listeners = screen._onDestroyed;
        screen._onDestroyed = null;
        Faults.CallEach(listeners);
        if (screen._isLoaded)
            screen.Object.Destroy();
        else
            screen.OnEndProgress();
    }

    public void OnStartProgress()
    {
        if (_isStartLoading)
            return;
        _isStartLoading = true;
        SurvivorCover.OnStartProgress();
    }

    /// <param name="value">The share of this stage, or of the whole bar for a creeping one.</param>
    public void OnPercentLoad(float value, int stage, bool isCreeping = false, bool useAnim = true)
    {
        if (stage != _prevPhase)
        {
            SurvivorCover.SetProgressText(TextOf(stage));
            _prevPhase = stage;
        }
        if (!isCreeping)
            value = (stage + value) / TotalLoadPhases;
        _prevPercent = MathF.Max(_prevPercent, MathF.Min(value, (stage + 1f) / TotalLoadPhases));
        SurvivorCover.OnPercentLoadDirect(_prevPercent, useAnim);
    }

    /// <summary>All is loaded: the bar stands still, and the player sees what lies behind.</summary>
    public void OnEndProgress()
    {
        if (_isLoaded)
            return;
        _isLoaded = true;
        SurvivorCover.Items.BlocksPointer = false;
        SurvivorCover.Hide(() =>
        {
            if (_isLeaving)
                Object.Destroy();
        });
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (!IsTheInstance)
            return;
        OnStartProgress();
        OnPercentLoad(StartPercentValue, Permanent, isCreeping: true, useAnim: false);
    }

    protected override void EveryFrame()
    {
        if (_isStartLoading && !_isLoaded)
            OnPercentLoad(_prevPercent + Clock.RealDelta / TotalProgressFakeTime, _prevPhase, isCreeping: true);
    }

    private string TextOf(int stage) =>
        stage switch
        {
            Permanent => TextLoadProjectContext,
            InitialScene => TextLoadInitScene,
            TargetScene => TextLoadTargetScene,
            _ => "",
        };
}
