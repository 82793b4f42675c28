/*
 * Shows the stars and the words for a chest's reward. RewardInfoManager passes star calls on to
 * StarsViewer and fills three labels, hiding level and value when they are 0. Reset comes first
 * for each chest; it lights one star and hides the labels. The manager remembers the last value
 * told, so that a later running count can start from it.
 */
using System.Collections;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Modes.Floors.Chest;

/// <summary>The stars that a chest has shown so far. It always has one.</summary>
public sealed class StarsViewer : Component
{
    /// <summary>
    /// Index of the last lit star; -1 means none. All stars up to it are active.
    /// </summary>
    private int _activeStarIndex = -1;

    public IReadOnlyList<SceneObject> Stars { get; set; } = [];

    /// <param name="fullReset">Not even the first one is left.</param>
    public void Reset(bool fullReset)
    {
        // Min gives 0, the first star, or -1 when the list is empty.
        _activeStarIndex = fullReset ? -1 : Math.Min(0, Stars.Count - 1);
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].ActiveSelf = i <= _activeStarIndex;
    }

    public void ShowNextStar()
    {
        // Further calls do nothing once the last star is lit, or if there are none.
        if (_activeStarIndex >= Stars.Count - 1)
            return;
        SceneObject star = Stars[++_activeStarIndex];
        star.ActiveSelf = true;
        // Starts from nothing, so that the star visibly grows into its place.
        star.Transform.LocalScale = System.Numerics.Vector3.Zero;
        star.Transform.ScaleTo(1, 0.4f).With(Ease.OutBack).InRealTime();
    }
}

/// <summary>Says what has come out of a chest.</summary>
public sealed class RewardInfoManager : Component
{
    private const float CountTime = 1;

    private double _shownValue;

    public StarsViewer StarsViewer { get; set; } = null!;
    public Label RewardName { get; set; } = null!;
    public Label RewardLevel { get; set; } = null!;
    public Label RewardValue { get; set; } = null!;

    public void Reset()
    {
        StarsViewer.Reset(fullReset: false);
        foreach (Label text in (ReadOnlySpan<Label>)[RewardName, RewardLevel, RewardValue])
            text.Object.ActiveSelf = false;
    }

    public void ShowNextStar() => StarsViewer.ShowNextStar();

    /// <param name="level">Not shown if it is 0; nor is a value of 0.</param>
    public void ShowRewardInfo(string name, int level, double value)
    {
        (RewardName.Object.ActiveSelf, RewardName.Text) = (true, name);
        RewardLevel.Object.ActiveSelf = level > 0;
        RewardLevel.AppendFormat("Level {0}", level).End();
        ShowValue(value);
        _shownValue = value;
    }

    /// <summary>The value runs up to the new one.</summary>
    public IEnumerator ShowRewardInfoRunning(string name, int level, double value)
    {
        // Must be read before ShowRewardInfo, which overwrites it with the new value.
        double from = _shownValue;
        ShowRewardInfo(name, level, value);
        for (double start = Clock.RealNow; Clock.RealNow < start + CountTime; )
        {
            // From 100 to 250, half a second in shows 175. The first pass runs before the first
            // yield and so replaces the final value that ShowRewardInfo has just written.
            ShowValue(from + (value - from) * (Clock.RealNow - start) / CountTime);
            yield return null;
        }
        // The loop ends just short of or past the full time, so the exact value is set here.
        ShowValue(value);
    }

    private void ShowValue(double value)
    {
        RewardValue.Object.ActiveSelf = value > 0;
        RewardValue.Append("+").AppendAmount(value).End();
    }
}
