namespace Orvo.Engine.Tests;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>Makes a graphic red, and adds a blue copy behind it.</summary>
sealed class Redden : Component, IVertexModifier
{
    public int Calls { get; private set; }

    public void Modify(List<GraphicVertex> vertices)
    {
        Calls++;
        int count = vertices.Count;
        vertices.AddRange([.. vertices]);
        var all = CollectionsMarshal.AsSpan(vertices);
        foreach (ref var vertex in all[..count])
        {
            vertex.Color = SKColors.Blue;
            vertex.Position += new Vector3(50, -50, 0);
        }

        foreach (ref var vertex in all[count..])
            vertex.Color = SKColors.Red;
    }
}
