using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;
using Orix.Pool;
using Toolkit.Utils;

namespace Game.Menu.Heroes;

/// <summary>
/// The acts as a row of little stages, each with its hero. It belongs to the menu's scene, and the window of heroes, which
/// outlives that, finds it through its slot. While it is open, the stage isn't looked at.
/// </summary>
public sealed partial class LevelsScrollView3D : Component, ILevelsScrollView
{
    private const float Sharpness = 0.0001f;

    private readonly Transform[] _anchors = new Transform[ScrollSnapshot.Anchors];
    private readonly LevelItemView3D?[] _items = new LevelItemView3D?[ScrollSnapshot.Anchors];
    private HeroesService _heroService = null!;
    private HeroBuilderService _heroBuilderService = null!;
    private DataProvider<LevelsScrollView3D>? _slot;
    private LevelsSelectorService? _levelsSelector;
    private HeroCostume? _costume;
    private BodySkinType _chosenCostume;
    private ScrollSnapshot _snapshot;
    private float _currScrollT;

    /// <summary>Looks at the row, and gives it its background.</summary>
    public Camera TargetCamera { get; set; } = null!;

    /// <summary>Where that camera stands for one act alone, and for all of them.</summary>
    public HeroesLens Lens { get; set; } = null!;

    /// <summary>Sleeps while the row is open.</summary>
    public Camera OtherCamera { get; set; } = null!;
    public Template DioramaTemplate { get; set; } = null!;

    // One act alone has its neighbours pushed out of the picture.
    public float ZoomDefaultHorizontalMult { get; set; } = 1;
    public float ZoomInHorizontalMult { get; set; } = 3;
    public float ReferenceViewSize { get; set; } = 9;
    public required PosCurve HorizontalCurve { get; set; }
    public required PosAndAngleCurve VerticalCurve { get; set; }
    public required PosAndAngleCurve DepthCurve { get; set; }

    /// <summary>By how much the row follows, the further it is dragged beyond its end.</summary>
    public Curve ElasticScrollCurve { get; set; } = Curve.Smooth((0, 1), (0.3f, 0.35f), (1, 0));

    public PhaseInfo? SelectedPhase => _levelsSelector?.GetPhase(_snapshot.closestLevel);
    public float ScrollDeltaT => _snapshot.LevelsBlendT;
    public int LevelsCount => _levelsSelector?.Phases.Count ?? 0;

    public float ReferenceScreenSize
    {
        get
        {
            Vector3 half = Vector3.UnitX * ReferenceViewSize / 2;
            Vector3 left = TargetCamera.ToScreen(Transform.Position - half);
            Vector3 right = TargetCamera.ToScreen(Transform.Position + half);
            Stage stage = Stage.Of(Loop);
            // Fingers are told in units of the stage, so that every window scrolls alike.
            float length = Vector2.Distance(
                stage.WindowToStage(new Vector2(left.X, left.Y)),
                stage.WindowToStage(new Vector2(right.X, right.Y))
            );
            // The camera stands so near in a tall window that no finger could drag as far as that.
            return MathF.Min(length, stage.Size.X);
        }
    }

    public void Construct(
        HeroesService heroService,
        HeroBuilderService heroBuilderService,
        DataProvider<LevelsScrollView3D>? slot = null,
        HeroCostume? costume = null
    )
    {
        _costume = costume;
        (_heroService, _heroBuilderService, _slot) = (heroService, heroBuilderService, slot);
        slot?.SetValue(this);
    }

    public void CreateView(LevelsSelectorService selector, Action? startFightCallback) => _levelsSelector = selector;

    public void OnOpen()
    {
        Show(true);
        _chosenCostume = _costume?.Source() ?? BodySkinType.None;
        SetScrollT(_currScrollT);
    }

    public void OnClosed()
    {
        StopAnimation(forceSetEndPos: false);
        StopZoom();
        Show(false);
    }

    public void ReleaseResources()
    {
        for (int i = 0; i < _items.Length; i++)
            Release(i);
    }

    /// <summary>Follows a finger, less and less willingly beyond the ends.</summary>
    public void ManualScroll(float deltaT)
    {
        StopAnimation(forceSetEndPos: false);
        float beyond = GetScrollTOverflow(_currScrollT + deltaT);
        SetScrollT(_currScrollT + deltaT * Math.Clamp(ElasticScrollCurve.At(beyond), 0, 1));
    }

