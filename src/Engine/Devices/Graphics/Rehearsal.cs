using System.Numerics;
using Engine.Drawing;
using Engine.Sculpting;

namespace Engine.Devices.Graphics;

/// <summary>
/// One of each kind of thing that a scene may show, to be drawn unseen while the game loads. A driver compiles a kind when
/// it first draws it, and the first creature that dissolves would else stop the fight for a moment.
/// </summary>
internal sealed class Rehearsal
{
    private static readonly ModelMesh s_crumb = new("crumb", new Vertex[3], [0, 1, 2], [new Bone("", -1, default)]);
    private static readonly PixelSurface s_dot = new(1, 1);
    private static readonly Atmosphere s_fading = Atmosphere.Stage with { FadeStart = 1, FadeEnd = 2 };
    private static readonly CameraLens s_lens = CameraLens.LookAt(new Vector3(0, 1, 5), Vector3.Zero, 30, new Vector2(64));

    private readonly View _view = new();
    private readonly HashSet<(bool HasSamples, bool HasFineLight, int Kind)> _done = [];

    /// <summary>What has never been drawn like this, a few kinds at a time; none once all was.</summary>
    public View? Next(bool hasSamples, bool hasFineLight)
    {
        for (int kind = 0; kind < 8; kind++)
            if (_done.Add((hasSamples, hasFineLight, kind)))
                return Show((kind & 1) != 0, (kind & 2) != 0, (kind & 4) != 0);
        return null;
    }

    private View Show(bool isSkinned, bool isChanging, bool isFading)
    {
        _view.Begin(s_lens, Ground.Backdrop, isFading ? s_fading : Atmosphere.Dungeon);
        int bone = isSkinned ? _view.AddPose(s_crumb, new Still()) : -1;
        ModelLook look = new() { Dissolve = isChanging ? 0.5f : 0 };
        _view.Add(s_crumb, Matrix4x4.Identity, look, bone);
        _view.Add(s_crumb, Matrix4x4.Identity, look with { HasOutline = false }, bone);
        _view.Add(s_crumb, Matrix4x4.Identity, look with { Tint = Colour.White.WithOpacity(0.5f) }, bone);
        _view.Brushes.Add(default, Vector3.UnitX, Vector3.UnitY, Colour.White, BrushShape.Glow);
        _view.Overlays.Add(default, Vector3.UnitX, Vector3.UnitY, Colour.White, BrushShape.Pill);
        _view.Overlays.Add(default, Vector3.UnitX, Vector3.UnitY, Colour.White, BrushShape.Picture, picture: s_dot);
        return _view;
    }

    private sealed class Still : IPose
    {
        public void Fill(ModelMesh mesh, Span<Matrix4x4> matrices) => matrices.Fill(Matrix4x4.Identity);
    }
}
