using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu.Footer;

/// <summary>Laid out to stand above the footer; sinks, and may grow, while there is none.</summary>
internal sealed class AboveFooter : Component
{
    private bool _hasSunk;

    public float Drop { get; set; }
    public float Growth { get; set; }

    protected override void WhenEnabled() => Follow();

    protected override void EveryFrame() => Follow();

    private void Follow()
    {
        bool sinks = !FooterRoom.Of(Loop).IsTaken;
        if (sinks == _hasSunk)
            return;
        _hasSunk = sinks;
        float way = sinks ? 1 : -1;
        Rect rect = Object.Require<Rect>();
        rect.AnchoredPosition -= new Vector2(0, Drop * way);
        rect.SizeDelta += new Vector2(0, Growth * way);
    }
}
