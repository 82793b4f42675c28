/*
 * Dissolves a roof when the hero comes into one trigger ball and brings it back when he comes into
 * another. Each TriggerAlphaRoof passes its type to Switch, which ignores what the roof is already
 * doing. The roof links itself to its triggers when enabled.
 */
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Battle.Rooms.Pieces;

/// <summary>
/// Both are sent on coming into a ball: Exit marks a ball at the way out, not the leaving of one.
/// </summary>
public enum TriggerType
{
    Enter = 0,
    Exit = 1,
}

/// <summary>A roof that fades while the hero is under it.</summary>
public sealed class AlphaRoof : Component
{
    private bool _isHide;

    public float FadeTime { get; set; } = 0.3f;
    public ModelView MeshRenderer { get; set; } = null!;
    public IReadOnlyList<TriggerAlphaRoof> TriggersAlpha { get; set; } = [];
    public float Alpha { get; private set; } = 1;

    protected override void WhenEnabled()
    {
        SetAlpha(1);
        foreach (TriggerAlphaRoof trigger in TriggersAlpha)
            trigger.AlphaRoof = this;
    }

    public void Switch(TriggerType type)
    {
        if (type == TriggerType.Enter && !_isHide)
            FadeRoof();
        else if (type == TriggerType.Exit && _isHide)
            ShowRoof();
    }

    public void FadeRoof() => Fade(isHide: true, 0);

    public void ShowRoof() => Fade(isHide: false, 1);

    private void Fade(bool isHide, float to)
    {
        _isHide = isHide;
        // The old fade would go on writing Alpha against the new one. The new one starts from the
        // present value: turned back at 0.4, it climbs to 1 over the full FadeTime.
        Loop.Get<Tweens>().KillAll(this);
        if (FadeTime > 0)
            Tween.Value(Alpha, to, FadeTime, SetAlpha).With(Ease.Linear).For(this);
        else
            SetAlpha(to);
    }

    private void SetAlpha(float alpha)
    {
        Alpha = alpha;
        MeshRenderer.Look.Dissolve = 1 - alpha;
    }
}

/// <summary>Stands at a way in or out of the room below.</summary>
public sealed class TriggerAlphaRoof : Component
{
    public TriggerType TriggerType { get; set; }
    public AlphaRoof? AlphaRoof { get; set; }

    protected override void WhenCreated() => Object.Require<TriggerBall>().WhenHeroComes(_ => AlphaRoof?.Switch(TriggerType));
}
