using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks.Sounds;

namespace Game.Modes.Survivor.Growth;

/// <param name="Mark">A frame round it, for who steers to it.</param>
public sealed record FramedButton(Button Button, SceneObject Mark);

/// <summary>
/// A row of cards of which one is to be picked: by pointer, by the keys 1 to 3, or by steering to it and confirming. Both
/// hands may still be in the fight when it opens, so it waits a moment before it listens.
/// </summary>
public sealed class ChoiceCards : Component
{
    private const float Deaf = 0.3f;
    private const float Step = 344;
    private const float StepBelow = 430;
    private const float Tilted = 0.5f;

    private static readonly string[] s_numbers = [ActionMap.Choose(1), ActionMap.Choose(2), ActionMap.Choose(3)];

    private readonly List<ARogueLikeButton> _cards = [];
    private InputState _input = null!;
    private double _listensFrom;
    private bool _isTilted;
    private int _marked;
    private FramedButton? _markedBelow;

    /// <summary>A card that had settled.</summary>
    public event Action<ARogueLikeButton>? Picked;

    /// <summary>Somebody has steered to a card that had settled.</summary>
    public event Action<ARogueLikeButton>? Reached;

    /// <summary>Nothing can be picked while this is set.</summary>
    public bool IsLocked { get; set; }

    public IReadOnlyList<ARogueLikeButton> Cards => _cards;

    /// <summary>Other buttons of the choice, in a row under the cards; some may be hidden.</summary>
    public FramedButton[] Below { get; set; } = [];

    public void Show(
        IReadOnlyList<ARogueLikeButton> cards,
        ScreenTimings timings,
        IReadOnlyList<Surface> icons,
        IReadOnlyList<string> headers
    )
    {
        Clear();
        (IsLocked, _isTilted) = (false, true);
        Mark(null);
        _listensFrom = Clock.RealNow + Deaf;
        for (int i = 0; i < cards.Count; i++)
        {
            ARogueLikeButton card = cards[i];
            _cards.Add(card);
            card.Object.Require<Rect>().At((i - (cards.Count - 1) * 0.5f) * Step, 0);
            card.Button.Clicked.Add(() => Click(card));
            card.Show(timings, i, icons, headers);
        }
        Loop.TryGet<GameSounds>()?.Play(Effect.Choice);
    }

    /// <summary>What is on offer below keeps to the middle.</summary>
    public void CentreBelow()
    {
        FramedButton[] shown = Array.FindAll(Below, static button => button.Button.Object.ActiveSelf);
        for (int i = 0; i < shown.Length; i++)
            foreach (Rect place in (Rect[])[shown[i].Button.Object.Require<Rect>(), shown[i].Mark.Require<Rect>()])
                place.At((i - (shown.Length - 1) * 0.5f) * StepBelow, place.AnchoredPosition.Y);
    }

    public void Clear()
    {
        foreach (ARogueLikeButton card in _cards)
            card.Object.Destroy();
        _cards.Clear();
    }

    public void Mark(ARogueLikeButton? marked)
    {
        _marked = marked is null ? -1 : _cards.IndexOf(marked);
        MarkBelow(null);
        foreach (ARogueLikeButton card in _cards)
            card.Mark.ActiveSelf = card == marked;
    }

    protected override void WhenCreated() => _input = Loop.GetOrCreate<InputState>();

    protected override void EveryFrame()
    {
        if (_cards.Count == 0 || IsLocked || Clock.RealNow < _listensFrom || !CanvasGroup.Allows(Object))
            return;
        for (int i = 0; i < _cards.Count; i++)
            if (_input.WasPressed(s_numbers[i]))
            {
                Press(_cards[i].Button);
                return;
            }
        Steer();
        if (!_input.WasPressed(ActionMap.Confirm))
            return;
        if (_markedBelow is { } below)
            Press(below.Button);
        else if (_marked >= 0)
            Press(_cards[_marked].Button);
        else
            Mark(_cards[_cards.Count / 2]);
    }

    /// <summary>A stick that was held when the cards came must be let go first. With a pause over them it moves the hand there.</summary>
    private void Steer()
    {
        if (Loop.TryGet<PadHand>() is { TakesKeys: true })
            return;
        Vector2 tilt = _input.Move;
        bool wasTilted = _isTilted;
        _isTilted = MathF.Max(MathF.Abs(tilt.X), MathF.Abs(tilt.Y)) > Tilted;
        if (!_isTilted || wasTilted)
            return;
        FramedButton[] below = Array.FindAll(Below, static button => button.Button.IsActiveAndEnabled);
        if (MathF.Abs(tilt.Y) > MathF.Abs(tilt.X))
        {
            if (tilt.Y < 0 && below.Length > 0)
                MarkBelow(below[0]);
            else
                Reach(Math.Max(_marked, 0));
        }
        else if (_markedBelow is { } now)
            MarkBelow(below[Math.Clamp(Array.IndexOf(below, now) + MathF.Sign(tilt.X), 0, below.Length - 1)]);
        else
            Reach(_marked < 0 ? _cards.Count / 2 : Math.Clamp(_marked + MathF.Sign(tilt.X), 0, _cards.Count - 1));
        Loop.TryGet<GameSounds>()?.Play(Effect.Switch);
    }

    private void Reach(int place)
    {
        Mark(_cards[place]);
        if (_cards[place].IsSettled)
            Reached?.Invoke(_cards[place]);
    }

    private void MarkBelow(FramedButton? marked)
    {
        _markedBelow = marked;
        if (marked is not null)
            foreach (ARogueLikeButton card in _cards)
                card.Mark.ActiveSelf = false;
        foreach (FramedButton button in Below)
            button.Mark.ActiveSelf = button == marked;
    }

    /// <summary>As long as a pointer could do the same: a pause may lie over it.</summary>
    private void Press(Button button)
    {
        if (!button.Object.Require<Rect>().IsInReach())
            return;
        Stage.Of(Loop).ButtonPressed.Call(button);
        button.Click();
    }

    /// <summary>The first click on cards that spin only stops them.</summary>
    private void Click(ARogueLikeButton card)
    {
        if (IsLocked || Clock.RealNow < _listensFrom)
            return;
        if (_cards.Exists(static other => !other.IsSettled))
        {
            foreach (ARogueLikeButton other in _cards)
                other.FinishSpin();
            return;
        }
        Mark(card);
        Picked?.Invoke(card);
    }
}
