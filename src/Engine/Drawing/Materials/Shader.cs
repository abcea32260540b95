/*
 * Builds a graphics program from a material's code and sets its uniforms for drawing. The
 * constructor wraps the code in the shared header, the fixed inputs and an ending that calls
 * paint(), links it, and lists the material's own uniforms with a texture unit for each sampler.
 * Use then makes the program current and fills them from an object's values or the material's
 * defaults. The main texture is expected on unit 0 and is not bound here.
 */
namespace Orvo.Engine;

using Silk.NET.OpenGL;

/// <summary>A material made ready for the graphics card.</summary>
sealed class Shader : IDisposable
{
    const string VertexCode = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 cornerUv;
        layout(location = 2) in vec4 cornerTint;
        layout(location = 3) in vec2 cornerUv2;
        uniform mat4 space;
        out vec2 uv;
        out vec2 uv2;
        out vec4 tint;
        void main() {
            uv = cornerUv;
            uv2 = cornerUv2;
            tint = cornerTint;
            gl_Position = space * vec4(position, 1.0);
        }
        """;

    /// <summary>
    /// The empty last line ends the header with a line break, so the material's code starts on a
    /// line of its own.
    /// </summary>
    const string FragmentHeader = """
        in vec2 uv;
        in vec2 uv2;
        in vec4 tint;
        uniform sampler2D _MainTex;
        uniform float _Time;
        out vec4 color;

        """;

    const string Main = """

        void main() { color = paint(); }
        """;

    /// <summary>
    /// The end of the code for smooth edges. The outermost pixel fades by how much of it the surface covers, so edges that turn in
    /// space have no steps.
    /// </summary>
    const string SmoothMain = """

        void main() {
            vec2 inside = min(uv2, 1.0 - uv2) / max(fwidth(uv2), 0.00001);
            color = paint() * clamp(min(inside.x, inside.y), 0.0, 1.0);
        }
        """;

    readonly GL _gl;
    readonly Material _material;
    /// <summary>
    /// Asked at each Use, so the program gets the time of that moment and not that of its creation.
    /// </summary>
    readonly Func<float> _time;
    readonly uint _program;
    readonly int _space, _timePlace;
    readonly List<Uniform> _uniforms = [];

    /// <param name="header">The first lines of every shader on this machine.</param>
    /// <param name="isSmooth">Smooths the edges of surfaces.</param>
    public Shader(GL gl, string header, Material material, bool isSmooth, Func<float> time)
    {
        // These come before Compile, which needs the GL and names the material in its error.
        _gl = gl;
        _material = material;
        _time = time;
        uint vertex = Compile(ShaderType.VertexShader, header + VertexCode);
        // The smooth ending measures the distance to the edge in uv2, so it needs uv2 to run from
        // 0 to 1 across the surface. At uv2.x = 0.005 with an fwidth of 0.01, a pixel gets half
        // its colour.
        uint fragment = Compile(ShaderType.FragmentShader, header + FragmentHeader + material.Code + (isSmooth ? SmoothMain : Main));
        _program = gl.CreateProgram();
        gl.AttachShader(_program, vertex);
        gl.AttachShader(_program, fragment);
        gl.LinkProgram(_program);
        // GL only marks attached shaders for deletion; they go when the program is deleted.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(_program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Material {material.Name}: {gl.GetProgramInfoLog(_program)}");

        _space = gl.GetUniformLocation(_program, "space");
        // The header declares _Time for all materials, but the place is -1 unless the code really
        // uses it. FollowsTime rests on that.
        _timePlace = gl.GetUniformLocation(_program, "_Time");
        FindUniforms();
    }

    /// <summary>Whether its picture moves although nothing else changes.</summary>
    public bool FollowsTime => _timePlace >= 0;

    /// <param name="space">The matrix that brings corners onto the screen.</param>
    public void Use(in Matrix4x4 space, MaterialValues? values)
    {
        _gl.UseProgram(_program);
        // Sent without transposing: the rows of Matrix4x4 arrive as GLSL columns, which suits
        // "space * vec4".
        _gl.UniformMatrix4(_space, 1, false, in space.M11);
        if (_timePlace >= 0)
            _gl.Uniform1(_timePlace, _time());

        foreach (var uniform in _uniforms)
        {
            // A program keeps its uniforms between uses, so missing ones are set too; else the
            // numbers of the object drawn before would show. A default fills only X, and its
            // texture is 0.
            if (values == null || !values.TryGet(uniform.Name, out var value))
                value = new MaterialValues.Value { Number = new Vector4(uniform.Default, 0, 0, 0) };
            switch (uniform.Type)
            {
                case UniformType.Sampler2D:
                    _gl.ActiveTexture(TextureUnit.Texture0 + uniform.Unit);
                    _gl.BindTexture(TextureTarget.Texture2D, value.Texture);
                    // Back to unit 0, so that later texture binds don't replace this sampler's
                    // picture.
                    _gl.ActiveTexture(TextureUnit.Texture0);
                    break;
                case UniformType.FloatVec4:
                    _gl.Uniform4(uniform.Place, value.Number);
                    break;
                // Other types are set as a single float; a material with a vec2 or int uniform
                // needs a case of its own.
                default:
                    _gl.Uniform1(uniform.Place, value.Number.X);
                    break;
            }
        }
    }

    public void Dispose() => _gl.DeleteProgram(_program);

    void FindUniforms()
    {
        // Uniform1 below writes to the program in use. The sampler units set here stay with it, so
        // Use only binds textures.
        _gl.UseProgram(_program);
        int nextUnit = 1; // the main texture stays on unit 0
        int count = _gl.GetProgram(_program, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            string name = _gl.GetActiveUniform(_program, i, out _, out var type);
            // Use sets the space and the time itself, and _MainTex keeps GL's starting value, unit
            // 0.
            if (name is "space" or "_MainTex" or "_Time")
                continue;
            int place = _gl.GetUniformLocation(_program, name);
            // Samplers count up from 1: the one of "Icon", _SubTex, gets unit 1. For other types 0
            // means that there is no unit.
            int unit = type == UniformType.Sampler2D ? nextUnit++ : 0;
            if (unit > 0)
                _gl.Uniform1(place, unit);
            _uniforms.Add(new Uniform(name, place, type, unit, _material.Defaults.GetValueOrDefault(name)));
        }
    }

    uint Compile(ShaderType type, string source)
    {
        uint shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        return _gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0
            ? shader
            : throw new InvalidOperationException($"Material {_material.Name}: {_gl.GetShaderInfoLog(shader)}");
    }

    readonly record struct Uniform(string Name, int Place, UniformType Type, int Unit, float Default);
}
