/*
 * Shows a monster's parts as one hopping picture. EveryFrame calls TryShow until the meshes are
 * baked, and from then on only moves and stretches the image.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>A little monster that hops while one waits. It shows up as soon as it is baked.</summary>
public sealed class Mascot : Component
{
    private const int PictureSize = 512;
    private const float HopsPerSecond = 1.1f;
    private const float HopHeight = 70;

    private Image? _image;

    public static IReadOnlyList<ModelKey> Parts { get; } = [new("monster-body"), new("monster-head")];

    protected override void EveryFrame()
    {
        if (_image is null && !TryShow())
            return;
        float time = (float)(Clock.RealNow * HopsPerSecond % 1);
        // A parabola: 0 at both ends of the hop and 1 at time .5. Stretch thus runs from .95 to
        // 1.05, and dividing the width by it keeps the area equal.
        float height = 4 * time * (1 - time);
        // Flat on landing, long in the air.
        float stretch = 1 + 0.1f * (height - 0.5f);
        _image!.Transform.LocalScale = new Vector3(1 / stretch, stretch, 1);
        _image.Object.Require<Rect>().At(0, HopHeight * height);
    }

    private bool TryShow()
    {
        ModelLibrary library = Loop.Get<ModelLibrary>();
        var meshes = new List<ModelMesh>();
        foreach (ModelKey part in Parts)
            if (library.Ask(part, Urgency.Now) is { } mesh)
                meshes.Add(mesh);
        // Each part has been asked for by now, so none waits for another; an incomplete list is
        // dropped and gathered afresh next frame.
        if (meshes.Count < Parts.Count)
            return false;
        _image = Object.AddImage(new ModelSurface(PictureSize, PictureSize, meshes), Object.Require<Rect>().Size.X);
        return true;
    }
}
