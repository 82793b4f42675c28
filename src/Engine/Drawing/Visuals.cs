using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Drawing;

/// <summary>
/// All cameras and visible things of a game. After each frame whoever owns a device lets it compose the picture;
/// a game without one never does, and pays nothing.
/// </summary>
public sealed class Visuals
{
    private readonly List<IVisual> _visuals = [];
    private readonly Dictionary<IVisual, int> _places = [];
    private readonly List<Camera> _cameras = [];
    private readonly List<VirtualCamera> _virtualCameras = [];
    private readonly List<LetterPage> _letterPages = [];

    /// <summary>The light of every camera that brings none of its own.</summary>
    public Atmosphere Atmosphere { get; set; } = Atmosphere.Stage;

    public GraphicsQuality Quality { get; set; } = GraphicsQuality.Best;

    /// <summary>Drawable pixels. Kept without a window too, so that places on the screen mean the same.</summary>
    public Vector2 ScreenSize { get; set; } = new(1080, 1920);

    /// <summary>The lowest camera: the one that shows the world.</summary>
    public Camera? MainCamera => _cameras.Count > 0 ? _cameras[0] : null;

    public static Visuals Of(GameLoop loop) => loop.TryGet<Visuals>() ?? loop.Install(new Visuals());

    public void Add(IVisual visual)
    {
        if (_places.TryAdd(visual, _visuals.Count))
            _visuals.Add(visual);
    }

    public void Remove(IVisual visual)
    {
        if (!_places.Remove(visual, out int place))
            return;
        // The last one takes the gap: order carries no meaning for what has depth.
        IVisual last = _visuals[^1];
        _visuals.RemoveAt(_visuals.Count - 1);
        if (last == visual)
            return;
        _visuals[place] = last;
        _places[last] = place;
    }

    public void Compose(Picture picture)
    {
        ScreenSize = new Vector2(picture.Width, picture.Height);
        picture.Quality = Quality;
        picture.RemoveViews();
        foreach (Camera camera in CollectionsMarshal.AsSpan(_cameras))
        {
            View view = picture.AddView();
            view.Begin(camera.Lens, camera.Ground, camera.Atmosphere ?? Atmosphere);
            foreach (IVisual visual in CollectionsMarshal.AsSpan(_visuals))
                if ((camera.Layers & 1u << visual.Layer) != 0)
                    Show(visual, view);
        }
    }

    /// <summary>Which view of the picture is this camera's, or while it sleeps, the one that would lie right below it.</summary>
    internal int PlaceOf(Camera camera)
    {
        int place = _cameras.IndexOf(camera);
        if (place >= 0)
            return place;
        // Asked for each canvas in each frame: a search by a condition would leave garbage every time.
        place = _cameras.Count - 1;
        while (place >= 0 && _cameras[place].Order > camera.Order)
            place--;
        return place;
    }

    /// <summary>A game has one typeface, and so one atlas.</summary>
    internal LetterPage PageOf(LetterAtlas letters, int index)
    {
        while (_letterPages.Count <= index)
            _letterPages.Add(new LetterPage(letters, _letterPages.Count));
        _letterPages[index].Follow();
        return _letterPages[index];
    }

    internal ReadOnlySpan<VirtualCamera> VirtualCameras => CollectionsMarshal.AsSpan(_virtualCameras);

    internal void Add(VirtualCamera camera) => _virtualCameras.Add(camera);

    internal void Remove(VirtualCamera camera) => _virtualCameras.Remove(camera);

    internal void Add(Camera camera)
    {
        int at = _cameras.FindIndex(other => other.Order > camera.Order);
        _cameras.Insert(at < 0 ? _cameras.Count : at, camera);
    }

    internal void Remove(Camera camera) => _cameras.Remove(camera);

    private static void Show(IVisual visual, View view)
    {
        try
        {
            visual.Show(view);
        }
        catch (Exception e)
        {
            Log.Error($"{visual.GetType().Name} can't be shown.", e);
        }
    }
}
