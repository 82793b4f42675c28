using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// What every screen is composed for, as large as the window allows and in its middle: 1080 x 1920 units in a tall window,
/// and in a wide one 1080 units high and as wide as the window, within limits. What lies beside it belongs to the scene
/// behind. The stage's middle is the origin, y is up.
/// </summary>
public sealed class Stage
{
    public const float Width = 1080;
    public const float Height = 1920;

    public const float WideHeight = 1080;

    /// <summary>Width over height. Here both shapes show the game equally large.</summary>
    private const float WideFrom = 1.2f;

    /// <summary>Less would squeeze what stands side by side; more would tear it apart.</summary>
    private const float LeastWidth = 1880;
    private const float MostWidth = 2160;

    private readonly List<Canvas> _canvases = [];

    private readonly GameLoop _loop;
    private readonly List<PaintList> _listsBetween = [];

    private Stage(GameLoop loop)
    {
        _loop = loop;
        Pointer = new PointerRouter(this);
        Resize((int)Width, (int)Height);
        loop.Hook(GameLoop.Phase.BeforeFrame, -100, TakeInput);
    }

    public static Stage Of(GameLoop loop) => loop.TryGet<Stage>() ?? loop.Install(new Stage(loop));

    public PointerRouter Pointer { get; }

    public Typeface Typeface { get; } = new();

    /// <summary>Called as any button goes down, for the click's sound. Whoever hears of it may spend the press.</summary>
    public Listeners<Button> ButtonPressed { get; } = new();

    /// <summary>The window has another size, and the stage with it. All root canvases have followed already.</summary>
    public Listeners Resized { get; } = new();

    /// <summary>The window's drawable pixels.</summary>
    public Vector2 WindowSize { get; private set; }

    /// <summary>Wider than high: what is one above the other in a tall window stands side by side.</summary>
    public bool IsWide { get; private set; }

    public Vector2 Size { get; private set; } = new(Width, Height);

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
        IsWide = width > height * WideFrom;
        Scale = IsWide ? MathF.Min(width / LeastWidth, height / WideHeight) : MathF.Min(width / Width, height / Height);
        Size = IsWide ? new Vector2(Math.Clamp(width / Scale, LeastWidth, MostWidth), WideHeight) : new Vector2(Width, Height);
        ToWindow = new Matrix3x2(Scale, 0, 0, -Scale, width * 0.5f, height * 0.5f);
        foreach (Canvas canvas in _canvases)
            canvas.FillStage();
        Resized.Call();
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

    /// <summary>Paints every canvas into the picture, once the cameras have added their views.</summary>
    public void Compose(Picture picture)
    {
        Resize(picture.Width, picture.Height);
        Begin(picture.Interface);
        Sort();
        for (int i = 0; i < _canvases.Count; i++)
            if (_canvases[i].IsRoot)
                TreePainter.Paint(_canvases[i], ListFor(_canvases[i], picture), WindowSize);
    }

    private PaintList ListFor(Canvas canvas, Picture picture)
    {
        int below = canvas.ShownBy is { } camera ? Visuals.Of(_loop).PlaceOf(camera) : -1;
        if (below < 0 || below >= picture.ViewCount)
            return picture.Interface;
        while (_listsBetween.Count <= below)
            _listsBetween.Add(new PaintList());
        View view = picture.Views[below];
        if (view.Interface is { } begun)
            return begun;
        Begin(_listsBetween[below]);
        return view.Interface = _listsBetween[below];
    }

    private void Begin(PaintList list)
    {
        list.Clear();
        list.Letters = Typeface.Letters;
    }

    private void TakeInput()
    {
        if (_loop.TryGet<InputState>() is not { } input)
        {
            if (_loop.TryGet<Visuals>() is { } visuals)
                Resize((int)visuals.ScreenSize.X, (int)visuals.ScreenSize.Y);
            return;
        }
        Resize((int)input.Size.X, (int)input.Size.Y);
        for (int i = 0; i < input.Events.Count; i++)
        {
            Pointer.Handle(input.Events[i]);
            if (input.Events[i].Kind == InputKind.PointerDown && Pointer.IsTaken)
                input.ClaimPointer();
        }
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
            for (; to > 0 && IsAbove(_canvases[to - 1], canvas); to--)
                _canvases[to] = _canvases[to - 1];
            // Whoever is walking through the sorted list may sort it again: then nothing must be written.
            if (to != i)
                _canvases[to] = canvas;
        }
    }

    private static bool IsAbove(Canvas one, Canvas other)
    {
        int difference = (one.ShownBy?.Order ?? int.MaxValue).CompareTo(other.ShownBy?.Order ?? int.MaxValue);
        return difference == 0 ? one.Order > other.Order : difference > 0;
    }
}
