/*
 * Tints a background image by a list of colours, one step per upgrade event from the aggregator it
 * listens to. A reset sets the first colour at once, while an upgrade blends to the next within
 * half a second of real time. Both kill a running blend, so two never write the tint together.
 */
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Modes.Floors.Chest;

public enum BgUpdateType
{
    Reset = 0,
    OnChestUpgrade = 1,
}

/// <summary>The sky behind a chest: the more is in it, the warmer.</summary>
public sealed class BgUpgrChanges : Component
{
    private const float ChangeTime = 0.5f;

    /// <summary>
    /// Before any reset, so a first upgrade leads to colour 0.
    /// </summary>
    private int _currColIndex = -1;
    private Tween _change;
    private LESAggregator? _aggregator;

    public Image BgBase { get; set; } = null!;
    public IReadOnlyList<Colour> UpgradeColor { get; set; } = [];

    /// <summary>Follows the stage of its window.</summary>
    public void Listen(LESAggregator aggregator)
    {
        // Listening twice to the same aggregator would register the handler again.
        if (_aggregator == aggregator)
            return;
        _aggregator = aggregator;
        aggregator.AddCodeEventListener<BgUpdateType>(this, Follow);
    }

    public void ResetBg()
    {
        _currColIndex = 0;
        if (UpgradeColor.Count == 0)
            Log.Error("No start bg color");
        else
            SetBgsColor(UpgradeColor[0]);
    }

    public void UpgradeBg()
    {
        _currColIndex++;
        // Past the last colour the tint stays as it is: with three colours, a third upgrade after
        // a reset changes nothing.
        if (_currColIndex >= UpgradeColor.Count)
            return;
        // Read from the image, not from the list, so a blend cut short goes on from where it
        // stands.
        Colour from = BgBase.Tint;
        Colour to = UpgradeColor[_currColIndex];
        _change.Kill();
        _change = Loop.Get<Tweens>().Value(from, to, ChangeTime, colour => BgBase.Tint = colour).InRealTime().For(this);
    }

    public void SetBgsColor(Colour colour)
    {
        _change.Kill();
        BgBase.Tint = colour;
    }

    private void Follow(BgUpdateType what)
    {
        if (what == BgUpdateType.Reset)
            ResetBg();
        else
            UpgradeBg();
    }
}
