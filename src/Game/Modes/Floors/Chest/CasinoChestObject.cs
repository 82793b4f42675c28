/*
 * Turns taps and the opening into moments fired on the chest's own aggregator, where hop, jump,
 * flash, sparks and lid are registered on creation. Taps can also be passed to the window's
 * aggregator, so that the surroundings react. The coat runs apart from this: an upgrade changes
 * the material index after a short delay, and the frame update swaps the mesh once the model
 * library has it. The lid's tween likewise just writes a number, which the frame update turns into
 * a pose.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Looks.Rooms;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Components;
using Toolkit.LocalEvents.Reactions;

namespace Game.Modes.Floors.Chest;

public enum ChestMoment
{
    AnyTap,
    LuckyTap,
    /// <summary>
    /// Nothing on the chest's own aggregator is registered for this one; it reaches the window's
    /// aggregator too, if one is given.
    /// </summary>
    Dud,
    Open,
}

/// <summary>The chest itself. Each lucky tap gives it a better coat.</summary>
public sealed class CasinoChestObject : Component
{
    /// <summary>
    /// Also the time at which the flash peaks, so a coat upgraded together with a lucky tap changes
    /// while the flash is brightest. Change both together.
    /// </summary>
    private const float CoatDelay = 0.12f;
    private const float LidAngle = -105;
    private const float LidTime = 0.5f;

    private readonly Pose _pose = new(new Rig());
    private ModelView _meshes = null!;
    private LESAggregator _aggregator = null!;
    private Tween _delayedCoat;
    private int _currMatIndex;
    /// <summary>
    /// Matches no index, so that the first frames ask for coat 0 as well.
    /// </summary>
    private int _shownCoat = -1;
    private float _lid;

    public void OnAnyTap() => Fire(ChestMoment.AnyTap);

    /// <param name="worldAggregator">Of the window's stage, where the sky changes with the chest.</param>
    public void OnTap(bool succTap, LESAggregator? worldAggregator)
    {
        Fire(succTap ? ChestMoment.LuckyTap : ChestMoment.Dud, worldAggregator);
        // A dud leaves the sky alone, and without the window's aggregator the chest reacts by
        // itself.
        if (succTap)
            worldAggregator?.Invoke(BgUpdateType.OnChestUpgrade);
    }

    public void OpenChest() => Fire(ChestMoment.Open);

    public void ResetChest() => _currMatIndex = 0;

    public void UpgradeChestMaterials()
    {
        // At the last coat the index stays where it is.
        int coat = Math.Min(_currMatIndex + 1, Furniture.Chests - 1);
        _delayedCoat.Finish();
        _delayedCoat = Loop.Get<Tweens>().Wait(CoatDelay, () => _currMatIndex = coat).InRealTime().For(this);
    }

    protected override void WhenCreated()
    {
        // Has to exist before Shine runs, which hands it to the flash as its renderer.
        _meshes = Object.Add<ModelView>();
        _meshes.Pose = _pose;
        _aggregator = Object.Add<LESAggregator>();
        _aggregator.PlayOn(ChestMoment.AnyTap, Object.AddHop());
        _aggregator.AddCallback(ChestMoment.LuckyTap, Jump);
        // Fully transparent, so no white shows before the first lucky tap.
        _meshes.Look.Flash = Colour.White.WithOpacity(0);
        _aggregator.AddComponent(Object.Add<LES_MaterialProperty>(Shine));
        _aggregator.AddComponent(Object.Add<LES_ParticlesPoolSpawner>(Sparkle));
        _aggregator.AddCallback(ChestMoment.Open, OpenLid);
    }

    protected override void EveryFrame()
    {
        // Until the library delivers the mesh, the old coat stays and the question is asked again
        // on the next frame, since the shown index moves on only with a mesh in hand.
        if (
            _shownCoat != _currMatIndex
            && Loop.TryGet<ModelLibrary>()?.Ask(new ModelKey("chest", _currMatIndex), Urgency.Now) is { } mesh
        )
        {
            _shownCoat = _currMatIndex;
            _meshes.Set("body", mesh);
            _pose.Fit(new Rig([mesh]));
        }
        _pose.Clear();
        // The angle is worked out afresh from the lid's share: 0.5 gives -52.5 degrees. A mesh
        // without a part named "lid" is simply not turned.
        if (_pose.Rig.Find("lid") is var lid and not Rig.None)
            _pose.Turn(lid, LidAngle * _lid);
    }

    private void Jump()
    {
        Vector3 place = Transform.LocalPosition;
        // Rises by 0.35 from wherever it is but comes down to height 0, not to the start: a second
        // lucky tap in mid-air would otherwise leave the chest floating.
        Transform
            .MoveLocalTo(place + new Vector3(0, 0.35f, 0), 0.14f)
            .With(Ease.OutQuad)
            .InRealTime()
            .WhenDone(() => Transform.MoveLocalTo(place with { Y = 0 }, 0.16f).With(Ease.InQuad).InRealTime());
    }

    /// <summary>A new coat comes out of a flash.</summary>
    private void Shine(LES_MaterialProperty look)
    {
        look.RenderersList = [_meshes];
        look.EffectsList = [new("New coat", "flash", Curve.Smooth((0, 0), (CoatDelay, 0.9f), (0.45f, 0)))];
        look.Events = [new() { EnumValue = ChestMoment.LuckyTap, EffectsList = [new()] }];
    }

    private void Sparkle(LES_ParticlesPoolSpawner sparks)
    {
        SceneObject middle = Object.AddChild("Middle");
        middle.Transform.LocalPosition = new Vector3(0, 0.5f, 0.3f);
        sparks.Events = [From(ChestMoment.LuckyTap, ChestSparks.Few), From(ChestMoment.Open, ChestSparks.Many)];

        ModelFXEventContainer From(ChestMoment moment, Template stars) =>
            new()
            {
                EnumValue = moment,
                SpawnTransform = middle.Transform,
                ParticlesArr = [new(stars)],
            };
    }

    /// <summary>
    /// The easing overshoots, so the lid swings a little beyond its angle before it settles.
    /// </summary>
    private void OpenLid() =>
        Loop.Get<Tweens>().Value(0f, 1, LidTime, open => _lid = open).With(Ease.OutBack).InRealTime().For(this);

    private void Fire(ChestMoment moment, LESAggregator? alsoOn = null)
    {
        // The chest reacts first, then the other aggregator gets the same moment.
        _aggregator.Invoke(new LESDoEventSelector(moment));
        if (alsoOn is not null)
            new LESDoEventSelector(moment).DoEvent(alsoOn, oneCallPerFrame: false);
    }
}
