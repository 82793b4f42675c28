namespace Engine.Drawing;

/// <summary>Draws pictures. The only implementation with a device behind it lives in Devices.</summary>
public interface IGraphics
{
    void Draw(Picture picture);

    /// <summary>Saves what was drawn last as a PNG file.</summary>
    void Save(string path);
}
