namespace Engine.Drawing;

/// <summary>Draws pictures. The only implementation with a device behind it lives in Devices.</summary>
public interface IGraphics
{
    /// <summary>What the last picture cost.</summary>
    DrawingCost Cost { get; }

    void Draw(Picture picture);

    /// <summary>Saves what was drawn last as a PNG file.</summary>
    void Save(string path);
}

public readonly record struct DrawingCost(int DrawCalls, int Triangles);
