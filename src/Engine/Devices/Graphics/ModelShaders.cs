using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>What a model needs of its shader beyond the plain one. Each adds work for every pixel.</summary>
[Flags]
internal enum ModelTraits
{
    None = 0,
    Skinned = 1,

    /// <summary>It dissolves or is being filled.</summary>
    Changing = 2,

    /// <summary>It melts into the backdrop far from the focus.</summary>
    Fading = 4,

    /// <summary>Its light is worked out at its corners.</summary>
    Plain = 8,

    /// <summary>Though plain, it takes shadows.</summary>
    Shaded = 16,
}

/// <summary>One way of drawing models, as a program for each mix of traits.</summary>
internal sealed class ModelShaders : IDisposable
{
    private readonly ShaderProgram[] _programs;
    private int _ready;

    public ModelShaders(GL gl, string fragment, params string[] defines)
    {
        _programs = new ShaderProgram[32];
        for (int i = 0; i < _programs.Length; i++)
        {
            var traits = (ModelTraits)i;
            string file = traits.HasFlag(ModelTraits.Plain) ? "plain.frag" : fragment;
            _programs[i] = new ShaderProgram(gl, "model.vert", file, [.. defines, .. WordsFor(traits)]);
        }
    }

    public IEnumerable<ShaderProgram> All => _programs;

    /// <summary>Called for each program that takes part in the pass, before it first draws.</summary>
    public Action<ShaderProgram>? Light { get; private set; }
    public Matrix4x4 ToClip { get; private set; }

    public void Begin(in Matrix4x4 toClip, Action<ShaderProgram>? light = null) => (ToClip, Light, _ready) = (toClip, light, 0);

    public void Use(ModelTraits traits)
    {
        ShaderProgram program = _programs[(int)traits];
        program.Use();
        if ((_ready & 1 << (int)traits) != 0)
            return;
        _ready |= 1 << (int)traits;
        program.Set("uToClip", ToClip);
        program.Set("uBones", 0);
        Light?.Invoke(program);
    }

    public void Dispose()
    {
        foreach (ShaderProgram program in _programs)
            program.Dispose();
    }

    private static IEnumerable<string> WordsFor(ModelTraits traits) =>
        Enum.GetValues<ModelTraits>()
            .Where(trait => trait != ModelTraits.None && traits.HasFlag(trait))
            .Select(trait => trait.ToString().ToUpperInvariant());
}
