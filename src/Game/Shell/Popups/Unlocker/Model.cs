/*
 * Plays the celebration of an unlocked item, one at a time. Show starts it or queues the request;
 * when the lock has shaken, UnlockItem brings up the close button, whose click runs
 * ContinueAndClose and sends the icon off. Arrive then reports the item as done and shows the next
 * in the queue, or ends the popup. _isRunning guards this path, and StopSequence has to clear it
 * and end the tweens before anyone is told.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Popups.Unlocker;

/// <summary>
/// A locked icon shakes its lock off and, once the player has seen it, flies to its place in the menu.
/// What else is unlocked meanwhile waits for its turn. It keeps real time: a pause would leave the player in the dark.
/// </summary>
public sealed class Model : AbaseModel
{
    /// <summary>
    /// Times the size the icon has in the menu: one of 80 by 80 is shown at 200 by 200 and shrinks
    /// back in flight.
    /// </summary>
    private const float LockedSize = 2.5f;
    private const float FlightTime = 0.6f;
    private static readonly Colour s_locked = new(0.5f, 0.5f, 0.5f);

    private readonly Queue<UnlockData> _queueUnlocks = [];
    /// <summary>
    /// The resting state, read once in Init. It has to be read before the first Show, which sets
    /// the box to zero scale.
    /// </summary>
    private Vector3 _initUnlockBoxScale;
    private Vector3 _initItemIconScale;
    private Vector3 _initItemIconPos;
    private Tween _loopScalingIcon;
    /// <summary>
    /// Means something only while _isRunning, or in Arrive just after it.
    /// </summary>
    private UnlockData _current;
    private bool _isRunning;

    public required Image IconImage { get; init; }
    public required Image LockIcon { get; init; }
    public required Image BlackCover { get; init; }
    public required Transform UnlockBox { get; init; }
    public required Button CloseBtn { get; init; }

    /// <summary>What surrounds the icon; it goes with the cover.</summary>
    public CanvasGroup? Frame { get; init; }
    public Label? TitleField { get; init; }
    public Label? MessField { get; init; }
    public Colour StartCoverColor { get; init; } = Colour.Black.WithOpacity(0.9f);
    public Colour EndCoverColor { get; init; } = Colour.Clear;

    private Rect IconRect => IconImage.Object.Require<Rect>();

    public override void Init()
    {
        _initUnlockBoxScale = UnlockBox.LocalScale;
        _initItemIconScale = IconImage.Transform.LocalScale;
        _initItemIconPos = IconImage.Transform.Position;
        CloseBtn.Clicked.Add(ContinueAndClose);
    }

    public void Show(UnlockData request)
    {
        if (_isRunning)
        {
            _queueUnlocks.Enqueue(request);
            return;
        }
        (_isRunning, _current) = (true, request);
        TitleField?.Text = request.title;
        MessField?.Text = request.message;
        IconImage.Surface = request.Icon;
        Faults.CallEach(request.OnStart);

        // Hidden until the shake is done, so the flight can't begin while the lock is still on.
        CloseBtn.Object.ActiveSelf = false;
        (LockIcon.Tint, IconImage.Tint, BlackCover.Tint) = (Colour.White, s_locked, StartCoverColor);
        LockIcon.Transform.LocalScale = Vector3.One;
        Frame?.Alpha = 1;
        IconRect.SizeDelta = request.IconSize * LockedSize;
        UnlockBox.LocalScale = Vector3.Zero;
        UnlockBox.ScaleTo(_initUnlockBoxScale, 0.75f).With(Ease.OutBack).InRealTime();
        // Swings between the resting scale and 1.25 times it without end, until ContinueAndClose
        // kills it.
        _loopScalingIcon = IconImage.Transform.ScaleTo(_initItemIconScale * 1.25f, 1).Forever(Repeat.PingPong).InRealTime();
        LockIcon.Transform.ShakeScale(1, 1.2f).With(Ease.InSine).After(1).InRealTime().WhenDone(UnlockItem);
    }

    public void UnlockItem()
    {
        (LockIcon.Tint, IconImage.Tint) = (Colour.Clear, Colour.White);
        CloseBtn.Object.ActiveSelf = true;
    }

    public void ContinueAndClose()
    {
        // The swing may stop at any scale, so the icon is eased back to its resting one below.
        _loopScalingIcon.Kill();
        // A second click would start a second flight.
        CloseBtn.Object.ActiveSelf = false;
        Tweens tweens = Loop.Get<Tweens>();
        Transform icon = IconImage.Transform;
        icon.ScaleTo(_initItemIconScale, 0.25f).With(Ease.OutSine).InRealTime();
        tweens.Value(IconRect.SizeDelta, _current.IconSize, 0.5f, size => IconRect.SizeDelta = size).InRealTime().For(IconImage);
        // Starts from the colour that Show has set, so the cover fades without a jump.
        tweens.Value(StartCoverColor, EndCoverColor, FlightTime, colour => BlackCover.Tint = colour).InRealTime().For(BlackCover);
        // Tied to the cover, because StopSequence ends the tweens of the cover but doesn't know
        // the frame.
        tweens.Value(1f, 0, FlightTime, alpha => Frame?.Alpha = alpha).InRealTime().For(BlackCover);
        // Without a target the icon stays where it is, and the flight only takes its time before
        // Arrive.
        icon.MoveTo(_current.TargetPos ?? _initItemIconPos, FlightTime).With(Ease.InBack).InRealTime().WhenDone(Arrive);
    }

    /// <summary>Closed in the middle of it, everything still counts as unlocked, and the next celebration starts afresh.</summary>
    public override void OnLeft()
    {
        if (!_isRunning)
            return;
        StopSequence();
        // Copied and cleared before the callbacks, so one that calls Show starts a new celebration
        // that isn't counted as missed. With A on screen and B and C waiting, OnDone runs for A, B
        // and C in that order, for B and C without an OnStart.
        UnlockData[] missed = [_current, .. _queueUnlocks];
        _queueUnlocks.Clear();
        foreach (UnlockData request in missed)
            Faults.CallEach(request.OnDone);
    }

    private void Arrive()
    {
        // _isRunning must be off before OnDone, or a Show from there would only queue.
        StopSequence();
        Faults.CallEach(_current.OnDone);
        // That may have unlocked the next thing, which is on the screen by now.
        if (_isRunning)
            return;
        // If OnDone of A has shown C while B waits, B stays queued until C arrives.
        if (_queueUnlocks.TryDequeue(out UnlockData next))
            Show(next);
        else
            OnDone?.Invoke();
    }

    private void StopSequence()
    {
        _isRunning = false;
        Tweens tweens = Loop.Get<Tweens>();
        foreach (Component moved in (ReadOnlySpan<Component>)[IconImage, LockIcon, BlackCover])
            tweens.KillAll(moved.Object);
        tweens.KillAll(UnlockBox);
        // Show doesn't place the icon, so after a flight it has to be brought home here.
        IconImage.Transform.Position = _initItemIconPos;
    }
}
