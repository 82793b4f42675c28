using System.Numerics;
using System.Text;
using Engine.Diagnostics;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>
/// A program made of two GLSL files beside the game. Files may include others by <c>#include "name"</c>;
/// <paramref name="defines"/> are words that switch parts of them on. A file that breaks on reload leaves the old program at work.
/// </summary>
public sealed unsafe class ShaderProgram(GL gl, string vertexFile, string fragmentFile, params string[] defines) : IDisposable
{
    private static readonly string s_folder = Path.Combine(AppContext.BaseDirectory, "shaders");

    private readonly Dictionary<string, int> _places = [];
    private uint _id;

    public bool IsBuilt => _id != 0;

    public void Use()
    {
        if (!IsBuilt)
            _id = Build();
        gl.UseProgram(_id);
    }

    /// <summary>Reads the files anew. False, with the reason in the log, when they don't hold.</summary>
    public bool Reload()
    {
        uint fresh;
        try
        {
            fresh = Build();
        }
        catch (Exception e) when (e is InvalidOperationException or IOException)
        {
            Log.Error($"The old shader stays in use. {e.Message}");
            return false;
        }
        Dispose();
        _id = fresh;
        return true;
    }

    public void Set(string name, float value) => gl.Uniform1(Place(name), value);

    public void Set(string name, int value) => gl.Uniform1(Place(name), value);

    public void Set(string name, Vector2 value) => gl.Uniform2(Place(name), value);

    public void Set(string name, Vector3 value) => gl.Uniform3(Place(name), value);

    public void Set(string name, Vector4 value) => gl.Uniform4(Place(name), value);

    /// <summary>Rows of row vectors are the same sixteen numbers as GL's columns of column vectors: nothing to transpose.</summary>
    public void Set(string name, Matrix4x4 value) => gl.UniformMatrix4(Place(name), 1, false, &value.M11);

    public void Dispose()
    {
        if (_id != 0)
            gl.DeleteProgram(_id);
        _id = 0;
        _places.Clear();
    }

    private int Place(string name)
    {
        if (!_places.TryGetValue(name, out int place))
            _places[name] = place = gl.GetUniformLocation(_id, name);
        return place;
    }

    private uint Build()
    {
        uint vertex = Compile(ShaderType.VertexShader, vertexFile);
        uint fragment;
        try
        {
            fragment = Compile(ShaderType.FragmentShader, fragmentFile);
        }
        catch
        {
            gl.DeleteShader(vertex);
            throw;
        }
        uint program = gl.CreateProgram();
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) != 0)
            return program;
        string reason = gl.GetProgramInfoLog(program);
        gl.DeleteProgram(program);
        throw new InvalidOperationException($"Shaders {vertexFile} and {fragmentFile} don't fit together: {reason.Trim()}");
    }

    private uint Compile(ShaderType type, string file)
    {
        var text = new StringBuilder();
        var files = new List<string>();
        Read(file, text, files);
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text.ToString());
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0)
            return shader;
        string reason = gl.GetShaderInfoLog(shader);
        gl.DeleteShader(shader);
        string numbers = files.Count == 1 ? "" : $" ({string.Join(", ", files.Select((name, i) => $"{i}: {name}"))})";
        throw new InvalidOperationException($"Shader {file} [{string.Join(' ', defines)}]{numbers}: {reason.Trim()}");
    }

    /// <summary>The #line marks make the driver name the right line; files go by number there, as GLSL knows no names.</summary>
    private void Read(string file, StringBuilder text, List<string> files)
    {
        int number = files.Count;
        files.Add(file);
        int line = 0;
        foreach (string content in File.ReadLines(Path.Combine(s_folder, file)))
        {
            line++;
            if (content.StartsWith("#include", StringComparison.Ordinal))
            {
                text.Append("#line 1 ").Append(files.Count).Append('\n');
                Read(content.Split('"')[1], text, files);
            }
            else
            {
                text.Append(content).Append('\n');
                if (!content.StartsWith("#version", StringComparison.Ordinal))
                    continue;
                foreach (string define in defines)
                    text.Append("#define ").Append(define).Append('\n');
            }
            text.Append("#line ").Append(line + 1).Append(' ').Append(number).Append('\n');
        }
    }
}
