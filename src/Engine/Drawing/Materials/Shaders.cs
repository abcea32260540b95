namespace Orvo.Engine;

using Silk.NET.OpenGL;

/// <summary>Makes shaders when they are first drawn with. Materials of equal code share one.</summary>
sealed class Shaders(GL gl, string header, Action<string> report) : IDisposable
{
    readonly Dictionary<(string Code, bool IsSmooth), Shader> _byCode = [];
    readonly Dictionary<Material, Shader> _sharp = new(ReferenceEqualityComparer.Instance), _smooth = new(ReferenceEqualityComparer.Instance);
    (Material? Material, bool IsSmooth, Shader Shader) _last;

    /// <summary>The seconds of game time, for all that moves by itself.</summary>
    public float Time { get; set; }

    /// <param name="isSmooth">Whether edges are smoothed, as for surfaces that turn in space.</param>
    public Shader Find(Material material, bool isSmooth = false)
    {
        // Neighbours mostly have the same.
        if (ReferenceEquals(material, _last.Material) && isSmooth == _last.IsSmooth)
            return _last.Shader;
        var known = isSmooth ? _smooth : _sharp;
        if (!known.TryGetValue(material, out var shader))
            known[material] = shader = _byCode.GetValueOrDefault((material.Code, isSmooth)) ?? Make(material, isSmooth);
        _last = (material, isSmooth, shader);
        return shader;
    }

    public void Dispose()
    {
        foreach (var shader in _byCode.Values.Distinct())
            shader.Dispose();
    }

    Shader Make(Material material, bool isSmooth)
    {
        try
        {
            return _byCode[(material.Code, isSmooth)] = new Shader(gl, header, material, isSmooth, () => Time);
        }
        catch (InvalidOperationException e) when (material.Code != Materials.Alpha.Code)
        {
            report(e.Message);
            return _byCode[(material.Code, isSmooth)] = Find(Materials.Alpha, isSmooth);
        }
    }
}
