namespace Orvo.Engine;

using System.Diagnostics;

/// <summary>The least that a program with a window can do: what the game's own start is measured against. Run it in a process of its own.</summary>
public static class TriangleBench
{
    /// <summary>The milliseconds since this process began. For the first frame, ask right after showing it.</summary>
    public static double SinceStart
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            return (TimeProvider.System.GetUtcNow() - process.StartTime.ToUniversalTime()).TotalMilliseconds;
        }
    }

    /// <returns>The milliseconds from the start of the process until the triangle was shown.</returns>
    public static double Run(int width, int height)
    {
        using var window = new GameWindow("Triangle", width, height);
        var material = new Material("Triangle", "vec4 paint() { return tint; }");
        using var shader = new Shader(window.Gl, window.ShaderHeader, material, isSmooth: false, static () => 0);
        using var buffer = new VertexBuffer(window.Gl);
        var triangle = default(Corners);
        triangle.Place(-0.5f, 0.5f, 0.5f, -0.5f);
        triangle.Paint(default(SkiaSharp.SKRect), Color.White.ToTint());
        triangle.TopRight = triangle.TopLeft;
        buffer.Upload([triangle]);
        shader.Use(Matrix4x4.Identity, null);
        buffer.Draw(0, 1);
        window.Present();
        return SinceStart;
    }
}
