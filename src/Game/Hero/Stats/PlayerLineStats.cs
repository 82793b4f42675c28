using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;

namespace Game.Hero.Stats;

/// <summary>The stat a line is about; also the number of its symbol.</summary>
public enum AffectStatType
{
    Health = 0,
    Damage = 1,
}

/// <summary>A plate with the stat of one slot, and a line with a bend from there to the part on the hero.</summary>
public sealed class PlayerLineStats : Component
{
    private Transform? _target;
    private Rect? _canvasTransform;
    private int _currentItemLevel;
    private bool _isVisible = true;
    private bool _isLineOn;

    public required PlayerItemType ItemType { get; init; }
    public required AffectStatType AffectStatType { get; init; }
    public required PlayerStatsBar StatsBar { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }

    /// <summary>From the dot to the bend, and on to the plate. Like the dot they lie right below this object.</summary>
    public required Rect FirstStroke { get; init; }
    public required Rect SecondStroke { get; init; }
    public required Rect Dot { get; init; }
    public required Transform PointA { get; init; }
    public required Transform PointB { get; init; }

    /// <summary>Sees the hero.</summary>
    public required Camera Camera { get; init; }

    public void SetBodyPartType() => StatsBar.SetBodyPartType(ItemType);

    public void SetSymbolIndex() => StatsBar.SetSymbolIndex((int)AffectStatType);

    public void OnSetBodyPart(int levelIndex, in ItemData itemData)
    {
        _currentItemLevel = levelIndex;
        int bonus = itemData.HealthInAll != 0 ? itemData.HealthInAll : itemData.AdditionalDamageValue;
        StatsBar.SetInfo(new PlayerStatsInfo(levelIndex, bonus));
        StatsBar.SetDamage(itemData.AdditionalDamageValue);
    }

    /// <summary>What the line is drawn on; itself, until it is told.</summary>
    public void SetCanvas(Rect canvas) => _canvasTransform = canvas;

    public void SetTarget(Transform target)
    {
        _target = target;
        SetActiveLine(false);
    }

    public void SetActiveLine(bool isOn)
    {
        _isLineOn = isOn;
        foreach (Rect piece in (ReadOnlySpan<Rect>)[FirstStroke, SecondStroke, Dot])
            piece.Object.ActiveSelf = isOn;
    }

    public void SetVisible(bool isVisible)
    {
        _isVisible = isVisible;
        CanvasGroup.Alpha = isVisible ? 1 : 0;
    }

    public void OnFocus(int level)
    {
        if (_isVisible)
            StatsBar.ShowUpIndicator(level >= _currentItemLevel);
    }

    public void LoseFocus()
    {
        if (!_isVisible)
            return;
        SetActiveLine(false);
        StatsBar.HideIndicator();
    }

    public void ResetFocus() => LoseFocus();

    /// <summary>Where on the canvas something in the world is seen.</summary>
    public Vector2 WorldToCanvasPosition(Camera camera, Vector3 position)
    {
        Rect canvas = _canvasTransform ?? Object.Require<Rect>();
        Vector3 pixel = camera.ToScreen(position);
        Vector3 place = canvas.Transform.ToWorld(new Vector3(canvas.ToLocal(new Vector2(pixel.X, pixel.Y)), 0));
        return new Vector2(place.X, place.Y);
    }

    /// <summary>The line itself is the same either way; its plate turns by itself.</summary>
    public void ChangeContentDiretion() { }

    protected override void EveryFrameLate()
    {
        if (!_isVisible || !_isLineOn || _target is null || _target.Object.IsDestroyed)
            return;
        Vector2 dot = ToOwn(new Vector3(WorldToCanvasPosition(Camera, _target.Position), Transform.Position.Z));
        Vector2 bend = ToOwn(PointA.Position);
        Dot.Transform.LocalPosition = new Vector3(dot, 0);
        Lay(FirstStroke, dot, bend);
        Lay(SecondStroke, bend, ToOwn(PointB.Position));
    }

    private static void Lay(Rect stroke, Vector2 from, Vector2 to)
    {
        Vector2 way = to - from;
        stroke.Sized(way.Length(), stroke.Size.Y);
        stroke.Transform.LocalPosition = new Vector3((from + to) * 0.5f, 0);
        stroke.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }

    private Vector2 ToOwn(Vector3 place)
    {
        Vector3 own = Transform.ToLocal(place);
        return new Vector2(own.X, own.Y);
    }
}
