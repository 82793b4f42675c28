/*
 * Writes a passing name at each interval and ends on the chosen one. Show starts a single wait;
 * when it runs out, Next writes a name and calls Show again. SetTexts and SetAbilityName prepare a
 * run, Stop lets the next step end it, and Finish ends it at once.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Modes.Survivor.Growth;

/// <summary>Flips through names until it stops at the right one. On the real clock.</summary>
public sealed class TextRoulete : Component
{
    private readonly List<string> _textValues = [];
    private string _textValue = "";
    private Tween _run;
    private bool _ready;
    private int _currentIconsIndex;
    private float _nextIconDealy = 0.2f;

    public Label Text { get; set; } = null!;

    public void SetTimings(float nextIconDelay) => _nextIconDealy = nextIconDelay;

    /// <summary>Taken over once, mixed each time.</summary>
    public void SetTexts(IReadOnlyList<string> values)
    {
        if (_textValues.Count == 0)
            _textValues.AddRange(values);
        ArrayUtils.RandomSort(_textValues);
        // Clears an earlier Stop, or the next run would end at its first step.
        _ready = false;
    }

    public void SetAbilityName(string text) => _textValue = text;

    public void Stop() => _ready = true;

    public void Show() => _run = Loop.Get<Tweens>().Wait(_nextIconDealy, Next).For(this).InRealTime();

    /// <summary>For whoever doesn't want to wait.</summary>
    public void Finish()
    {
        // Otherwise the pending step could write a passing name over the final one.
        _run.Kill();
        Text.Text = _textValue;
    }

    private void Next()
    {
        if (_ready || _textValues.Count == 0)
        {
            Text.Text = _textValue;
            return;
        }
        // Moves on before it reads: with three names and the index at 0, it shows places 1, 2, 0
        // and so on.
        _currentIconsIndex = (_currentIconsIndex + 1) % _textValues.Count;
        Text.Text = _textValues[_currentIconsIndex];
        Show();
    }
}
