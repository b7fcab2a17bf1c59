using System.Numerics;
using System.Reflection;
using Raylib_cs;

namespace VexoGame.Engine;

/// <summary>A pair of shaders with its uniforms by name.</summary>
public sealed unsafe class GlProgram : IDisposable
{
    readonly Dictionary<string, int> _locations = [];

    /// <param name="home">Holds the two files as resources.</param>
    /// <param name="name">What both are called: "outline" for "outline.vert" and "outline.frag".</param>
    /// <param name="defines">Switches that leave out what a variant doesn't need.</param>
    public GlProgram(Assembly home, string name, params string[] defines)
    {
        Shader = Raylib.LoadShaderFromMemory(Source($"{name}.vert"), Source($"{name}.frag"));
        if (!Raylib.IsShaderValid(Shader))
            throw new InvalidOperationException($"The graphics driver refuses the shader {name}.");

        string Source(string file)
        {
            using var stream = home.GetManifestResourceStream(file)
                ?? throw new InvalidOperationException($"The program holds no shader {file}.");
            string source = new StreamReader(stream).ReadToEnd();
            int afterVersion = source.IndexOf('\n') + 1;
            return source.Insert(afterVersion, string.Concat(defines.Select(define => $"#define {define}\n")));
        }
    }

    public Shader Shader { get; }

    public int Location(string uniform)
    {
        if (!_locations.TryGetValue(uniform, out int location))
            _locations[uniform] = location = Raylib.GetShaderLocation(Shader, uniform);
        return location;
    }

    public void Use() => Rlgl.EnableShader(Shader.Id);

    // These need the program in use.
    public void Set(string uniform, float value) =>
        Rlgl.SetUniform(Location(uniform), &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(string uniform, Vector2 value) =>
        Rlgl.SetUniform(Location(uniform), &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(string uniform, Vector3 value) =>
        Rlgl.SetUniform(Location(uniform), &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string uniform, Vector4 value) =>
        Rlgl.SetUniform(Location(uniform), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string uniform, Matrix4x4 value) =>
        Rlgl.SetUniformMatrix(Location(uniform), Matrix4x4.Transpose(value));

    /// <summary>Binds a texture to one of the sampler's units.</summary>
    public void Set(string sampler, int unit, Texture2D texture)
    {
        Rlgl.ActiveTextureSlot(unit);
        Rlgl.EnableTexture(texture.Id);
        Rlgl.SetUniform(Location(sampler), &unit, (int)ShaderUniformDataType.Int, 1);
    }

    public void Dispose() => Raylib.UnloadShader(Shader);
}
