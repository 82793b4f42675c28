/*
 * Makes one copy of a tentacle's template for each listed angle when the part is put on, and lets
 * them all go when it is taken off. The list of living tentacles links the two calls: OnSetPart
 * only appends to it, and OnResetPart empties it.
 */
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Spells.Beasts;

namespace Game.Hero.Assembly;

/// <summary>Grows tentacles around the hero.</summary>
public sealed class TentaclesPart : ASeparatePart
{
    /// <summary>They are seen to let go.</summary>
    private const float FadeTime = 0.5f;

    private readonly List<ATentaclePart> _tentacles = [];

    /// <summary>Read from its template.</summary>
    public ATentaclePart? Tentacle { get; set; }

    /// <summary>One tentacle for each, in degrees about the upward axis.</summary>
    public IReadOnlyList<float> TentaclesOffsetsRot { get; set; } = [];
    public IReadOnlyList<ATentaclePart> Tentacles => _tentacles;

    public override void OnSetPart(PlayerHero hero, int level)
    {
        // Without a tentacle, or one whose object has no template, the part grows nothing.
        if (Tentacle?.Object.Template is not { } template)
            return;
        foreach (float angle in TentaclesOffsetsRot)
        {
            // Offsets of 0, 120 and 240 give three tentacles below this object, a third of a turn
            // apart.
            ATentaclePart tentacle = template
                .Create(Object.Scene!, Object, rotation: Angles.ToRotation(new(0, angle, 0)))
                .Require<ATentaclePart>();
            tentacle.SetSkin(level);
            _tentacles.Add(tentacle);
            // Each tentacle gets its own copy of the small part, below its own anchor.
            if (prefabSubPart?.Object.Template is { } subPart)
                tentacle.SetSubPart(subPart.Create(Object.Scene!, tentacle.SubPartAnchor.Object).Require<SubUnitPart>());
        }
    }

    public override void OnResetPart(PlayerHero hero)
    {
        foreach (ATentaclePart tentacle in _tentacles)
            tentacle.Object.Destroy(FadeTime);
        // Emptied at once, so Tentacles no longer lists those still fading.
        _tentacles.Clear();
    }
}
