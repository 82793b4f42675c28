using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Running;
using Toolkit.Texts;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Modes.Floors.Display;

/// <summary>How far a floor has been cleared. Only rooms with a fight count.</summary>
/// <param name="nextInterestRoomNum">The next one with a boss or a chest, from 1.</param>
public readonly record struct PhaseProgressBarData(
    int completeRoomsOnFloor,
    int totalCompleteRoomsCount,
    int totalPhaseRoomsCount,
    int? nextInterestRoomNum
);

/// <summary>
/// A strip of the rooms that are still ahead, from the one that was just cleared. It goes by itself, on the battle's clock: a
/// pause holds it.
/// </summary>
public sealed class UIGameProgressWindow : UIWindowBase
{
    private const float ShowTime = 2;
    private const float TransitionFillTime = 1;

    private DataProvider<TimeService>? _clock;
    private PhaseProgressBarData _currData;
    private float _shown;

    /// <summary>Stands in the middle, however many rooms there are.</summary>
    public Rect Strip { get; set; } = null!;

    /// <summary>From left to right.</summary>
    public UIGameProgressItem[] RoomItems { get; set; } = [];

    /// <summary>Between each room and the next.</summary>
    public Slider[] RoomTransitions { get; set; } = [];

    /// <summary>Names a room of interest that lies beyond the strip.</summary>
    public Label SpecialText { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public void Construct(DataProvider<TimeService>? clock = null) => _clock = clock;

    public override void OnCreated() => RegisterDataListener<PhaseProgressBarData>(data => _currData = data);

    public override void OnOpening()
    {
        (_, int done, int total, int? special) = _currData;
        int ahead = Math.Max(total - done, 0);
        for (int i = 0; i < RoomItems.Length; i++)
        {
            RoomItems[i].Object.ActiveSelf = i <= ahead;
            if (i <= ahead)
                RoomItems[i].SetData(done + i, isActive: i == 0, isSpecial: done + i == special);
        }
        for (int i = 0; i < RoomTransitions.Length; i++)
        {
            RoomTransitions[i].SetSilently(0);
            RoomTransitions[i].Object.ActiveSelf = i < ahead;
        }
        float width = RoomItems[Math.Min(ahead, RoomItems.Length - 1)].Object.Require<Rect>().AnchoredPosition.X;
        Strip.AnchoredPosition = Strip.AnchoredPosition with { X = -width / 2 };
        bool isFar = special > done + RoomItems.Length - 1 && special <= total;
        SpecialText.Object.Parent!.ActiveSelf = isFar;
        if (isFar)
            SpecialText.AppendFormat("{0}", special!.Value).End();
        _shown = 0;
    }

    public override void OnUpdate()
    {
        float before = _shown;
        _shown += Clock.Delta * (_clock?.Value?.timeScale ?? 1);
        if (RoomTransitions.Length > 0 && RoomItems.Length > 1)
        {
            RoomTransitions[0].SetSilently(MathF.Min(_shown / TransitionFillTime, 1));
            if (before < TransitionFillTime && _shown >= TransitionFillTime)
            {
                RoomItems[1].SetIsVisualActive(true);
                RoomItems[1].PlayIsSelectedAnim();
            }
        }
        if (_shown >= ShowTime)
            CloseWindow();
    }
}
