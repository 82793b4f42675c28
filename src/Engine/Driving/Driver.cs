/*
 * Turns one line of text into a step, carries it out by feeding input events to the game frame by
 * frame, and answers with one line. All time passes through Frame, so waits and durations are
 * counts of equal frames, not real seconds. Steps find their targets through the screen or the
 * handbook and let frames run until these rest. Errors reach the driver through Hear and are
 * checked when a step ends, so a step can fail although its input went through.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Input;
using Engine.Interface;

namespace Engine.Driving;

/// <summary>
/// Plays the game by steps, touching it through made-up input alone. Every frame is equally long
/// and none is drawn unless a picture is wanted, so a run repeats exactly and as fast as the machine allows.
/// </summary>
/// <param name="save">Draws the current frame into a file; nothing when the game runs without drawing.</param>
/// <param name="afterFrame">Runs after each frame, for whoever wants to watch.</param>
public sealed class Driver(GameRun run, Action<string>? save, Action? afterFrame = null)
{
    private const float FrameSeconds = 1 / 60f;

    /// <summary>A moving finger is seen in several places on its way.</summary>
    private const int DragFrames = 12;

    /// <summary>How long a tap waits for its target: windows take a moment to fade in.</summary>
    private const float TapPatience = 3;

    // In pixels.
    private const float AimedWithin = 5;
    private const float SlowsWithin = 90;
    private const float LeastTilt = 0.3f;

    private readonly ScreenReader _screen = new(Stage.Of(run.Loop));
    private readonly Handbook _handbook = run.Loop.Get<Handbook>();
    private readonly List<InputEvent> _events = [];
    /// <summary>
    /// The first error heard since the last step ended. It is volatile so that one logged on
    /// another thread is seen here.
    /// </summary>
    private volatile string? _error;
    /// <summary>
    /// Where the finger was last carried, so that a Drop in a later step lifts it at the same
    /// place.
    /// </summary>
    private Vector2 _pointer;

    /// <summary>An error in the log fails the step in which it came.</summary>
    public void Hear(LogLine line)
    {
        if (line.Level == LogLevel.Error)
            _error ??= line.Cause is null ? line.Text : $"{line.Text} {line.Cause.Message}";
    }

    /// <summary>"ok", "ok ANSWER" or "failed REASON", always one line.</summary>
    public string Do(string line)
    {
        string answer;
        try
        {
            // A line that holds no step still answers "ok", unless an error has been logged since
            // the last one.
            answer = Step.Parse(line) is { } step ? Do(step) : "";
            if (_error is { } error)
                throw new StepFailedException($"The game logged an error: {error}");
            answer = $"ok {answer}";
        }
        catch (Exception failure) when (failure is StepFailedException or FormatException)
        {
            answer = $"failed {failure.Message}";
        }
        // Cleared after success and failure alike, so one error fails one step and not those after
        // it.
        _error = null;
        return answer.TrimEnd().ReplaceLineEndings(" / ");
    }

    private string Do(Step step)
    {
        switch (step.Kind)
        {
            case StepKind.Wait:
                if (!RunUntil(() => _screen.Shows(step.Subject), step.Seconds))
                    throw new StepFailedException(
                        $"'{step.Subject}' did not come within {step.Seconds} s. The screen says: {string.Join(", ", _screen.Texts())}"
                    );
                break;
            case StepKind.Tap:
                Vector2 target = Find(step.Subject);
                // Without drag frames this is a move and a press, each in its own frame; Drop adds
                // the release.
                Carry(target, target, frames: 0);
                Drop();
                break;
            case StepKind.Touch:
                Vector2 place = Find(step.Subject);
                // Unlike a tap, the whole touch falls into a single frame, so the game must cope
                // with press and release arriving together.
                Frame(
                    new InputEvent(InputKind.PointerMove, place),
                    new InputEvent(InputKind.PointerDown, place),
                    new InputEvent(InputKind.PointerUp, place)
                );
                Frame();
                break;
            case StepKind.Drag or StepKind.Carry:
                Vector2 from = Find(step.Subject);
                // Both ends are found before the finger goes down. Carry leaves it down for a
                // later Drop, with other steps possible in between.
                Carry(from, Find(step.Target), DragFrames);
                if (step.Kind == StepKind.Drag)
                    Drop();
                break;
            case StepKind.Drop:
                Drop();
                break;
            case StepKind.Stick:
                // The vertical axis is turned round: a tilt of (0, 1) is sent as (0, -1). Aim
                // sends pixel directions as they are, so down is positive for the stick.
                Frame(new InputEvent(InputKind.PadAxis, step.Tilt * new Vector2(1, -1), PadCodes.LeftStick));
                // The frame that tilted the stick counts towards the time: one second is that
                // frame and 59 more before it is let go.
                Run(step.Seconds - FrameSeconds);
                Frame(new InputEvent(InputKind.PadAxis, Vector2.Zero, PadCodes.LeftStick));
                break;
            case StepKind.Key:
                Frame(new InputEvent(InputKind.KeyDown, Code: step.Subject));
                Frame(new InputEvent(InputKind.KeyUp, Code: step.Subject));
                break;
            case StepKind.Hold:
                Frame(new InputEvent(InputKind.KeyDown, Code: step.Subject));
                Run(step.Seconds - FrameSeconds);
                Frame(new InputEvent(InputKind.KeyUp, Code: step.Subject));
                break;
            case StepKind.Pad:
                Frame(new InputEvent(InputKind.PadButtonDown, Code: step.Subject));
                Frame(new InputEvent(InputKind.PadButtonUp, Code: step.Subject));
                break;
            case StepKind.Aim:
                Aim(Find(step.Subject));
                break;
            case StepKind.Haul:
                Aim(Find(step.Subject));
                Frame(new InputEvent(InputKind.PadButtonDown, Code: PadCodes.South));
                // The target is looked for only now, with the button held, so it may be something
                // that appears once the haul has begun.
                Aim(Find(step.Target));
                Frame(new InputEvent(InputKind.PadButtonUp, Code: PadCodes.South));
                break;
            case StepKind.Resize:
                Frame(new InputEvent(InputKind.Resized, step.Tilt));
                break;
            case StepKind.Run:
                Run(step.Seconds);
                break;
            case StepKind.Picture:
                // A run without drawing answers "ok not drawn" instead of failing, so the same
                // steps work with and without pictures.
                if (save is null)
                    return "not drawn";
                save(step.Subject);
                break;
            case StepKind.Print:
                return Read(step.Subject);
            case StepKind.Focus:
                Frame(new InputEvent(step.Subject == "on" ? InputKind.FocusGained : InputKind.FocusLost));
                break;
            case StepKind.Trouble:
                // Here an error is what the step hopes for. Only the first one heard is compared,
                // with case, and clearing it keeps Do from failing the step.
                if (!RunUntil(() => _error?.Contains(step.Subject, StringComparison.Ordinal) ?? false, step.Seconds))
                    throw new StepFailedException($"The log tells of no error with '{step.Subject}'.");
                _error = null;
                break;
            case StepKind.Expect:
                // No frame runs before reading, so this judges the game as the last step left it.
                string actual = Read(step.Subject);
                if (!step.HoldsFor(actual))
                    throw new StepFailedException($"{step.Subject} is {actual}, not {step.Comparison} {step.Target}");
                break;
            default:
                throw new StepFailedException($"'{step.Kind}' is for whoever started the game.");
        }
        return "";
    }

    /// <summary>A question may come before the game has what it asks for; that is no reason to end it.</summary>
    private string Read(string query)
    {
        try
        {
            return _handbook.Read(query);
        }
        catch (InvalidOperationException tooEarly)
        {
            // Turned into a failed step, since Do does not catch the handbook's exception.
            throw new StepFailedException($"'{query}' has no answer now: {tooEarly.Message}");
        }
    }

    /// <summary>Waits until the thing is in reach and holds still, as a player would; one that never rests is taken where it is.</summary>
    private Vector2 Find(string thing)
    {
        // Two sightings in a row are needed, so at least one frame runs even for a thing that
        // already rests. Losing sight of it starts the comparison anew.
        Vector2? before = null;
        for (int left = Frames(TapPatience); ; left--)
        {
            // What the screen shows goes before a place the handbook knows by the same name.
            Vector2? place = _screen.Find(thing) ?? _handbook.Find(thing);
            bool isAtRest = place is { } now && before is { } then && Vector2.Distance(now, then) < 0.5f;
            if (isAtRest || (left <= 0 && place is not null))
                return place!.Value;
            // Reached after 180 frames without a place; a thing that is still moving by then was
            // returned above.
            if (left <= 0)
                throw new StepFailedException(
                    $"'{thing}' is {(_screen.Shows(thing) ? "covered or out of reach" : "not on the screen")}."
                );
            before = place;
            Frame();
        }
    }

    private void Carry(Vector2 from, Vector2 to, int frames)
    {
        // The pointer arrives a frame before it presses. With 12 frames it then moves a twelfth of
        // the way in each and ends exactly on the goal.
        Frame(new InputEvent(InputKind.PointerMove, from));
        Frame(new InputEvent(InputKind.PointerDown, from));
        for (int i = 1; i <= frames; i++)
            Frame(new InputEvent(InputKind.PointerMove, Vector2.Lerp(from, to, i / (float)frames)));
        _pointer = to;
    }

    /// <summary>Leads the gamepad's hand by its stick, more gently the nearer it comes.</summary>
    private void Aim(Vector2 pixel)
    {
        PadHand hand = run.Loop.Get<PadHand>();
        if (!hand.IsShown)
            Frame(new InputEvent(InputKind.PadAxis, Vector2.UnitX, PadCodes.LeftStick));
        // Gives up after three seconds of frames. The distance is above AimedWithin inside the
        // loop, so the way is never zero and can be normalized.
        for (int left = Frames(TapPatience); left > 0 && Vector2.Distance(hand.Place, pixel) > AimedWithin; left--)
        {
            Vector2 way = pixel - hand.Place;
            // At 200 pixels the stick is fully tilted, at 45 by half; at 9 the share of 0.1 is
            // raised to 0.3.
            float tilt = Math.Clamp(way.Length() / SlowsWithin, LeastTilt, 1);
            Frame(new InputEvent(InputKind.PadAxis, Vector2.Normalize(way) * tilt, PadCodes.LeftStick));
        }
        // The stick is let go even when time ran out. The hand is measured again afterwards, as it
        // may have moved in this frame.
        Frame(new InputEvent(InputKind.PadAxis, Vector2.Zero, PadCodes.LeftStick));
        if (Vector2.Distance(hand.Place, pixel) > AimedWithin)
            throw new StepFailedException("The gamepad's hand doesn't get there.");
    }

    private void Drop()
    {
        Frame(new InputEvent(InputKind.PointerUp, _pointer));
        // One more frame lets the game act on the release before the next step looks at it.
        Frame();
    }

    private void Run(float seconds)
    {
        for (int left = Frames(seconds); left > 0; left--)
            Frame();
    }

    private bool RunUntil(Func<bool> done, float seconds)
    {
        // Asked before each frame, so a condition that already holds costs no time; with zero
        // seconds it is still asked once. On success it is asked twice, so it must not change
        // anything.
        for (int left = Frames(seconds); left > 0 && !done(); left--)
            Frame();
        return done();
    }

    /// <summary>
    /// Rounds to whole frames: 0.5 seconds are 30. Zero or negative times give no frames, as the
    /// loops count down to zero.
    /// </summary>
    private static int Frames(float seconds) => (int)MathF.Round(seconds / FrameSeconds);

    private void Frame(params ReadOnlySpan<InputEvent> happened)
    {
        // One list serves every frame, so its events last only until the next call.
        _events.Clear();
        _events.AddRange(happened);
        run.Settle();
        run.Frame(_events, FrameSeconds);
        afterFrame?.Invoke();
    }

    private sealed class StepFailedException(string message) : Exception(message);
}
