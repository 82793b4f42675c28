using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>
/// Builds the usual widgets in the house's style. Each stands in its parent's middle until its rectangle is told otherwise;
/// its object is named after what it says or does, which is also how the playthrough finds it.
/// </summary>
public static class Widgets
{
    public static Rect AddArea(this SceneObject parent, string name, float width, float height) =>
        parent.AddChild(name).Add<Rect>().Sized(width, height);

    /// <summary>The root of a window, as large as the stage.</summary>
    public static SceneObject AddCanvas(this Scene scene, string name, int order = 0) => MakeCanvas(scene.Create(name), order);

    /// <summary>The same below an object that doesn't belong to the interface itself.</summary>
    public static SceneObject AddCanvas(this SceneObject parent, string name, int order = 0) =>
        MakeCanvas(parent.AddChild(name), order);

    public static Rect AddPanel(this SceneObject parent, string name, PanelLook look, float width, float height)
    {
        Rect rect = parent.AddArea(name, width, height);
        rect.Object.Add<Panel>().Look = look;
        return rect;
    }

    /// <summary>A text that fills its parent, made smaller if it doesn't fit.</summary>
    public static Label AddLabel(this SceneObject parent, string text, TextLook look)
    {
        Label label = parent.AddChild("Text").Add<Rect>().Stretch().Object.Add<Label>();
        (label.Text, label.Look, label.SmallestSize) = (text, look, look.Size * 0.4f);
        return label;
    }

    public static Label AddLabel(this SceneObject parent, string text, TextLook look, float width, float height)
    {
        Label label = parent.AddLabel(text, look);
        (Rect rect, label.Wraps) = (label.Object.Require<Rect>(), true);
        rect.PinTo(0.5f, 0.5f).Sized(width, height).At(0, 0);
        return label;
    }

    public static Image AddImage(this SceneObject parent, Surface surface, float size)
    {
        Image image = parent.AddArea("Image", size, size).Object.Add<Image>();
        (image.Surface, image.MeetsPointer) = (surface, false);
        return image;
    }

    /// <summary>A picture of a model.</summary>
    public static Rect AddModel(this SceneObject parent, string model, float size)
    {
        Image image = parent.AddImage(Icons.Star, size);
        image.Object.Add<ModelPicture>(picture => picture.Model = new ModelKey(model));
        return image.Object.Require<Rect>();
    }

    /// <summary>A sign printed faintly all over a panel.</summary>
    public static Image AddPattern(this SceneObject panel, Icon sign, float step)
    {
        Image image = panel.AddImage(sign, 0);
        image.Object.Require<Rect>().Stretch(14, 14, 10, 22);
        (image.Repeat, image.Tint) = (step, Colour.White with { A = 0.14f });
        return image;
    }

    /// <summary>A slab that can be pressed, with nothing on it yet.</summary>
    public static Button AddButton(
        this SceneObject parent,
        string name,
        PanelLook look,
        float width,
        float height,
        Action? clicked = null
    )
    {
        Button button = parent.AddPanel(name, look, width, height).Object.Add<Button>();
        if (clicked is not null)
            button.Clicked.Add(clicked);
        return button;
    }

    /// <summary>A button with a word on its face.</summary>
    public static Button AddTextButton(
        this SceneObject parent,
        string text,
        PanelLook look,
        TextLook letters,
        float width,
        float height,
        Action? clicked = null
    )
    {
        Button button = parent.AddButton(text, look, width, height, clicked);
        button.Object.AddLabel(text, letters).Object.Require<Rect>().Stretch(24, 24, 8, 8 + look.Lip);
        return button;
    }

    /// <summary>A small square button with a sign.</summary>
    public static Button AddIconButton(
        this SceneObject parent,
        string name,
        Surface sign,
        PanelLook look,
        float size = 108,
        Action? clicked = null
    )
    {
        Button button = parent.AddButton(name, look, size, size, clicked);
        Image image = button.Object.AddImage(sign, size * 0.56f);
        image.Object.Require<Rect>().At(0, look.Lip * 0.5f);
        image.Outline = 3;
        return button;
    }

    public static Slider AddSlider(this SceneObject parent, string name, float value, float width, Action<float>? changed = null)
    {
        SceneObject body = parent.AddArea(name, width, 80).Object;
        body.AddPanel("Track", Style.Groove, 0, 0).Stretch(0, 0, 20, 20);
        SceneObject run = body.AddArea("Run", 0, 0).Stretch(36, 36).Object;
        Slider slider = body.Add<Slider>();
        PanelLook full = Style.Action with { Radius = 16, Border = 0, Lip = 0, Gloss = 0.1f, Shadow = 0 };
        slider.Fill = run.AddPanel("Fill", full, 0, 0).Stretch(-30, 0, 26, 26);
        slider.Handle = run.AddPanel("Knob", Knob, 76, 76);
        slider.SetSilently(value);
        if (changed is not null)
            slider.Changed.Add(changed);
        return slider;
    }

    /// <summary>A bar that fills up and can't be dragged.</summary>
    public static Slider AddProgressBar(this SceneObject parent, string name, float width, float height = 84)
    {
        SceneObject body = parent.AddPanel(name, Style.Groove, width, height).Object;
        PanelLook full = Style.Good with { Radius = 32, Border = 0, Lip = height / 10, Gloss = 0.2f, Shadow = 0 };
        return AddRun(body, full, height);
    }

    /// <summary>A second bar over that one, which shows it where it is shorter.</summary>
    public static Slider AddFront(this Slider bar, PanelLook full)
    {
        Rect below = bar.Object.Require<Rect>();
        return AddRun(bar.Object.AddArea("Front", 0, 0).Stretch().Object, full, below.SizeDelta.Y);
    }

    private static Slider AddRun(SceneObject body, PanelLook full, float height)
    {
        const float Edge = 8;
        Slider bar = body.Add<Slider>();
        bar.Interactable = false;
        // The round end needs some width, however little there is to show.
        float end = height - 2.5f * Edge;
        bar.Fill = body.AddArea("Run", 0, 0)
            .Stretch(Edge + end, Edge, Edge, Edge)
            .Object.AddPanel("Fill", full, 0, 0)
            .Stretch(-end);
        return bar;
    }

    /// <summary>A scrolling column. Add the entries below the view's content; they are as wide as the list.</summary>
    public static ScrollView AddList(this SceneObject parent, string name, float width, float height, float spacing = 16)
    {
        SceneObject window = parent.AddArea(name, width, height).Object;
        window.Add<RectMask>();
        window.Add<PointerBlocker>();
        ScrollView view = window.Add<ScrollView>();
        view.Content = window.AddArea("Content", width, 0).PinTo(0.5f, 1).At(0, 0);
        view.Content.Object.Add<LineLayout>(column =>
        {
            (column.IsColumn, column.FillsAcross, column.FitsHeight) = (true, true, true);
            column.Spacing = new(spacing);
            column.Padding = new(12, 24, 12, 12);
        });
        return view;
    }

    private static SceneObject MakeCanvas(SceneObject root, int order)
    {
        root.Add<Rect>();
        root.Add<Canvas>().Order = order;
        return root;
    }

    private static PanelLook Knob { get; } =
        new(0xFFFFFF, 0xE6D9FF, 0x5B3FB0)
        {
            Radius = 38,
            Border = 5,
            Lip = 6,
            Gloss = 0.1f,
        };
}
