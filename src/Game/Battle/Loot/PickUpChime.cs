using Game.Battle.Effects;
using Game.Battle.Views;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;

namespace Game.Battle.Loot;

/// <summary>Lets loot be heard when the hero gets it.</summary>
public sealed class PickUpChime : LESListenerBase<FeelMoment>
{
    public PickUpChime() => Events = [new FeelMoment(SurvUnitFeedback.OnPickup)];

    protected override void OnLocalEventRecieved(FeelMoment container) => Loop.TryGet<GameSounds>()?.PlaySpark();
}
