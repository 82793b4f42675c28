/*
 * Sets a preferred width between the range's two ends as the curve directs, and restores the one
 * read at Init.
 */
using Engine.Interface;
using Engine.Motion;

namespace Toolkit.Animations.Extentions;

/// <summary>Makes room in a layout, or closes it.</summary>
public sealed class LayoutElementAnimation(LayoutElement layoutElement, Curve curve, FloatRange preferredWidth)
    : AnimationExtentionBase
{
    private float _originalPreferredWidth;

    /// <summary>
    /// Use isn't consulted, so the width is written even for a range not in use.
    /// </summary>
    public override void SetTime(float t) => layoutElement.PreferredWidth = preferredWidth.At(curve, t);

    public override void ResetState() => layoutElement.PreferredWidth = _originalPreferredWidth;

    protected override void OnInit() => _originalPreferredWidth = layoutElement.PreferredWidth;
}
