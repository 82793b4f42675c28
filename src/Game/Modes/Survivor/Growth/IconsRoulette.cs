/*
 * Slides pictures through a few Rects that are used in turn, a timer starting each next one, until
 * Stop is called and the chosen icon lands at 0. SetIcons clears the stop mark, so it comes before
 * Show on each new run, and SetAbilityIcon has to come before the landing. Finish skips all the
 * sliding and puts the chosen icon in place at once.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Modes.Survivor.Growth;

/// <summary>Lets one picture after the other slide past, until the right one drops into its place. On the real clock.</summary>
public sealed class IconsRoulette : Component
{
    /// <summary>From here the last one bounces up.</summary>
    private const float Dip = 24;

    private readonly List<Surface> _icons = [];
    private Surface? _abilityIcon;
    private Tween _run;
    private bool _ready;
    private int _currentIndexImage;
    private int _currentIconsIndex;
    private float _rollDuratiion = 0.35f;
    private float _nextIconDealy = 0.2f;

    /// <summary>They take turns.</summary>
    public Rect[] Images { get; set; } = [];
    public float StartPoint { get; set; }
    public float EndPoint { get; set; }

    public void SetTimings(float rollDuration, float nextIconDelay) =>
        (_rollDuratiion, _nextIconDealy) = (rollDuration, nextIconDelay);

    /// <summary>Taken over once, mixed each time.</summary>
    public void SetIcons(IReadOnlyList<Surface> icons)
    {
        // Only the first list that isn't empty is kept; later calls just shuffle it again.
        if (_icons.Count == 0)
            _icons.AddRange(icons);
        ArrayUtils.RandomSort(_icons);
        _ready = false;
    }

    public void SetAbilityIcon(Surface? icon) => _abilityIcon = icon;

    /// <summary>With the next picture.</summary>
    public void Stop() => _ready = true;

    public void Show()
    {
        // With nothing to slide past, the chosen icon is shown at once.
        if (_icons.Count == 0)
        {
            Finish();
            return;
        }
        Rect image = Take(_icons[_currentIconsIndex]);
        Move(image, StartPoint, EndPoint, _rollDuratiion);
        // The wait may be shorter than the slide: with 0.2 and 0.35 seconds, two pictures move
        // together for 0.15, so one Rect alone would be cut short.
        _run = Loop.Get<Tweens>().Wait(_nextIconDealy, Next).For(this).InRealTime();
    }

    /// <summary>For whoever doesn't want to wait.</summary>
    public void Finish()
    {
        // Otherwise the waiting Next would start another slide over the finished picture.
        _run.Kill();
        foreach (Rect image in Images)
        {
            Loop.Get<Tweens>().KillAll(image);
            image.Object.ActiveSelf = false;
        }
        Take(_abilityIcon).At(0, 0);
    }

    private void Next()
    {
        _currentIndexImage = (_currentIndexImage + 1) % Images.Length;
        if (!_ready)
        {
            _currentIconsIndex = (_currentIconsIndex + 1) % _icons.Count;
            Show();
            return;
        }
        Rect image = Take(_abilityIcon);
        // Each half takes half the time: 0.175 seconds down to -24, then 0.175 back to 0.
        Move(image, StartPoint, -Dip, _rollDuratiion * 0.5f)
            .WhenDone(() => Move(image, -Dip, 0, _rollDuratiion * 0.5f).With(Ease.OutQuad));
    }

    private Rect Take(Surface? icon)
    {
        Rect image = Images[_currentIndexImage];
        // The Rect may still be moving from its last turn, and two tweens would pull at it.
        Loop.Get<Tweens>().KillAll(image);
        image.Object.ActiveSelf = icon is not null;
        image.Object.Require<Image>().Surface = icon;
        return image;
    }

    private static Tween Move(Rect image, float from, float to, float seconds)
    {
        image.At(0, from);
        return Tween.Value(from, to, seconds, y => image.At(0, y)).With(Ease.Linear).For(image).InRealTime();
    }
}
