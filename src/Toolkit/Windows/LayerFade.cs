using Engine.Interface;

namespace Toolkit.Windows;

/// <summary>
/// Fades a whole layer of windows. It keeps its manners until it is done: a layer that fades out can still be clicked,
/// one that fades in can't be yet.
/// </summary>
internal sealed class LayerFade(CanvasGroup group)
{
    private float _perSecond;

    public void Start(bool isVisible, float duration)
    {
        if (duration <= 0)
            End(isVisible);
        else
            _perSecond = (isVisible ? 1 : -1) / duration;
    }

    public void Advance(float seconds)
    {
        if (_perSecond == 0)
            return;
        group.Alpha = Math.Clamp(group.Alpha + seconds * _perSecond, 0, 1);
        if (group.Alpha == (_perSecond > 0 ? 1 : 0))
            End(_perSecond > 0);
    }

    private void End(bool isVisible)
    {
        (group.BlocksPointer, group.Interactable, group.Alpha) = (isVisible, isVisible, isVisible ? 1 : 0);
        _perSecond = 0;
    }
}
