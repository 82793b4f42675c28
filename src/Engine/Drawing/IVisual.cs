namespace Engine.Drawing;

/// <summary>Something that can be seen. Cameras whose layers include it ask it, each frame, to add itself to their view.</summary>
public interface IVisual
{
    int Layer { get; }
    void Show(View view);
}
