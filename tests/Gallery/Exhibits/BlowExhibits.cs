/*
 * Lines up a hero and four creatures and strikes them all at the same moment, so that pictures
 * taken shortly afterwards show their reactions side by side. Strike hangs a Blow component on the
 * object that owns the events, and Blow holds the given action back until the clock reaches 0.45.
 * The first picture is due at 0.48, so a later blow would miss it.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Fighting;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Hero;
using Game.Kinds;
using Toolkit.LocalEvents;

namespace Gallery.Exhibits;

/// <summary>From the left: a hero in pain, then creatures hit by a blow, by fire, by lightning, and for the last time.</summary>
internal static class BlowExhibits
{
    public static readonly Exhibit[] All =
    [
        new("battle/blows", Show, 0.48f, 0.54f, 0.62f, 0.7f, 0.8f, 0.95f) { Width = 1000, Height = 320 },
    ];

    private static void Show(Room room)
    {
        Container battle = BattleExhibits.OpenBattle(room, Gamemode.Floors);
        room.AddFloor(60);
        room.Look(new Vector3(0, 30, 60), new Vector3(0, 4, 0), 16);
        PlayerHero hero = battle.Resolve<HeroBuilderService>().CreateHero(HeroesType.Lago).Value;
        hero.Transform.Position = new Vector3(-20, 0, 0);
        Strike(hero.LESAggregator, events => events.Invoke(BodyFeedback.Struck));
        for (int i = 0; i < 4; i++)
        {
            EntityView creature = battle
                .Resolve<EntityTemplates>()
                .Get("creatures/biter")
                .Object.Template!.Create(room.Scene, position: new Vector3(-10 + i * 10, 0, 0))
                .Require<EntityView>();
            bool isFatal = i == 3;
            // Creatures 0 and 3 get no mark: the first takes a plain blow, and the last differs
            // from it only by the fatal flag in HitTaken.
            Enum? mark = i switch
            {
                1 => SurvivorFeedbacksEnemiesDamage.FireTorch,
                2 => SurvivorFeedbacksEnemiesDamage.ElectricCharge,
                _ => null,
            };
            Strike(
                creature.LESAggregator!,
                events =>
                {
                    events.InvokeOnlyCodeEvents(new HitTaken(1, isFatal));
                    new LESDoEventSelector(mark).DoEvent(events, oneCallPerFrame: false);
                }
            );
        }
        // A frame of no length lets the scene start without bringing the blows nearer; the models
        // are then finished before the first picture.
        room.Loop.RunFrame(0);
        room.Loop.Get<ModelLibrary>().Finish();
    }

    private static void Strike(LESAggregator events, Action<LESAggregator> blow) =>
        events.Object.Add(new Blow { Strike = () => blow(events) });

    private sealed class Blow : Component
    {
        private bool _isDone;

        public required Action Strike { get; init; }

        protected override void EveryFrame()
        {
            // The flag keeps the blow to a single time, although the component goes on being
            // called each frame.
            if (_isDone || Clock.Now < 0.45)
                return;
            _isDone = true;
            Strike();
        }
    }
}
