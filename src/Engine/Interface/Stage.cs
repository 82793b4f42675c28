using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// The portrait stage that every screen is composed for: always 1080 x 1920 units, as large as the window allows,
/// in its middle. What lies beside it belongs to the scene behind. The stage's middle is the origin, y is up.
/// </summary>
public sealed class Stage
{
    public const float Width = 1080;
    public const float Height = 1920;

    private readonly List<Canvas> _canvases = [];

    public Stage()
    {
        Pointer = new Pointer(this);
        Resize((int)Width, (int)Height);
    }

    public static Stage Of(GameLoop loop) => loop.TryGet<Stage>() ?? loop.Install(new Stage());

    public Pointer Pointer { get; }

    public Typeface Typeface { get; } = new();

    /// <summary>The window's drawable pixels.</summary>
    public Vector2 WindowSize { get; private set; }

    /// <summary>Pixels in one stage unit.</summary>
    public float Scale { get; private set; }

    /// <summary>The whole window in stage units: what a curtain has to cover.</summary>
    public Vector2 Reach => WindowSize / Scale;

    public Matrix3x2 ToWindow { get; private set; }

    public void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || WindowSize == new Vector2(width, height))
            return;
        WindowSize = new Vector2(width, height);
        Scale = MathF.Min(width / Width, height / Height);
        ToWindow = new Matrix3x2(Scale, 0, 0, -Scale, width * 0.5f, height * 0.5f);
    }

    public Vector2 WindowToStage(Vector2 pixel) => (pixel - WindowSize * 0.5f) * new Vector2(1, -1) / Scale;

    public Vector2 StageToWindow(Vector2 place) => Vector2.Transform(place, ToWindow);

    /// <summary>Canvases that stand on their own, the lowest first.</summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            Sort();
            return _canvases;
        }
    }

    /// <summary>Fills the list with all that is visible right now.</summary>
    public void Paint(PaintList list)
    {
        list.Clear();
        list.Letters = Typeface.Letters;
        Sort();
        for (int i = 0; i < _canvases.Count; i++)
            if (_canvases[i].IsRoot)
                TreePainter.Paint(_canvases[i], list, WindowSize);
    }

    internal void Join(Canvas canvas) => _canvases.Add(canvas);

    internal void Leave(Canvas canvas) => _canvases.Remove(canvas);

    /// <summary>Insertion sort: orders change rarely, equal ones keep their age, nothing is allocated.</summary>
    private void Sort()
    {
        for (int i = 1; i < _canvases.Count; i++)
        {
            Canvas canvas = _canvases[i];
            int to = i;
            for (; to > 0 && _canvases[to - 1].Order > canvas.Order; to--)
                _canvases[to] = _canvases[to - 1];
            _canvases[to] = canvas;
        }
    }
}
