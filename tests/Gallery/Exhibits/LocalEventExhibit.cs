/*
 * Builds a hero with two bats as its children and lets the toolkit's event listeners answer two
 * events. Trickster raises Change on the hero's aggregator at a fixed rhythm; the hero's listeners
 * swap its head, ring, flash and throw stars, and its transmitter sends ChangeBack half a period
 * later. ChangeBack resets the hero's skin and makes hero and bats flash, the bats with stars of
 * their own. Nothing calls the listeners directly: they are tied to the events only by the enum
 * values they are given.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Sound;
using Game.Looks;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Reactions;
using Toolkit.LocalEvents.V2;
using Toolkit.Skins;

namespace Gallery.Exhibits;

/// <summary>
/// One event, raised on a hero, runs down to the two bats that hang on it. Each answers in its own way: with a flash,
/// a sound, another head, a burst of stars. A second event, sent on its way by the first, undoes it.
/// </summary>
internal static class LocalEventExhibit
{
    /// <summary>
    /// Seconds from one Change to the next. The transmitter waits half of it, so Change falls at
    /// 0.25 and 2.25 and ChangeBack at 1.25; a new value here moves both.
    /// </summary>
    private const float Every = 2;

    /// <summary>
    /// One burst shared by the hero and both bats; each spawner gives it its own place.
    /// </summary>
    private static readonly Template s_stars = new(
        "Stars",
        root =>
            root.Add<Particles>(stars =>
                stars.Effect = new ParticleEffect
                {
                    Burst = 16,
                    Speed = (4, 8),
                    Drag = 3,
                    Gravity = 3,
                    Shape = BrushShape.Star,
                    Glow = 0.2f,
                    Size = (0.25f, 0.5f),
                    Spin = (90, 300),
                    Lifetime = (0.5f, 0.9f),
                    ColourOverLife = new((0, Colour.FromRgb(Palette.Sun)), (1, Colour.FromRgb(Palette.Pink))),
                }
            )
    );

    /// <summary>
    /// The times follow the rhythm: 0.2 is before the first Change, 0.3 and 0.6 are after it, and
    /// 1.35 is just after ChangeBack.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        new("toolkit/local-events", Show, 0.2f, 0.3f, 0.6f, 1.35f) { Width = 900, Height = 600 },
    ];

    private enum Trick
    {
        Change,
        ChangeBack,
    }

    /// <summary>
    /// The names matter as well as the values: Head becomes the part name "Head" in the view and
    /// the model name "monster-head". A member without such a model cannot simply be added.
    /// </summary>
    private enum Slot
    {
        Body,
        Head,
        Hands,
        Legs,
    }

    private static void Show(Room room)
    {
        room.AddFloor(5);
        room.Look(new Vector3(0, 2.4f, 10), new Vector3(0, 1.15f, 0), 20);
        var hero = new Template(
            "Hero",
            root =>
            {
                // The listeners added further down are never handed over by hand, so the
                // aggregator has to collect them itself.
                root.Add<LESAggregator>(events => events.AutoCollectListenersOnInit = true);
                AddHero(root);
                AddBat(root, -1.9f);
                AddBat(root, 1.9f);
                root.Add<Trickster>();
            }
        );
        hero.Create(room.Scene);
    }

    private static void AddHero(SceneObject hero)
    {
        ModelView view = hero.Add<ModelView>();
        // Every slot gets its monster part before the skin component is added, which gives the
        // skin a full set to change and to go back to.
        foreach (Slot slot in Enum.GetValues<Slot>())
            view.Set($"{slot}", InterfaceExhibits.Model($"monster-{slot}".ToLowerInvariant()));
        hero.Add<ModelSkinComponent<Slot>>();
        ModelMesh head = InterfaceExhibits.Model("robot-head");
        // Change puts the robot head into the head slot alone, named by its number; ChangeBack
        // resets all slots, so it need not know what was changed.
        hero.Add<LES_ModelSkin>(skin =>
            skin.Events = [
                new()
                {
                    EnumValue = Trick.Change,
                    actions = ModelSkinEventContainer.Actions.Equip,
                    Presets = [new((int)Slot.Head, false, head)],
                },
                new() { EnumValue = Trick.ChangeBack, actions = ModelSkinEventContainer.Actions.ResetAll },
            ]
        );
        hero.Add<LES_Sounds2D>(sound => sound.Events = [new() { EnumValue = Trick.Change, AudioClip = Ring() }]);
        hero.Add<LES_ParticlesPoolSpawner>(spawner =>
            spawner.Events = [
                new()
                {
                    EnumValue = Trick.Change,
                    SpawnTransform = AddPlace(hero, 1.3f),
                    ParticlesArr = [new(s_stars)],
                },
            ]
        );
        // This is the only source of ChangeBack. Without it the robot head would stay on and the
        // bats would never answer.
        hero.Add<LES_EventsTransmitter>(relay =>
            relay.Events = [new() { EnumValue = Trick.Change, Callbacks = [new(Trick.ChangeBack) { WaitTime = Every / 2 }] }]
        );
        AddFlash(hero, view, Trick.Change, Trick.ChangeBack);
    }

    /// <summary>
    /// The bat is a child of the hero, so x is measured from the hero. It carries an aggregator of
    /// its own for its own listeners.
    /// </summary>
    private static void AddBat(SceneObject hero, float x)
    {
        SceneObject bat = hero.AddChild("Bat");
        bat.Transform.LocalPosition = new Vector3(x, 0.8f, 0);
        bat.Transform.LocalScale = new Vector3(0.65f);
        ModelView view = bat.Add<ModelView>();
        view.Set("bat", InterfaceExhibits.Model("bat"));
        bat.Add<LESAggregator>(events => events.AutoCollectListenersOnInit = true);
        // Bats listen for ChangeBack only, so they stay quiet at Change and answer a second later.
        AddFlash(bat, view, Trick.ChangeBack);
        // The bat's scale of 0.65 also shrinks the offset of the place, so a height of 1 ends up
        // 0.65 above the bat.
        bat.Add<LES_ParticlesPoolSpawner>(spawner =>
            spawner.Events = [
                new()
                {
                    EnumValue = Trick.ChangeBack,
                    SpawnTransform = AddPlace(bat, 1),
                    ParticlesArr = [new(s_stars)],
                },
            ]
        );
    }

    /// <summary>
    /// Gives one flash that falls from 0.9 to nothing in 0.3 seconds, and one container for each
    /// trick that starts it. EffectId 0 points to the only entry of EffectsList, so an entry put
    /// before it would be played instead. At 1.35, about 0.1 seconds after ChangeBack, some 0.6 of
    /// the flash is left.
    /// </summary>
    private static void AddFlash(SceneObject thing, ModelView view, params Trick[] at) =>
        thing.Add<LES_MaterialProperty>(effects =>
        {
            effects.RenderersList = [view];
            effects.EffectsList = [new("flash", "flash", Curve.Straight((0, 0.9f), (0.3f, 0)))];
            effects.Events = Array.ConvertAll(
                at,
                trick => new ModelMatEventContainer { EnumValue = trick, EffectsList = [new() { EffectId = 0 }] }
            );
        });

    /// <summary>
    /// Two bells, the higher one 0.07 seconds after the first and with a longer decay, so that it
    /// is the one left ringing.
    /// </summary>
    private static SoundClip Ring()
    {
        var sound = new SoundSketch(0.8f);
        sound.Bell(0, Instruments.Key(76), 0.7f, decay: 0.1f);
        sound.Bell(0.07f, Instruments.Key(83), 0.7f, decay: 0.15f);
        return sound.InRoom(0.1f).Finish(-18);
    }

    /// <summary>
    /// Makes an empty child as a spawn point, set 0.7 forward so that the stars start in front of
    /// the model and not inside it.
    /// </summary>
    private static Transform AddPlace(SceneObject thing, float height)
    {
        Transform place = thing.AddChild("Place").Transform;
        place.LocalPosition = new Vector3(0, height, 0.7f);
        return place;
    }

    private sealed class Trickster : Component
    {
        /// <summary>
        /// Later than the first picture at 0.2, which therefore shows everything untouched.
        /// </summary>
        private double _next = 0.25;

        protected override void EveryFrame()
        {
            if (Clock.Now < _next)
                return;
            // Counted from the planned time and not from now, so late frames do not shift the
            // rhythm. After a long gap the missed events are raised one a frame until the plan has
            // caught up.
            _next += Every;
            Object.Require<LESAggregator>().Invoke(Trick.Change);
        }
    }
}
