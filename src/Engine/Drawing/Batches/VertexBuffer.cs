/*
 * Keeps surfaces on the graphics card and draws ranges of them as indexed triangles. The
 * constructor records the corner format in a vertex array. Upload must come before Draw, which
 * binds nothing itself and relies on the vertex array that Upload leaves bound.
 */
namespace Orvo.Engine;

using Silk.NET.OpenGL;

/// <summary>Room on the graphics card for the corners of many surfaces. It grows and never shrinks.</summary>
sealed unsafe class VertexBuffer : IDisposable
{
    readonly GL _gl;
    readonly uint _layout, _corners, _indices;
    /// <summary>
    /// Counted in surfaces, not corners or bytes; 0 until the first upload makes room.
    /// </summary>
    int _capacity;

    public VertexBuffer(GL gl)
    {
        _gl = gl;
        _layout = gl.GenVertexArray();
        _corners = gl.GenBuffer();
        _indices = gl.GenBuffer();
        gl.BindVertexArray(_layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        // The offsets repeat the field order of Corner: 12 bytes of position, 8 of uv, 4 of tint,
        // 8 of uv2.
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)12);
        // Normalised, so a tint byte of 255 reaches the shader as 1.
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, (uint)sizeof(Corner), (void*)20);
        gl.VertexAttribPointer(3, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)24);
        for (uint i = 0; i < 4; i++)
            gl.EnableVertexAttribArray(i);
    }

    /// <summary>Replaces the contents; what is drawn next uses them.</summary>
    public void Upload(ReadOnlySpan<Corners> surfaces)
    {
        _gl.BindVertexArray(_layout);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        if (surfaces.Length > _capacity)
            Grow(surfaces.Length);
        _gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, surfaces);
    }

    /// <summary>
    /// Both count surfaces: from 2 skips 12 indices, which is 48 bytes.
    /// </summary>
    public void Draw(int from, int count) =>
        _gl.DrawElements(PrimitiveType.Triangles, (uint)count * 6, DrawElementsType.UnsignedInt, (void*)(from * 6 * sizeof(uint)));

    public void Dispose()
    {
        _gl.DeleteVertexArray(_layout);
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
    }

    /// <summary>
    /// Drops the old contents and needs the vertex array bound, as that holds the index buffer's
    /// binding.
    /// </summary>
    void Grow(int needed)
    {
        _capacity = Math.Max(1024, needed * 2);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(_capacity * sizeof(Corners)), null, BufferUsageARB.DynamicDraw);

        ReadOnlySpan<uint> twoTriangles = [0, 1, 2, 0, 2, 3];
        uint[] indices = new uint[_capacity * 6];
        // Index 8 belongs to surface 1: 4 + 2 gives corner 6.
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (uint)(i / 6 * 4) + twoTriangles[i % 6];
        _gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }
}
