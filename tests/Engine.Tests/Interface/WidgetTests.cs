/*
 * Checks a slider, a confirm key, a scrolling list, a canvas standing in the world and the memory
 * cost of a screen at rest. Pointer events take effect at once, while waiting, springing back and
 * repeated work need frames, so several tests run the loop in steps of 0.02 seconds. The confirm
 * key gets its input through the InputState that belongs to the loop.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Tests.Interface;

public class WidgetTests
{
    [Fact]
    public void A_slider_follows_the_pointer_and_stays_within_its_ends()
    {
        var screen = new Screen();
        Slider slider = screen.Box("slider", 0, 0, 200, 40).Add<Slider>();
        slider.Most = 10;
        slider.WholeNumbers = true;
        var values = new List<float>();
        slider.Changed.Add(values.Add);

        screen.Point(InputKind.PointerDown, 22, 0);
        screen.Point(InputKind.PointerMove, 62, 0);
        screen.Point(InputKind.PointerMove, 500, 0);
        screen.Point(InputKind.PointerUp, 500, 0);
        slider.Value = float.NaN;

        // The slider runs from -100 to 100, so 22 is 122 / 200 * 10 = 6.1, rounded to 6, and 62
        // gives 8. Beyond the end it stays at 10, and neither the release nor NaN reports a
        // change.
        Assert.Equal([6, 8, 10], values);
    }

    [Fact]
    public void Each_time_a_window_comes_its_yes_takes_no_press_that_was_meant_for_what_was_there_before()
    {
        var screen = new Screen();
        InputState input = screen.Loop.GetOrCreate<InputState>();
        int clicks = 0;
        SceneObject button = screen.Box("yes", 0, 0, 100, 100);
        button.Add<Button>().Clicked.Add(() => clicks++);
        button.Add<ConfirmKey>();
        // The second pass shows that the wait starts anew when the canvas comes back, not just the
        // first time.
        for (int time = 1; time <= 2; time++)
        {
            screen.Root.Require<Canvas>().Enabled = true;
            // This press comes with the window and must do nothing; after 25 frames, half a
            // second, the same key clicks.
            Press();
            Assert.Equal(time - 1, clicks);
            for (int i = 0; i < 25; i++)
                screen.Loop.RunFrame(0.02f);
            Press();
            Assert.Equal(time, clicks);
            screen.Root.Require<Canvas>().Enabled = false;
            // A frame has to pass while the canvas is off, so that its return can be noticed.
            screen.Loop.RunFrame(0.02f);
        }

        void Press()
        {
            input.BeginFrame([new InputEvent(InputKind.KeyDown, Code: "Space")]);
            screen.Loop.RunFrame(0.02f);
            input.BeginFrame([]);
        }
    }

    [Fact]
    public void A_list_scrolls_by_drag_and_wheel_springs_back_and_still_lets_its_buttons_be_clicked()
    {
        var screen = new Screen();
        SceneObject window = screen.Box("window", 0, 0, 200, 400);
        window.Add<RectMask>();
        ScrollView view = window.Add<ScrollView>();
        SceneObject content = screen.Box("content", 0, 0, 200, 1000, window);
        view.Content = content.Require<Rect>().PinTo(0.5f, 1);
        int clicks = 0;
        screen.Box("button", 0, 0, 100, 100, content).Add<Button>().Clicked.Add(() => clicks++);
        void Wait(int frames)
        {
            for (int i = 0; i < frames; i++)
                screen.Loop.RunFrame(0.02f);
        }

        // The button is 500 below the content's top, out of sight until the list moves.
        view.Place = new Vector2(0, 0.5f);
        screen.Click(0, 0);
        Assert.Equal(1, clicks);

        screen.Point(InputKind.PointerDown, 0, 0);
        // The list can travel 1000 - 400 = 600, so a drag of 60 moves Place.Y by about 0.1. It
        // begins on the button, but as a drag it must not click.
        screen.Point(InputKind.PointerMove, 0, 60);
        Wait(5);
        screen.Point(InputKind.PointerMove, 0, 60);
        screen.Point(InputKind.PointerUp, 0, 60);
        Assert.Equal(1, clicks);
        Assert.Equal(0.6f, view.Place.Y, 0.15f);

        screen.Point(InputKind.PointerDown, 0, -150);
        screen.Point(InputKind.PointerMove, 0, 900);
        // Place.Y grows as the content moves up, and a held list may be pulled past its end at 1.
        // Losing focus lets go of it, and the frames bring it back.
        Assert.True(view.Place.Y > 1);
        screen.Point(InputKind.FocusLost);
        Wait(200);
        Assert.Equal(1, view.Place.Y, 0.001f);

        // The wheel event carries its turn where other events carry a place, so a move first puts
        // the pointer over the list.
        screen.Stage.Pointer.Handle(new InputEvent(InputKind.PointerMove, new Vector2(270, 480)));
        screen.Stage.Pointer.Handle(new InputEvent(InputKind.Wheel, new Vector2(0, 1)));
        Assert.True(view.Place.Y < 0.9f);
    }

    [Fact]
    public void A_canvas_in_the_world_is_met_where_the_camera_shows_it()
    {
        var screen = new Screen();
        Visuals.Of(screen.Loop).ScreenSize = new Vector2(540, 960);
        Camera camera = screen.Loop.Lasting.Create("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 5, -20);
        camera.LookAt(new Vector3(0, 1, 0));
        SceneObject sign = screen.Loop.Lasting.Create("sign");
        sign.Transform.Position = new Vector3(2, 3, 1);
        sign.Transform.LocalScale = new Vector3(0.01f);
        sign.Add<Rect>().Sized(100, 40);
        sign.Add<Canvas>(canvas => canvas.SeenBy = camera);
        sign.Add<Panel>();

        Vector3 place = camera.ToScreen(sign.Transform.Position);
        // At scale 0.01 the sign is 0.4 high, so it ends 0.2 from its middle: 0.19 must hit and
        // 0.21 must miss.
        Vector3 end = camera.ToScreen(sign.Transform.Position + camera.Transform.Up * 0.19f);
        Vector3 beyond = camera.ToScreen(sign.Transform.Position + camera.Transform.Up * 0.21f);

        Assert.Equal(sign, screen.Stage.Pointer.ObjectAt(new Vector2(place.X, place.Y)));
        Assert.Equal(sign, screen.Stage.Pointer.ObjectAt(new Vector2(end.X, end.Y)));
        Assert.Null(screen.Stage.Pointer.ObjectAt(new Vector2(beyond.X, beyond.Y)));
    }

    [Fact]
    public void A_standing_screen_costs_no_memory()
    {
        var screen = new Screen();
        for (int i = 0; i < 5; i++)
        {
            SceneObject box = screen.Box($"{i}", 0, i * 100, 300, 90);
            box.Add<Button>();
            box.Add<CanvasGroup>();
            box.Add<LineLayout>();
            box.AddChild("text").Add<Rect>().Object.Add<Label>().Text = $"Button {i}";
        }
        var picture = new Picture { Width = 540, Height = 960 };
        void Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                screen.Loop.RunFrame(0.02f);
                screen.Stage.Compose(picture);
            }
        }
        // Ten frames let the layouts, labels and lists settle first, so the measured hundred
        // repeat work with nothing new in it.
        Play(10);

        Assert.Equal(0, Garbage.Of(() => Play(100)));
    }
}
