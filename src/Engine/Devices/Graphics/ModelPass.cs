using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Sculpting;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>Draws a view's models: their shadows, their colours, their outlines. One draw call a batch and pass.</summary>
internal sealed unsafe class ModelPass : IDisposable
{
    private const float OutlineShareOfHeight = 0.0014f;
    private const float ShadowSoftness = 4.5f;

    private static readonly string[] s_lamps = NamesOf("uLamps");
    private static readonly string[] s_lampStrengths = NamesOf("uLampStrengths");

    private readonly GL _gl;
    private readonly OwnedResources<ModelMesh, GpuMesh> _meshes;
    private readonly uint _instances;
    private readonly uint _bones;
    private readonly uint _boneTexture;
    private readonly List<ModelInstance> _upload = [];
    private readonly Pair _depth;
    private readonly Pair _colour;
    private readonly Pair _outline;

    private readonly record struct Pair(ShaderProgram Rigid, ShaderProgram Skinned);

    public ModelPass(GL gl)
    {
        _gl = gl;
        _meshes = new OwnedResources<ModelMesh, GpuMesh>(mesh => new GpuMesh(gl, mesh));
        _instances = gl.GenBuffer();
        _bones = gl.GenBuffer();
        _boneTexture = gl.GenTexture();
        _depth = Programs("depth.frag", "DEPTH");
        _colour = Programs("model.frag");
        _outline = Programs("model.frag", "OUTLINE");
    }

    public IEnumerable<ShaderProgram> Shaders =>
        [_depth.Rigid, _depth.Skinned, _colour.Rigid, _colour.Skinned, _outline.Rigid, _outline.Skinned];

    public int DrawCalls { get; private set; }
    public int Triangles { get; private set; }

    public void BeginFrame()
    {
        (DrawCalls, Triangles) = (0, 0);
        _meshes.Sweep();
    }

