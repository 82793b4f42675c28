using System.Numerics;
using Engine.Interface;
using Engine.Motion;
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
public sealed record ChoiseBodyPartData(
    RogueLikeBodyPart[] PartTypes,
    int[] Levels,
    Action<PartType> SelectPartAction,
    Action ApplyPartAction
);

/// <summary>Parts to be tried on: each is seen on the hero first, and then worn for the rest of the run.</summary>
public sealed class UIChoiseBodyPartScreen : UIWindowBase
{
    private ChoiseBodyPartData? _data;
    private BodyPartRogueLikeButton? _selected;

    public ChoiceCards Cards { get; set; } = null!;
    public Button ApplyButton { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    public override void OnCreated()
    {
        RegisterDataListener<ChoiseBodyPartData>(data => _data = data);
        Cards.Picked += card => Select((BodyPartRogueLikeButton)card);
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
    }

    public override void OnClosed()
    {
        Cards.Clear();
        _data = null;
    }

    /// <summary>The same card again takes it, so that one key is enough.</summary>
    private void Select(BodyPartRogueLikeButton card)
    {
        if (card == _selected)
        {
            Apply();
            return;
        }
        _selected = card;
        _data?.SelectPartAction(card.Type);
        ApplyButton.Object.ActiveSelf = true;
        ApplyButton.Transform.LocalScale = new Vector3(0.6f);
        ApplyButton.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack).InRealTime();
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
