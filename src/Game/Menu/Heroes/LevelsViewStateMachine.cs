using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Menu.Heroes.ViewStates;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Menu.Heroes;

/// <summary>
/// Turns drags, flicks and presses into moves of the row of heroes. It lies behind the buttons of the window and takes what
/// they leave.
/// </summary>
public sealed class LevelsViewStateMachine
    : StateMachineScene<LevelsViewStateMachine, LevelsViewStateMachine.Context>,
        IDragHandler,
        IClickHandler,
        IWindowUpdateHandler
{
    private FloatRingBuffer _deltas = null!;

    public enum DragState
    {
        None = 0,
        Started = 1,
        Active = 2,
        End = 3,
    }

    public Context Settings { get; } = new();

    public void Initialize(
        ILevelsScrollView scrollView,
        UIActiveLevelInfo selectedLevelInfo,
        LevelsSelectorService levelsSelector
    )
    {
        (Settings.scrollView, Settings.selectedLevelInfo, Settings.levelsSelector) = (
            scrollView,
            selectedLevelInfo,
            levelsSelector
        );
        _deltas = new FloatRingBuffer(Settings.autoSnapRingBufferSize);
        InitializeStateMachine(Settings);
    }

    /// <param name="isNewActAvailable">The player sees heroes for the first time: all of them, side by side.</param>
    public void SetupScrollState(bool isNewActAvailable)
    {
        (Settings.isSelected, Settings.isSelectAnimated) = (!isNewActAvailable, false);
        if (isNewActAvailable)
            StateMachine.GotoState<UnlockActAvailableState>();
        else
            StateMachine.GotoState<ChangeSelectState>();
    }

    /// <summary>Whatever was going on ends with the window.</summary>
    public void Leave() => StateMachine.GotoState<ClosedState>();

    public void PointerClick(in PointerEvent pointer) => Process();

    public void DragBegin(in PointerEvent pointer)
    {
        Settings.startDragTime = Clock.RealNow;
        Settings.startDragPos = pointer.Place;
        Settings.dragState = DragState.Started;
        Process();
    }

    public void Drag(in PointerEvent pointer)
    {
        Settings.dragState = DragState.Active;
        // Several steps may come in one frame.
        Settings.rawDragDelta += pointer.Delta;
        _deltas.Push(pointer.Delta.X);
    }

    public void DragEnd(in PointerEvent pointer)
    {
        // What came since the last frame still counts.
        if (Settings.dragState == DragState.Active)
            Process();
        double elapsed = Clock.RealNow - Settings.startDragTime;
        float way = pointer.Place.X - Settings.startDragPos.X;
        if (elapsed >= Settings.fastSwipeMinTime && elapsed <= Settings.fastSwipeMaxTime && way != 0)
            Settings.snapType = way < 0 ? ScrollSnapType.Right : ScrollSnapType.Left;
        else
        {
            float threshold = Settings.autoSnapThreshold;
            if (_deltas.Summ > 0)
                threshold = 1 - Math.Clamp(threshold, 0, 1);
            Settings.snapType = Settings.scrollView.ScrollDeltaT >= threshold ? ScrollSnapType.Right : ScrollSnapType.Left;
        }
        _deltas.Clear();
        Settings.dragState = DragState.End;
        Process();
    }

    public void OnUpdate() => Process();

    private void Process()
    {
        StateMachine.DoUpdate();
        (Settings.rawDragDelta, Settings.dragState, Settings.snapType) = (Vector2.Zero, DragState.None, ScrollSnapType.Closest);
    }

    /// <summary>What the states share. The first ones tune how it feels.</summary>
    public sealed class Context
    {
        public float scrollSensivity { get; set; } = 1;

        /// <summary>In seconds.</summary>
        public float fastSwipeMinTime { get; set; } = 0.1f;
        public float fastSwipeMaxTime { get; set; } = 0.5f;

        /// <summary>The share of the way to the next act that a slow drag must cover to go on there.</summary>
        public float autoSnapThreshold { get; set; } = 0.5f;
        public int autoSnapRingBufferSize { get; set; } = 40;

        public ILevelsScrollView scrollView { get; set; } = null!;
        public UIActiveLevelInfo selectedLevelInfo { get; set; } = null!;
        public LevelsSelectorService levelsSelector { get; set; } = null!;

        public Vector2 startDragPos { get; set; }
        public double startDragTime { get; set; }

        // For one update only.
        public Vector2 rawDragDelta { get; set; }
        public DragState dragState { get; set; }
        public ScrollSnapType snapType { get; set; }

        public bool isSelected { get; set; }
        public bool isSelectAnimated { get; set; }

        /// <summary>Where an arrow leads.</summary>
        public PhaseInfo? scrollToPhase { get; set; }
    }

    /// <summary>The last few numbers, and what they come to.</summary>
    public sealed class FloatRingBuffer(int size)
    {
        private readonly float[] _values = new float[size];
        private int _position;

        public float Summ => _values.Sum();

        public void Push(float value)
        {
            _values[_position] = value;
            _position = (_position + 1) % _values.Length;
        }

        public void Clear() => Array.Clear(_values);
    }
}
