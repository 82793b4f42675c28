/*
 * Checks what a scene's cameras and models become in a composed picture: the views, their order,
 * and the batches of instances in them. The tests set up cameras and models in one loop and call
 * Compose on the same picture, which is filled anew. The icon test needs no loop: it fills a view
 * directly and projects the mesh through the resulting lens.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Engine.Tests.Drawing;

public class VisualsTests
{
    private static readonly ModelMesh s_mesh = MakeMesh();

    private readonly GameLoop _loop = new();
    private readonly Picture _picture = new() { Width = 800, Height = 600 };

    [Fact]
    public void Each_camera_shows_its_own_layers_and_the_highest_comes_last()
    {
        AddCamera(order: 2, layers: 1 << 3);
        AddCamera(order: 1, layers: 1 << 0);
        AddModel(layer: 0);
        AddModel(layer: 0);
        AddModel(layer: 3).Object.Tag = "window";
        AddModel(layer: 4);

        Visuals.Of(_loop).Compose(_picture);

        // Views are sorted by order, not by when the cameras were added. Order 1 sees the two
        // models in layer 0, order 2 the one in layer 3, and the model in layer 4 is in neither.
        Assert.Equal([2, 1], _picture.Views.ToArray().Select(view => view.Batches.Sum(batch => batch.Instances.Count)));
    }

    [Fact]
    public void Alike_models_share_a_batch_and_what_is_gone_leaves_nothing_behind()
    {
        AddCamera(order: 0, layers: 1);
        ModelView[] models = [AddModel(), AddModel(), AddModel(), AddModel()];
        // A flash doesn't split a batch, so this model stays with the first. Half opacity puts the
        // next into a see-through batch, and the one 5000 away is out of sight and left out. That
        // makes two and one.
        models[1].Look.Flash = Colour.White;
        models[2].Look.Tint = Colour.White.WithOpacity(0.5f);
        models[3].Transform.Position = new Vector3(5000, 0, 0);

        Visuals.Of(_loop).Compose(_picture);
        Assert.Equal([(false, 2), (true, 1)], Batches());

        foreach (ModelView model in models)
            model.Object.Destroy();
        _loop.RunFrame(0.1f);
        Visuals.Of(_loop).Compose(_picture);
        Visuals.Of(_loop).Compose(_picture);
        Assert.Empty(Batches());

        // Reads the picture as it is at the time of the call, so it has to follow a Compose.
        IEnumerable<(bool, int)> Batches() =>
            _picture.Views[0].Batches.Select(batch => (batch.Kind.IsSeeThrough, batch.Instances.Count));
    }

    [Fact]
    public void An_icon_holds_all_of_its_model()
    {
        var view = new View();
        new ModelSurface(200, 100, [s_mesh], yaw: 40, pitch: 30).Fill(view);

        Vector3[] seen = [.. s_mesh.Vertices.Select(vertex => view.Lens.ToScreen(vertex.Position))];

        // Every corner must be within the 200 by 100 icon and strictly between the near and far
        // ends of the depth.
        Assert.All(seen, place => Assert.True(place is { X: >= 0 and <= 200, Y: >= 0 and <= 100, Z: > 0 and < 1 }, $"{place}"));
        // The other bound: a model shrunk to a dot would be inside too, so it must take more than
        // 70 of the 100 in height.
        Assert.True(seen.Max(place => place.Y) - seen.Min(place => place.Y) > 70, "the model fills its icon");
    }

    /// <summary>
    /// Layers is a mask of bits, while a model's layer is a number: layer 3 is seen with 1 &lt;&lt;
    /// 3.
    /// </summary>
    private void AddCamera(int order, uint layers)
    {
        Camera camera = _loop.Lasting.Create("Camera").Add<Camera>(c => (c.Order, c.Layers) = (order, layers));
        camera.Transform.Position = new Vector3(0, 5, 20);
        camera.LookAt(Vector3.Zero);
    }

    private ModelView AddModel(int layer = 0)
    {
        SceneObject thing = _loop.Lasting.Create("Model");
        thing.Layer = layer;
        ModelView model = thing.Add<ModelView>();
        // All models share one mesh, which is what lets them share a batch.
        model.Set("all", s_mesh);
        return model;
    }

    private static ModelMesh MakeMesh()
    {
        Vector3[] corners = [new(-1, 0, -1), new(1, 0, 0), new(0, 3, 0), new(0, 0, 1)];
        Vertex[] vertices = [.. corners.Select(corner => new Vertex(corner, Vector3.UnitY, 0, 0, 0, 255))];
        return new ModelMesh("test", vertices, [0, 1, 2, 1, 3, 2], []);
    }
}
