using Engine.Drawing;
using Engine.Scenes;
using Toolkit.LocalEvents;

namespace Game.Battle.Puzzles;

/// <summary>A lamp above a door: its place in the row says when its colour has to be pressed.</summary>
public sealed class ColorDoorIndicator : Component
{
    /// <summary>Long enough to be noticed on the way to the next button.</summary>
    private const float ErrorSeconds = 0.4f;

    /// <summary>A second.</summary>
    private const float Beckons = 1.1f;

    private Colour _defaultMaterial;
    private Colour _negativeMaterial;
    private float _errorLeft;

    public LESAggregator? Aggregator { get; set; }
    public ModelView? IndicatorMesh { get; set; }

    /// <summary>Around the lamp while it is lit.</summary>
    public Sprite? Fx { get; set; }
    public bool IsLit { get; private set; }

    /// <summary>Its colour's turn has come: it glimmers until somebody sees it.</summary>
    public bool IsNext { get; set; }

    /// <param name="manualSet">It keeps what it has.</param>
    public void Init(Colour defaultMaterial, Colour negativeMaterial, bool manualSet, Colour fx)
    {
        if (manualSet)
            return;
        (_defaultMaterial, _negativeMaterial) = (defaultMaterial, negativeMaterial);
        if (Fx is { } glow)
            (glow.Colour, glow.Enabled) = (fx, false);
        OnRest();
    }

    public void OnCorrect()
    {
        IsLit = true;
        _errorLeft = 0;
        ColorLockData.Paint(IndicatorMesh, _defaultMaterial, 1);
        if (Fx is { } glow)
            glow.Enabled = true;
        Aggregator?.Invoke(PuzzleFeedback.Lit);
    }

    public void OnError()
    {
        Aggregator?.Invoke(PuzzleFeedback.Out);
        OnRest();
        _errorLeft = ErrorSeconds;
        ColorLockData.Paint(IndicatorMesh, _negativeMaterial, 1);
    }

    public void OnRest()
    {
        IsLit = false;
        if (Fx is { } glow)
            glow.Enabled = false;
        ColorLockData.Paint(IndicatorMesh, _defaultMaterial, 0);
    }

    protected override void EveryFrame()
    {
        if (_errorLeft > 0 && (_errorLeft -= Clock.Delta) <= 0)
            OnRest();
        if (IsNext && !IsLit && _errorLeft <= 0)
            ColorLockData.Paint(IndicatorMesh, _defaultMaterial, 0.4f - 0.4f * (float)Math.Cos(Clock.Now * MathF.Tau * Beckons));
    }
}
