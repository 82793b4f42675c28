/*
 * Takes a duel from an empty scene to the fight in three states, each of which starts the next.
 * CreateLevel loads the arena, puts it in the scene, sets the bounds, requests its entities and
 * places the chest. CountDown shows the numbers and the call to fight, and Fighting sets the flag
 * that the controller reports. If the arena can't be loaded, the chain ends in CreateLevel and the
 * flag stays false.
 */
using System.Collections;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Loot;
using Game.Battle.Rooms;
using Game.Battle.Space;
using Game.Looks.Sounds;
using Game.Shell.Popups;
using Game.Shell.Popups.Informers;
using Orix.Addressed;

namespace Game.Modes.PvP.Arena;

// From an empty scene to "Fight!".
public sealed partial class PvPLevelCtrl
{
    private sealed class CreateLevel : BaseState
    {
        private const string Chest = "things/chest";

        public override void Enter()
        {
            if (Context.levelResourceRef is not { IsValid: true } arena)
            {
                Log.Error("PvPLevelCtrl - level resource is null or invalid");
                return;
            }
            if (AssetsDB.Manager.Load(arena)?.Object.Template is not { } template)
                return;
            PvPLevelView level = template.Create(Context.Scene).Require<PvPLevelView>();
            Context.levelInstance = level;
            // The settings go in before the refresh, so that it works with the bounds of this
            // arena.
            Context.LevelBoundsService.SetReferenceSettings(new ArenaSpawnSettings { bounds = level.WorldLevelBounds });
            Context.LevelBoundsService.RefreshBounds();
            level.ConvertLevelToEntities(Context.Ecs.World);
            // An arena without data gets no chest, but the countdown follows all the same.
            if (level.Data is { } data)
                PlaceChest(data.Chest, level.WorldLevelBounds.Center);
            GotoState<CountDown>();
        }

        /// <summary>
        /// Only raises an event; the chest itself is made by whoever handles it. Y is set to 0
        /// whatever height the centre of the bounds has.
        /// </summary>
        private void PlaceChest(UnitDropData content, Vector3 place) =>
            Context.Ecs.Events.New<SpawnBakedEntityEvent>() = new SpawnBakedEntityEvent
            {
                prefab = Context.Templates.Get(Chest),
                position = place with { Y = 0 },
                rotation = Quaternion.Identity,
                dropData = content,
            };
    }

    private sealed class CountDown : BaseState
    {
        private const int COUNT_DOWN_TIME = 3;

        /// <summary>Until the cover has gone and the player has seen who stands where.</summary>
        private const float LookAround = 0.5f;

        public override void Enter() => RunEnumerator(Count());

        private IEnumerator Count()
        {
            yield return Pause(LookAround);
            // Shows 3, 2 and 1 for a second each, so with the half second before them the fight
            // begins about 3.5 seconds after entry.
            for (int left = COUNT_DOWN_TIME; left > 0; left--)
            {
                Play(Effect.Count);
                Context.PopupsService?.ShowBattleInformer(
                    BattleNotificationPreset.BattleStartCounter,
                    new MessDataInformer { Mess = $"{left}" }
                );
                yield return Pause(1);
            }
            Play(Effect.Go);
            Context.PopupsService?.ShowBattleInformer(BattleNotificationPreset.BattleStartFight, new MessDataInformer());
            GotoState<Fighting>();
        }

        /// <summary>Counted in ticks, for there are none while the duel is paused.</summary>
        private IEnumerator Pause(float seconds)
        {
            float step = Context.Scene.Loop.Clock.FixedDelta;
            // With a step of 0.25, one second takes four ticks. A time that is no multiple of the
            // step lasts until the next full tick.
            for (float waited = 0; waited < seconds; waited += step)
                yield return null;
        }

        private void Play(Effect effect) => Context.Scene.Loop.TryGet<GameSounds>()?.Play(effect);
    }

    private sealed class Fighting : BaseState
    {
        public override void Enter() => Context.isFighting = true;
    }
}
