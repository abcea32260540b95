namespace Orvo.Engine;

/// <summary>The ways to show a picture whose shape differs from that of its box.</summary>
public enum Aspect : byte
{
    /// <summary>The picture takes the shape of the box.</summary>
    stretch,

    /// <summary>All of the picture is seen, and some of the box stays empty.</summary>
    inside,

    /// <summary>All of the box is covered, and some of the picture is cut off.</summary>
    cover,
}
