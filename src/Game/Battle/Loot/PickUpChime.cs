/*
 * Plays a sound when the OnPickup feedback reaches the loot's aggregator, and stays silent where
 * the loop has no GameSounds.
 */
using Game.Battle.Effects;
using Game.Battle.Views;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;

namespace Game.Battle.Loot;

/// <summary>Lets loot be heard when the hero gets it.</summary>
public sealed class PickUpChime : LESListenerBase<FeelMoment>
{
    public PickUpChime() => Events = [new FeelMoment(SurvUnitFeedback.OnPickup)];

    public Effect Sound { get; set; } = Effect.Spark;

    /// <summary>Above its own pitch.</summary>
    public int HalfTones { get; set; }

    protected override void OnLocalEventRecieved(FeelMoment container)
    {
        GameSounds? sounds = Loop.TryGet<GameSounds>();
        // PlaySpark is given no pitch, so a spark that is to sound higher, like a hero shard with
        // 4 half tones, has to take the other way.
        if (Sound == Effect.Spark && HalfTones == 0)
            sounds?.PlaySpark();
        else
            sounds?.Play(Sound, pitch: GameSounds.Higher(HalfTones));
    }
}
