namespace Orvo.Engine;

/// <summary>What happens when a picture and its box have different shapes.</summary>
public enum Aspect : byte
{
    stretch,

    /// <summary>All of the picture is seen, and some of the box stays empty.</summary>
    inside,

    /// <summary>All of the box is covered, and some of the picture is cut off.</summary>
    cover,
}
