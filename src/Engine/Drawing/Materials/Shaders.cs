namespace Orvo.Engine;

using Silk.NET.OpenGL;

/// <summary>Makes shaders when they are first drawn with. Materials of equal code share one.</summary>
sealed class Shaders(GL gl, string header, Action<string> report) : IDisposable
{
    readonly Dictionary<string, Shader> _byCode = [];
    readonly Dictionary<Material, Shader> _byMaterial = new(ReferenceEqualityComparer.Instance);

    /// <summary>Seconds of game time, for all that moves by itself.</summary>
    public float Time { get; set; }

    public Shader this[Material material]
    {
        get
        {
            if (!_byMaterial.TryGetValue(material, out var shader))
                _byMaterial[material] = shader = _byCode.GetValueOrDefault(material.Code) ?? Make(material);
            return shader;
        }
    }

    public void Dispose()
    {
        foreach (var shader in _byCode.Values.Distinct())
            shader.Dispose();
    }

    Shader Make(Material material)
    {
        try
        {
            return _byCode[material.Code] = new Shader(gl, header, material, () => Time);
        }
        catch (InvalidOperationException e) when (material.Code != Materials.Alpha.Code)
        {
            report(e.Message);
            return _byCode[material.Code] = this[Materials.Alpha];
        }
    }
}
