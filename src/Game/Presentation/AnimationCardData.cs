namespace Orvo.Presentation;

using Orvo.Engine;

/// <summary>The frames of a card picture that moves, as a bundle brings them.</summary>
public sealed class AnimationCardData
{
    public Picture[] textures = [];

    public int Size => textures.Length;
}
