/*
 * Keeps a strip of faces in step with the selected hero. CreateView takes faces from the pool and
 * listens to the selector; ReleaseResources undoes both. Drags and taps end in Choose, which tells
 * the selector, and a selection made elsewhere arrives through Follow. Both start an animation
 * that OnUpdate carries on, and each movement goes through SetContentX, which alone writes _x, the
 * strip's position and the size of the faces.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Orix.Pool;
using Toolkit.Windows;

namespace Game.Menu.Heroes;

/// <summary>
/// The quick way from the first hero to the last: all their faces in a strip that is dragged or tapped. It only chooses; the
/// row of heroes above it follows by itself.
/// </summary>
public sealed class UILevelsScrollView : Component, IDragHandler, IClickHandler, IWindowUpdateHandler, IWindowClosedHandler
{
    private const float StretchShare = 2.5f;

    private readonly List<UILevelItem> _items = [];
    private LevelsSelectorService? _levelsSelector;
    /// <summary>
    /// Share of the animation that has passed; 1 or more means that none is running.
    /// </summary>
    private float _animT = 1;

    /// <summary>How far it has been moved. The faces keep to the strip, so they may lie elsewhere.</summary>
    private float _x;
    private float _animStartX;
    private float _animEndX;

    /// <summary>Moves sideways with all the faces.</summary>
    public Rect ItemsContent { get; set; } = null!;
    public float ItemsSpacing { get; set; } = UILevelItem.Gap;
    public float SnapToClosestItemAnimTime { get; set; } = 0.3f;
    public Curve SnapToClosestItemAnimSpeed { get; set; } = Curve.Presets["easeOut"];
    public float ScrollItemMinScale { get; set; } = 0.7f;
    public float ScrollItemPosOffsetMod { get; set; } = 0.15f;

    public bool IsAnimate => _animT < 1;
    public int ItemsCount => _items.Count;

    /// <summary>
    /// From one face's middle to the next, 120 + 24 = 144 by default. Set ItemsSpacing before
    /// CreateView, which places the faces by it only once.
    /// </summary>
    private float Step => UILevelItem.Size + ItemsSpacing;

    public void CreateView(LevelsSelectorService selector)
    {
        // Without this a second opening would add the faces again and subscribe Follow twice.
        ReleaseResources();
        _levelsSelector = selector;
        selector.OnSelectedPhaseChanged += Follow;
        foreach (PhaseInfo act in selector.Phases)
        {
            UILevelItem face = ItemsPool<UILevelItem>.Instance.GetItem(
                UILevelItem.Face.Prototype.Require<UILevelItem>(),
                ItemsContent.Object,
                instantiateInWorldSpace: false
            )!;
            face.Context = act;
            face.Object.Require<Rect>().At(_items.Count * Step, 0);
            _items.Add(face);
        }
        ScrollToItem(selector.SelectedPhase, playAnimation: false);
    }

    public void ReleaseResources()
    {
        _levelsSelector?.OnSelectedPhaseChanged -= Follow;
        _levelsSelector = null;
        foreach (UILevelItem face in _items)
            face.ReturnToPool();
        _items.Clear();
    }

    public void ScrollToItem(PhaseInfo? phase, bool playAnimation)
    {
        if (phase is null)
        {
            Log.Warning("ScrollToItem - PhaseInfo is null");
            return;
        }
        // Takes the phase's own index as its place in the strip, so Phases must be in that same
        // order.
        float x = PlaceOf(phase.phaseIndexInArray);
        if (playAnimation)
            (_animStartX, _animEndX, _animT) = (_x, x, 0);
        else
            SetContentX(x);
    }

    /// <summary>
    /// With force the strip jumps to its goal; without, it stays where it is, so that a finger can
    /// take it over there.
    /// </summary>
    public void StopAnimation(bool force)
    {
        if (force && IsAnimate)
            SetContentX(_animEndX);
        _animT = 1;
    }

    public void DragBegin(in PointerEvent pointer) => StopAnimation(force: false);

    public void Drag(in PointerEvent pointer)
    {
        float x = _x;
        // The brake is measured at the place the full movement would lead to, not at the present
        // one.
        SetContentX(x + pointer.Delta.X * GetDeltaMod(x + pointer.Delta.X));
    }

    public void DragEnd(in PointerEvent pointer) => Choose(-_x);

    public void PointerClick(in PointerEvent pointer)
    {
        Vector2 place = ItemsContent.ToLocal(pointer.Pixel);
        Choose(place.X);
    }

    public void OnUpdate()
    {
        if (!IsAnimate)
            return;
        _animT += Clock.Delta / SnapToClosestItemAnimTime;
        // The last step may carry _animT past 1; the clamp keeps the strip from passing its goal.
        SetContentX(float.Lerp(_animStartX, _animEndX, Math.Clamp(SnapToClosestItemAnimSpeed.At(_animT), 0, 1)));
    }

    public void OnClosed()
    {
        StopAnimation(force: true);
        ReleaseResources();
    }

    private float PlaceOf(int item) => -item * Step;

    /// <summary>Beyond its ends the strip follows less and less.</summary>
    private float GetDeltaMod(float x)
    {
        // Above 0 before the first face or past the last. Stretch is 120 / 2.5 = 48, so 24 beyond
        // gives 0.95 * 0.5 = 0.475 of the movement, and from 48 on nothing.
        float beyond = MathF.Max(x, PlaceOf(_items.Count - 1) - x);
        if (beyond <= 0)
            return 1;
        const float Stretch = UILevelItem.Size / StretchShare;
        return 0.95f * (1 - Math.Min(beyond, Stretch) / Stretch);
    }

    private void Choose(float along)
    {
        // An empty strip must stop here, as the clamp below would throw with an upper bound of -1.
        if (_items.Count == 0 || _levelsSelector is null)
        {
            Log.Warning($"OnEndDrag, closest item is null; items: {_items.Count}");
            return;
        }
        // Rounds to the nearest face, a tie to the lower: 300 / 144 - 0.5 = 1.58 gives 2, while 72
        // gives 0.
        int closest = Math.Clamp((int)MathF.Ceiling(along / Step - 0.5f), 0, _items.Count - 1);
        _levelsSelector.SelectPhase(closest);
        // Scrolls by itself too, so that the strip settles even if the selector reports no change.
        ScrollToItem(_items[closest].Context, playAnimation: true);
    }

    private void Follow(PhaseInfo phase)
    {
        // A hero may have been won since, and the tint depends on that.
        foreach (UILevelItem face in _items)
            face.Refresh();
        ScrollToItem(phase, playAnimation: true);
    }

    /// <summary>No end of the row comes further in than it must; a short row stands in the middle.</summary>
    private float KeepInStrip(float x)
    {
        float last = (_items.Count - 1) * Step;
        float room = (Object.Require<Rect>().Size.X - Step) / 2;
        // For a width of 720 room is 288. Three faces span 288 and are centred at -144; ten span
        // 1296 and keep x between -1008 and -288. The first test also ensures that the clamp's
        // bounds are in order.
        return last <= room * 2 ? -last / 2 : Math.Clamp(x, room - last, -room);
    }

    private void SetContentX(float x)
    {
        _x = x;
        ItemsContent.AnchoredPosition = ItemsContent.AnchoredPosition with { X = KeepInStrip(x) };
        // Sizes go by x itself, not by the limited position, so a chosen face at the end is still
        // the largest. At x = -216 faces 1 and 2 both get 0.5.
        for (int i = 0; i < _items.Count; i++)
            _items[i].SetSelectionPercent(1 - MathF.Abs(x - PlaceOf(i)) / Step, ScrollItemMinScale, ScrollItemPosOffsetMod);
    }
}
