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

    /// <summary>How far a line lies behind its model, so that it shows around it only.</summary>
    private const float OutlineDepth = 0.0006f;
    private const float HaloDepth = 0.0008f;

    /// <summary>In outlines.</summary>
    private const float HaloWidth = 2.6f;

    private static readonly Vector4 s_halo = new(1, 0.97f, 0.88f, 1);
    private const float ShadowSoftness = 4.5f;

    /// <summary>Of so many small figures nobody looks at each, the less the lighter the picture is.</summary>
    private const int Swarm = 16;
    private const int Horde = 100;

    /// <summary>So many things that stand still are a place to fight in, not a stage to look at.</summary>
    private const int Room = 80;

    private static readonly string[] s_lamps = NamesOf("uLamps");
    private static readonly string[] s_lampStrengths = NamesOf("uLampStrengths");

    private readonly GL _gl;
    private readonly OwnedResources<ModelMesh, GpuMesh> _meshes;
    private readonly uint _instances;
    private readonly uint _bones;
    private readonly uint _boneTexture;
    private readonly List<ModelInstance> _upload = [];
    private int _crowd;
    private int _stones;
    private readonly ModelShaders _depth;
    private readonly ModelShaders _colour;
    private readonly ModelShaders _outline;

    public ModelPass(GL gl)
    {
        _gl = gl;
        _meshes = new OwnedResources<ModelMesh, GpuMesh>(mesh => new GpuMesh(gl, mesh));
        _instances = gl.GenBuffer();
        _bones = gl.GenBuffer();
        _boneTexture = gl.GenTexture();
        _depth = new ModelShaders(gl, "depth.frag", "DEPTH");
        _colour = new ModelShaders(gl, "model.frag");
        _outline = new ModelShaders(gl, "model.frag", "OUTLINE");
    }

    public IEnumerable<ShaderProgram> Shaders => [.. _depth.All, .. _colour.All, .. _outline.All];

    public bool HasFineLight { get; set; } = true;

    /// <summary>Off where a stain under each figure has to do.</summary>
    public bool HasShadows { get; set; } = true;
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
        _crowd = CountIn(view, static kind => kind is { IsSkinned: true, Level: > 0 });
        _stones = CountIn(view, static kind => !kind.IsSkinned);
        for (int i = 0; i < view.Batches.Count; i++)
            Add(view, view.Batches[i]);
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
        _depth.Begin(toShadow);
        _gl.Disable(EnableCap.CullFace);
        Draw(view, _depth, static kind => kind.CastsShadow && !kind.IsSeeThrough);
        _gl.Enable(EnableCap.CullFace);
    }

    /// <summary>Everything that covers what lies behind it, and its outline.</summary>
    public void DrawSolid(View view, in Matrix4x4 toClip, in Matrix4x4 toShadow, ShadowMap shadow, bool hasShadows, int height)
    {
        _gl.ActiveTexture(TextureUnit.Texture1);
        _gl.BindTexture(TextureTarget.Texture2D, shadow.Texture);
        _gl.ActiveTexture(TextureUnit.Texture0);
        Matrix4x4 sun = toShadow;
        _colour.Begin(toClip, shader => SetLight(shader, view, sun, shadow, hasShadows, height));
        _outline.Begin(toClip, shader => SetLight(shader, view, sun, shadow, false, height));

        // Floors have no outline. They come last, so that what stands on them is not painted twice.
        Draw(view, _colour, static kind => kind.HasOutline && !kind.IsSeeThrough);
        // A processor that draws can begin with these on other cores while this one prepares the rest.
        if (!HasFineLight)
            _gl.Flush();
        _gl.CullFace(TriangleFace.Front);
        Draw(view, _outline, static kind => kind.HasOutline && !kind.IsSeeThrough);
        _outline.Begin(
            toClip,
            shader =>
            {
                SetLight(shader, view, sun, shadow, false, height);
                SetLine(shader, view.Lens, HaloWidth, HaloDepth, s_halo);
            }
        );
        Draw(view, _outline, static kind => kind.HasHalo && !kind.IsSeeThrough);
        _gl.CullFace(TriangleFace.Back);
        Draw(view, _colour, static kind => !kind.HasOutline && !kind.IsSeeThrough);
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

    /// <summary>Also tells each instance which lamps reach it, as most are far from all of them.</summary>
    private void Add(View view, ModelBatch batch)
    {
        int first = _upload.Count;
        _upload.AddRange(CollectionsMarshal.AsSpan(batch.Instances));
        if (view.Lamps.Count == 0)
            return;
        (Vector3 low, Vector3 high) = batch.Kind.Mesh.Bounds;
        var middle = new Vector4((low + high) / 2, 1);
        // A pose reaches out of its rest place.
        float reach = Vector3.Distance(low, high) * (batch.Kind.IsSkinned ? 1 : 0.5f);
        foreach (ref ModelInstance one in CollectionsMarshal.AsSpan(_upload)[first..])
        {
            var place = new Vector3(Vector4.Dot(one.X, middle), Vector4.Dot(one.Y, middle), Vector4.Dot(one.Z, middle));
            float scale = MathF.Sqrt(
                MathF.Max(
                    one.X.X * one.X.X + one.Y.X * one.Y.X + one.Z.X * one.Z.X,
                    one.X.Z * one.X.Z + one.Y.Z * one.Y.Z + one.Z.Z * one.Z.Z
                )
            );
            uint lamps = 0;
            for (int i = view.Lamps.Count - 1; i >= 0; i--)
                if (Vector3.Distance(view.Lamps[i].Place, place) < view.Lamps[i].Radius + reach * scale)
                    lamps = lamps << 4 | (uint)(i + 1);
            one = one with { Lamps = lamps };
        }
    }

    private static void SetLight(
        ShaderProgram shader,
        View view,
        in Matrix4x4 toShadow,
        ShadowMap map,
        bool hasShadows,
        int height
    )
    {
        (Atmosphere air, CameraLens lens) = (view.Atmosphere, view.Lens);
        shader.Set("uShadow", 1);
        shader.Set("uToShadow", toShadow);
        shader.Set("uShadowSoftness", new Vector2(hasShadows ? air.Shadow : 0, ShadowSoftness / map.Size));
        shader.Set("uShadowLift", lens.ShadowRadius * 2 / map.Size * ShadowSoftness * 0.7f);
        SetLine(shader, lens, 1, OutlineDepth, default);
        shader.Set("uEye", lens.Eye);
        shader.Set("uSun", air.Sun);
        shader.Set("uKey", air.Key);
        shader.Set("uFillAbove", air.FillAbove);
        shader.Set("uFillBelow", air.FillBelow);
        shader.Set("uRim", air.Rim);
        shader.Set("uFade", new Vector4(lens.Focus.X, lens.Focus.Z, air.FadeStart, air.FadeEnd));
        for (int i = 0; i < view.Lamps.Count; i++)
        {
            LampLight lamp = view.Lamps[i];
            shader.Set(s_lamps[i], new Vector4(lamp.Place, lamp.Radius));
            shader.Set(s_lampStrengths[i], lamp.Strength);
        }
        Backdrop.Set(shader, view, height);
    }

    private static void SetLine(ShaderProgram shader, in CameraLens lens, float width, float depth, Vector4 colour)
    {
        // Never thinner than a pixel and a bit, or small pictures lose their lines.
        float line = MathF.Max(OutlineShareOfHeight * lens.ScreenSize.Y, 1.1f) * width;
        shader.Set("uSwell", new Vector3(new Vector2(line * 2) / lens.ScreenSize, depth));
        shader.Set("uLine", colour);
    }

    private bool Draw(View view, ModelShaders shaders, Func<BatchKind, bool> wanted)
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        bool any = false;
        ModelTraits common = ModelTraits.None;
        if (shaders != _depth && view.Atmosphere.FadeEnd > 0)
            common |= ModelTraits.Fading;
        if (shaders != _depth && !HasFineLight)
            common |= ModelTraits.Plain;
        bool isShaded = shaders == _colour && !HasFineLight && HasShadows;
        int first = 0;
        for (int i = 0; i < view.Batches.Count; i++)
        {
            ModelBatch batch = view.Batches[i];
            int count = batch.Instances.Count;
            if (count > 0 && wanted(batch.Kind))
            {
                shaders.Use(
                    common
                        | (batch.Kind.IsSkinned ? ModelTraits.Skinned : ModelTraits.None)
                        | (isShaded && !batch.Kind.IsSkinned ? ModelTraits.Shaded : ModelTraits.None)
                        | (batch.Kind.IsChanging ? ModelTraits.Changing : ModelTraits.None)
                );
                GpuMesh mesh = _meshes.Get(batch.Kind.Mesh);
                // Making a mesh binds other buffers.
                _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
                int level = batch.Kind.Level + SparedIn(shaders, batch.Kind);
                Triangles += mesh.Draw(level, first, count);
                DrawCalls++;
                any = true;
            }
            first += count;
        }
        return any;
    }

    private static int CountIn(View view, Func<BatchKind, bool> wanted)
    {
        int count = 0;
        for (int i = 0; i < view.Batches.Count; i++)
            if (wanted(view.Batches[i].Kind))
                count += view.Batches[i].Instances.Count;
        return count;
    }

    /// <summary>Shadows need less shape than the skin that throws them, and so do outlines where they are small.</summary>
    private int SparedIn(ModelShaders shaders, in BatchKind kind)
    {
        int spared = HasFineLight ? 0 : 1;
        if (kind is { IsSkinned: true, Level: > 0 } && _crowd >= (HasFineLight ? Horde : Swarm))
            spared++;
        if (!HasFineLight && !kind.IsSkinned && _stones >= Room && shaders != _depth)
            spared++;
        if (shaders == _depth)
            return spared + 2;
        return shaders == _outline && kind.Level > 0 ? spared + 1 : spared;
    }
}
