/*
 * Shows one newly unlocked part at a time, as a swaying figure with its name, description and
 * stats. Data that comes while the window is closed becomes the part to show; data that comes
 * while it is opening or open joins a queue. The close button closes the window and requests it
 * again for each queued entry, so the queue is passed through the same listener once more.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Hero.Catalogue;
using Game.Hero.Stats;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Merge.Shows;

/// <summary>Introduces a kind of part that the player has for the first time.</summary>
public sealed class BodyPartUnlock3DWindow : WorldUIWindowBase
{
    private const float Size = 1.9f;
    private const float GrowTime = 0.45f;

    /// <summary>In degrees.</summary>
    private const float Turn = 50;
    private const float TurnTime = 1.8f;

    /// <summary>A gift may bring several at once: each has its own turn.</summary>
    private readonly List<BodyPartUnlockData> _waiting = [];
    private IBodyPartsDB _bodyItemsData = null!;
    private BodyPartUnlockData? _windowData;

    public Label ItemNameText { get; set; } = null!;
    public Label ItemDescText { get; set; } = null!;
    public UIStatsLabels StatLabels { get; set; } = null!;
    public Button CloseWindowButton { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public void Construct(IBodyPartsDB bodyItemsData) => _bodyItemsData = bodyItemsData;

    public override void OnCreated()
    {
        base.OnCreated();
        CloseWindowButton.Clicked.Add(GoOn);
        RegisterDataListener<BodyPartUnlockData>(data =>
        {
            if (State is WindowState.Opening or WindowState.Opened)
                _waiting.Add(data);
            else
                _windowData = data;
        });
    }

    public override void OnOpening()
    {
        // Stops before the base opens if there is no data or the catalogue can't supply the part,
        // since all that follows needs both.
        if (
            _windowData is not { } data
            || !_bodyItemsData.TryRead(data.partType, data.levelIndex, out ItemData item, out PlayerItemData kind)
        )
        {
            Log.Warning("BodyPartUnlock3DWindow - No data passed or it's null. This window will closed.");
            CloseWindow();
            return;
        }
        base.OnOpening();
        SceneObject figure = PartFigures.Make(Object.Scene!, item);
        SetContent(figure, PartFigures.PlaceOf(item));
        figure.Transform.ScaleTo(Size, GrowTime).With(Ease.OutBack);
        ShowFromBothSides(figure.Transform);
        ItemNameText.Text = kind.itemName is "" ? "No Name" : kind.itemName;
        ItemDescText.Text = kind.itemDesc is "" ? "No Description" : kind.itemDesc;
        StatLabels.HideAll();
        // Both stats were hidden just before, so a part with 0 health or damage shows no line for
        // it.
        if (item.HealthInAll > 0)
            StatLabels.ShowStat(StatType.hp, 0, item.HealthInAll);
        if (item.AdditionalDamageValue > 0)
            StatLabels.ShowStat(StatType.damage, 0, item.AdditionalDamageValue);
    }

    private static void ShowFromBothSides(Transform figure)
    {
        // Starts 25 degrees to one side, so that the turn of 50 ends 25 degrees to the other.
        // PingPong then swings it back and forth, 1.8 seconds each way.
        figure.LocalRotation *= Angles.ToRotation(new(0, -Turn / 2, 0));
        figure.RotateBy(new(0, Turn, 0), TurnTime).With(Ease.InOutSine).Forever(Repeat.PingPong);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        DestroyAllContentItems();
        _windowData = null;
        // Whatever still waits is dropped with the window; GoOn takes its copy beforehand.
        _waiting.Clear();
    }

    private void GoOn()
    {
        // A double click must not wave the next one away unseen.
        if (State != WindowState.Opened)
            return;
        // A copy, because closing empties the list, and showing the entries again may add to it
        // during the loop.
        BodyPartUnlockData[] next = [.. _waiting];
        CloseWindow(forceClose: next.Length > 0);
        // Once the first entry has the window opening, the listener puts the later ones back in
        // the queue, in the same order.
        foreach (BodyPartUnlockData data in next)
            UIEvents.ShowWindow(Screens3D.UnlockBodyPart, data);
    }
}
