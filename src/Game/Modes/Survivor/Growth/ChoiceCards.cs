using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks.Sounds;

namespace Game.Modes.Survivor.Growth;

/// <summary>
/// A row of cards of which one is to be picked: by pointer, by the keys 1 to 3, or by steering to it and confirming. Both
/// hands may still be in the fight when it opens, so it waits a moment before it listens.
/// </summary>
public sealed class ChoiceCards : Component
{
    private const string Confirm = "Confirm";
    private const float Deaf = 0.3f;
    private const float Step = 344;
    private const float Tilted = 0.5f;

    private static readonly string[] s_numbers = ["Choose1", "Choose2", "Choose3"];

    private readonly List<ARogueLikeButton> _cards = [];
    private InputState _input = null!;
    private double _listensFrom;
    private bool _isTilted;
    private int _marked;

    /// <summary>A card that had settled.</summary>
    public event Action<ARogueLikeButton>? Picked;

    /// <summary>Nothing can be picked while this is set.</summary>
    public bool IsLocked { get; set; }

    public IReadOnlyList<ARogueLikeButton> Cards => _cards;

    public void Show(
        IReadOnlyList<ARogueLikeButton> cards,
        ScreenTimings timings,
        IReadOnlyList<Surface> icons,
        IReadOnlyList<string> headers
    )
    {
        Clear();
        (IsLocked, _marked, _isTilted) = (false, -1, true);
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

    public void Clear()
    {
        foreach (ARogueLikeButton card in _cards)
            card.Object.Destroy();
        _cards.Clear();
    }

    public void Mark(ARogueLikeButton? marked)
    {
        _marked = marked is null ? -1 : _cards.IndexOf(marked);
        foreach (ARogueLikeButton card in _cards)
            card.Mark.ActiveSelf = card == marked;
    }

    protected override void WhenCreated()
    {
        _input = Loop.GetOrCreate<InputState>();
        _input.Actions.Bind(Confirm, "Space", "Return", "Keypad Enter", PadCodes.South);
        for (int i = 0; i < s_numbers.Length; i++)
            _input.Actions.Bind(s_numbers[i], $"{i + 1}", $"Keypad {i + 1}");
    }

    protected override void EveryFrame()
    {
        if (_cards.Count == 0 || IsLocked || Clock.RealNow < _listensFrom || !CanvasGroup.Allows(Object))
            return;
        for (int i = 0; i < _cards.Count; i++)
            if (_input.WasPressed(s_numbers[i]))
            {
                Press(_cards[i]);
                return;
            }
        Steer();
        if (!_input.WasPressed(Confirm))
            return;
        if (_marked >= 0)
            Press(_cards[_marked]);
        else
            Mark(_cards[_cards.Count / 2]);
    }

    /// <summary>A stick that was held when the cards came must be let go first.</summary>
    private void Steer()
    {
        float aside = _input.Move.X;
        bool wasTilted = _isTilted;
        _isTilted = MathF.Abs(aside) > Tilted;
        if (!_isTilted || wasTilted)
            return;
        int next = _marked < 0 ? _cards.Count / 2 : Math.Clamp(_marked + MathF.Sign(aside), 0, _cards.Count - 1);
        Mark(_cards[next]);
        Loop.TryGet<GameSounds>()?.Play(Effect.Switch);
    }

    private void Press(ARogueLikeButton card)
    {
        Stage.Of(Loop).ButtonPressed.Call(card.Button);
        card.Button.Click();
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