    protected override void WhenCreated()
    {
        for (int i = 0; i < _anchors.Length; i++)
            _anchors[i] = Object.AddChild("Anchor").Transform;
        Show(false);
    }

    protected override void EveryFrame()
    {
        AdvanceSnap(Clock.Delta);
        AdvanceZoom(Clock.Delta);
    }

    protected override void WhenDestroyed()
    {
        if (_slot?.Value == this)
            _slot.SetValue(null);
        // The heroes on them belong to this menu, the stages don't.
        if (PoolsMaster.HasInstance)
            ItemsPool<LevelItemView3D>.Instance.ReleaseAllInstancesByRef(DioramaTemplate.Prototype.Require<LevelItemView3D>());
    }

    private void Show(bool isShown)
    {
        Object.ActiveSelf = isShown;
        OtherCamera.Enabled = !isShown;
    }

    private float GetScrollTOverflow(float time)
    {
        if (time > 0)
            return time;
        return MathF.Max(-time - (LevelsCount - 1), 0);
    }

    private void SetScrollT(float time)
    {
        if (LevelsCount == 0)
            return;
        _currScrollT = time;
        _snapshot = ScrollSnapshot.At(time, LevelsCount);
        for (int anchor = 0; anchor < _anchors.Length; anchor++)
        {
            int level = ScrollSnapshot.LevelOn(time, anchor);
            UpdateDiorama(anchor, level);
            Place(_anchors[anchor], ScrollSnapshot.PlaceOf(time, anchor));
        }
        BlendBackground();
    }

    private void Place(Transform anchor, float place)
    {
        float spread = float.Lerp(ZoomDefaultHorizontalMult, ZoomInHorizontalMult, Math.Clamp(_zoomPercent, 0, 1));
        anchor.SetLocal(
            new Vector3(HorizontalCurve.PosAt(place, spread), VerticalCurve.PosAt(place), DepthCurve.PosAt(place)),
            Angles.ToRotation(new Vector3(0, DepthCurve.AngleAt(place), VerticalCurve.AngleAt(place))),
            Vector3.One
        );
    }

    private void UpdateDiorama(int anchor, int level)
    {
        if (_levelsSelector?.GetPhase(level) is not { } act)
        {
            Release(anchor);
            return;
        }
        if (!_heroService.TryGetFullHeroData(act.AssignedHero, out HeroAsset? asset, out HeroData? data))
            return;
        LevelItemView3D item = _items[anchor] ??= Take(_anchors[anchor].Object);
        // Who isn't won yet shows his own face, and what he has been given meanwhile is no matter.
        item.ShowHero(
            act.AssignedHero,
            asset.Data.info.dioramaColor,
            act.isOpen ? data.EquipedItems : [],
            act.AssignedHero == _heroService.ActiveHeroType ? _chosenCostume : BodySkinType.None
        );
        bool isInTheMiddle = anchor == _snapshot.closestAnchor && _snapshot.DistToClosest <= Sharpness;
        item.ApplyVisualState(
            new DioramVisualState(
                act.isOpen,
                _isZoomOn,
                !act.isOpen || !isInTheMiddle ? DioramVisualState.Selectuion.Unfocused
                    : _isZoomOn ? DioramVisualState.Selectuion.Selected
                    : DioramVisualState.Selectuion.Focused
            )
        );
    }

    private LevelItemView3D Take(SceneObject anchor)
    {
        LevelItemView3D item = ItemsPool<LevelItemView3D>.Instance.GetItem(
            DioramaTemplate.Prototype.Require<LevelItemView3D>(),
            anchor,
            instantiateInWorldSpace: false
        )!;
        if (item.HeroBuilder is not { IsValid: true })
            item.SetHeroBuilder(_heroBuilderService.CreateFakeHero());
        return item;
    }

    private void Release(int anchor)
    {
        _items[anchor]?.ReturnToPool();
        _items[anchor] = null;
    }

    private void BlendBackground()
    {
        var colour = Colour.Lerp(ColourOf(_snapshot.leftLevel), ColourOf(_snapshot.rightLevel), _snapshot.LevelsBlendT);
        TargetCamera.Atmosphere = Backdrop.In(colour);
    }

    private Colour ColourOf(int level) =>
        _levelsSelector?.GetPhase(level) is { } act && _heroService.TryGetHeroAsset(act.AssignedHero, out HeroAsset? asset)
            ? asset.Data.info.dioramaColor
            : Colour.White;
}
