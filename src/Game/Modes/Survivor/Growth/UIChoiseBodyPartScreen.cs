using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Shell.Phases;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Growth;

/// <param name="PartTypes">In the order of the cards.</param>
/// <param name="Levels">At which each is lent.</param>
/// <param name="SelectPartAction">The player looks at one.</param>
/// <param name="ApplyPartAction">He takes it.</param>
/// <param name="IsTutor">He has never done this before: a hand shows him how.</param>
public sealed record ChoiseBodyPartData(
    RogueLikeBodyPart[] PartTypes,
    int[] Levels,
    Action<PartType> SelectPartAction,
    Action ApplyPartAction,
    bool IsTutor = false
);

/// <summary>Parts to be tried on: each is seen on the hero first, and then worn for the rest of the run.</summary>
public sealed class UIChoiseBodyPartScreen : UIWindowBase
{
    private ChoiseBodyPartData? _data;

    /// <summary>After the cards have settled.</summary>
    private const float HandDelay = 1;
    private const float HandBob = 24;

    /// <summary>Clear of the badge that hangs at a card's lower edge.</summary>
    private const float BelowCards = 95;

    private BodyPartRogueLikeButton? _selected;

    public ChoiceCards Cards { get; set; } = null!;
    public Button ApplyButton { get; set; } = null!;

    /// <summary>Points at the cards, and then at the button that takes one.</summary>
    public Rect Hand { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        RegisterDataListener<ChoiseBodyPartData>(data => _data = data);
        Cards.Picked += card => Select((BodyPartRogueLikeButton)card);
        // The hero wears what the frame is round.
        Cards.Reached += card => TryOn((BodyPartRogueLikeButton)card);
        ApplyButton.Clicked.Add(Apply);
    }

    public override void OnOpening()
    {
        _selected = null;
        ApplyButton.Object.ActiveSelf = false;
        if (_data is null)
            return;
        PartItemToInfoDB infos = PartInfosContent.Of(Loop);
        var cards = new BodyPartRogueLikeButton[_data.PartTypes.Length];
        for (int i = 0; i < cards.Length; i++)
        {
            cards[i] = Cards.AddPartCard();
            cards[i].SetPartType(_data.PartTypes[i], _data.Levels[i], infos);
        }
        Cards.Show(cards, ScreenTimings.Later, infos.AllIcons, infos.AllHeaders);
        if (_data.IsTutor)
            Loop.Get<Tweens>()
                .Wait(HandDelay, () => PointAt(Cards.Object.Require<Rect>(), -ChoiceLayouts.CardHeight / 2 - BelowCards))
                .For(Hand)
                .InRealTime();
    }

    public override void OnClosed()
    {
        Cards.Clear();
        HideHand();
        _data = null;
    }

    private void PointAt(Rect target, float below)
    {
        HideHand();
        Hand.Object.ActiveSelf = true;
        Tween
            .Value(0, -HandBob, 0.4f, y => Hand.AnchoredPosition = target.AnchoredPosition + new Vector2(40, below + y))
            .Forever(Repeat.PingPong)
            .For(Hand)
            .InRealTime();
    }

    private void HideHand()
    {
        Loop.Get<Tweens>().KillAll(Hand);
        Hand.Object.ActiveSelf = false;
    }

    /// <summary>The same card again takes it, so that one key is enough.</summary>
    private void Select(BodyPartRogueLikeButton card)
    {
        if (card == _selected)
            Apply();
        else
            TryOn(card);
    }

    private void TryOn(BodyPartRogueLikeButton card)
    {
        if (card == _selected)
            return;
        _selected = card;
        _data?.SelectPartAction(card.Type);
        ApplyButton.Object.ActiveSelf = true;
        ApplyButton.Transform.LocalScale = new Vector3(0.6f);
        ApplyButton.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack).InRealTime();
        if (_data?.IsTutor == true)
            PointAt(ApplyButton.Object.Require<Rect>(), -70);
    }

    private void Apply()
    {
        if (_data is not { } data || _selected is null || Cards.IsLocked)
            return;
        Cards.IsLocked = true;
        Loop.TryGet<GameSounds>()?.Play(Effect.Wear);
        CloseWindow();
        data.ApplyPartAction();
    }
}
