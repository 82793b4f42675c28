/*
 * Hides the screen while phases change, and tells the caller when it is covered or free again.
 * Show and Hide hand the work to the custom cover if there is one, and otherwise fade a black
 * image that WhenCreated builds. Both ways finish in End, which calls back and then dispatches the
 * finish event. IsOn lets a second Show skip the covering.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Animations;
using Toolkit.Observer;

namespace Game.Shell.Covers;

/// <summary>Covers the screen between two phases: in black, or with whatever cover the game brings.</summary>
public sealed class BlackCover : EBehaviour
{
    public const int Layer = 900;

    private Image _coverImg = null!;
    private ICover? _customCover;

    public bool IsOn { get; private set; }

    internal static BlackCover Create(SceneObject parent, Template? customCover)
    {
        SceneObject root = parent.AddCanvas("Cover", Layer);
        BlackCover cover = root.Add<BlackCover>();
        if (customCover is not null)
            cover.ReplaceCover(customCover.Create(parent.Loop.Lasting, root).Require<ICover>());
        return cover;
    }

    /// <summary>
    /// Needs the black image, so WhenCreated must have run before.
    /// </summary>
    public void ReplaceCover(ICover cover)
    {
        _coverImg.Enabled = false;
        _customCover = cover;
    }

    public void Show(float duration, int levelIndex, Action? callback = null)
    {
        // Already covered: nothing is drawn anew, but the caller still gets its callback, within
        // this call.
        if (IsOn)
        {
            End(callback);
        }
        else if (_customCover is not null)
        {
            // Set first: the cover may call back at once, and what follows may ask.
            IsOn = true;
            _customCover.Show(levelIndex, () => End(callback));
        }
        else
        {
            _coverImg.Enabled = true;
            Fade(
                1,
                duration,
                Ease.OutSine,
                () =>
                {
                    // Black counts as on only once the fade is over, yet before the callback runs,
                    // which may ask.
                    IsOn = true;
                    End(callback);
                }
            );
        }
    }

    public void Hide(float duration)
    {
        // No longer on from its first moment: a phase that ends while the cover still fades must be covered anew.
        IsOn = false;
        if (_customCover is not null)
        {
            _customCover.Hide(() => End(null));
            return;
        }
        Fade(
            0,
            duration,
            Ease.InSine,
            () =>
            {
                // Switched off only when fully transparent; any earlier and the fade would be cut
                // short.
                _coverImg.Enabled = false;
                End(null);
            }
        );
    }

    public void OnStartProgression() => _customCover?.OnStartProgress();

    public void OnLoadPercent(float val) => _customCover?.OnPercentLoad(val);

    public void OnEndProgression() => _customCover?.OnEndProgress();

    protected override void WhenCreated()
    {
        SceneObject black = Object.AddChild("Black");
        black.Add<Rect>();
        black.Add<Curtain>();
        _coverImg = black.Add<Image>();
        _coverImg.Tint = Colour.Black.WithOpacity(0);
        _coverImg.Enabled = false;
    }

    /// <summary>
    /// The callback comes before the event, so listeners find its work already done.
    /// </summary>
    private void End(Action? callback)
    {
        callback?.Invoke();
        DispatchEvent(new ERespond(DispatchedType.Process_End_Finish));
    }

    private void Fade(float opacity, float duration, Ease ease, Action done)
    {
        // With no tween left running there may be nothing to wait for, so the end is reported here
        // at once.
        Tween fade = _coverImg.FadeTo(opacity, duration).With(ease).WhenDone(done);
        if (!fade.IsRunning)
            done();
    }
}