    /// <summary>Sends the view's instances and bones to the card, for all passes that follow.</summary>
    public void Upload(View view)
    {
        _upload.Clear();
        for (int i = 0; i < view.Batches.Count; i++)
            _upload.AddRange(CollectionsMarshal.AsSpan(view.Batches[i].Instances));
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        _gl.BufferData<ModelInstance>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(_upload), BufferUsageARB.StreamDraw);
        if (view.Bones.Count == 0)
            return;
        _gl.BindBuffer(BufferTargetARB.TextureBuffer, _bones);
        _gl.BufferData<Vector4>(BufferTargetARB.TextureBuffer, CollectionsMarshal.AsSpan(view.Bones), BufferUsageARB.StreamDraw);
        _gl.BindTexture(TextureTarget.TextureBuffer, _boneTexture);
        _gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, _bones);
    }

    public void DrawShadows(View view, in Matrix4x4 toShadow)
    {
        Prepare(_depth, toShadow);
        _gl.Disable(EnableCap.CullFace);
        Draw(view, _depth, static kind => kind.CastsShadow && !kind.IsSeeThrough);
        _gl.Enable(EnableCap.CullFace);
    }

    /// <summary>Everything that covers what lies behind it, and its outline.</summary>
    public void DrawSolid(View view, in Matrix4x4 toClip, in Matrix4x4 toShadow, ShadowMap shadow, bool hasShadows)
    {
        _gl.ActiveTexture(TextureUnit.Texture1);
        _gl.BindTexture(TextureTarget.Texture2D, shadow.Texture);
        _gl.ActiveTexture(TextureUnit.Texture0);
        SetLight(_colour, view, toClip, toShadow, shadow, hasShadows);
        SetLight(_outline, view, toClip, toShadow, shadow, false);

        Draw(view, _colour, static kind => !kind.IsSeeThrough);
        _gl.CullFace(TriangleFace.Front);
        Draw(view, _outline, static kind => kind.HasOutline && !kind.IsSeeThrough);
        _gl.CullFace(TriangleFace.Back);
    }

    /// <summary>Models that fade. They first settle which of their surfaces is nearest, so that their insides never show.</summary>
    public void DrawSeeThrough(View view)
    {
        _gl.ColorMask(false, false, false, false);
        bool any = Draw(view, _colour, static kind => kind.IsSeeThrough);
        _gl.ColorMask(true, true, true, true);
        if (!any)
            return;
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Draw(view, _colour, static kind => kind.IsSeeThrough);
        _gl.Disable(EnableCap.Blend);
    }

    public void Dispose()
    {
        foreach (ShaderProgram shader in Shaders)
            shader.Dispose();
        _meshes.Dispose();
        _gl.DeleteBuffer(_instances);
        _gl.DeleteBuffer(_bones);
        _gl.DeleteTexture(_boneTexture);
    }

    private static string[] NamesOf(string array) => [.. Enumerable.Range(0, View.MostLamps).Select(i => $"{array}[{i}]")];

    private Pair Programs(string fragment, params string[] defines) =>
        new(
            new ShaderProgram(_gl, "model.vert", fragment, defines),
            new ShaderProgram(_gl, "model.vert", fragment, [.. defines, "SKINNED"])
        );

    private void SetLight(Pair pair, View view, in Matrix4x4 toClip, in Matrix4x4 toShadow, ShadowMap map, bool hasShadows)
    {
        Prepare(pair, toClip);
        SetLight(pair.Rigid, view, toShadow, map, hasShadows);
        SetLight(pair.Skinned, view, toShadow, map, hasShadows);
    }

    private static void Prepare(Pair pair, in Matrix4x4 toClip)
    {
        pair.Rigid.Use();
        pair.Rigid.Set("uToClip", toClip);
        pair.Skinned.Use();
        pair.Skinned.Set("uToClip", toClip);
        pair.Skinned.Set("uBones", 0);
    }

    private static void SetLight(ShaderProgram shader, View view, in Matrix4x4 toShadow, ShadowMap map, bool hasShadows)
    {
        (Atmosphere air, CameraLens lens) = (view.Atmosphere, view.Lens);
        // Never thinner than a pixel and a bit, or small pictures lose their lines.
        float line = MathF.Max(OutlineShareOfHeight * lens.ScreenSize.Y, 1.1f);
        shader.Use();
        shader.Set("uShadow", 1);
        shader.Set("uToShadow", toShadow);
        shader.Set("uShadowSoftness", new Vector2(hasShadows ? air.Shadow : 0, ShadowSoftness / map.Size));
        shader.Set("uShadowLift", lens.ShadowRadius * 2 / map.Size * ShadowSoftness * 0.7f);
        shader.Set("uSwell", new Vector2(line * 2) / lens.ScreenSize);
        shader.Set("uEye", lens.Eye);
        shader.Set("uSun", air.Sun);
        shader.Set("uKey", air.Key);
        shader.Set("uFillAbove", air.FillAbove);
        shader.Set("uFillBelow", air.FillBelow);
        shader.Set("uRim", air.Rim);
        shader.Set("uFade", new Vector4(lens.Focus.X, lens.Focus.Z, air.FadeStart, air.FadeEnd));
        shader.Set("uLampCount", view.Lamps.Count);
        for (int i = 0; i < view.Lamps.Count; i++)
        {
            LampLight lamp = view.Lamps[i];
            shader.Set(s_lamps[i], new Vector4(lamp.Place, lamp.Radius));
            shader.Set(s_lampStrengths[i], lamp.Strength);
        }
        Backdrop.Set(shader, view);
    }

    private bool Draw(View view, Pair pair, Func<BatchKind, bool> wanted)
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        bool any = false;
        int first = 0;
        for (int i = 0; i < view.Batches.Count; i++)
        {
            ModelBatch batch = view.Batches[i];
            int count = batch.Instances.Count;
            if (count > 0 && wanted(batch.Kind))
            {
                (batch.Kind.IsSkinned ? pair.Skinned : pair.Rigid).Use();
                GpuMesh mesh = _meshes.Get(batch.Kind.Mesh);
                // Making a mesh binds other buffers.
                _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
                mesh.Draw(first, count);
                DrawCalls++;
                Triangles += mesh.Triangles * count;
                any = true;
            }
            first += count;
        }
        return any;
    }
}
