using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Tests.Menu;

/// <summary>The same menu in every shape that a player may give the window.</summary>
public sealed class MenuShapeTests : IDisposable
{
    private static readonly Vector2[] s_places = [new(0.5f), new(0.1f), new(0.9f), new(0.1f, 0.9f), new(0.9f, 0.1f)];

    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1024, 768)]
    [InlineData(1024, 600)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void Every_button_can_be_reached_from_corner_to_corner(int width, int height)
    {
        _game.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.Resized, new Vector2(width, height))]);
        _game.Run(0.5f);
        var stage = Stage.Of(_game.Loop);
        string[] names = ["Part", "Merge all", "Wear the best", "FIGHT!", "Settings", "Monsters style"];
        // A tall window scrolls to the last styles.
        if (stage.IsWide)
            names = [.. names, "Toy Guns style", "Secrets style"];
        foreach (string name in names)
        foreach (Vector2 share in s_places)
            Assert.True(_game.AllOnScreen.Any(thing => thing.Name == name && IsHit(thing, share)), $"{name} at {share}");

        bool IsHit(SceneObject thing, Vector2 share)
        {
            Rect rect = thing.Require<Rect>();
            Vector2 pixel = rect.ToPixel(Vector2.Lerp(rect.Min, rect.Max, share));
            for (SceneObject? hit = stage.Pointer.ObjectAt(pixel); hit is not null; hit = hit.Parent)
                if (hit == thing)
                    return Vector2.Clamp(pixel, Vector2.Zero, stage.WindowSize) == pixel;
            return false;
        }
    }
}
