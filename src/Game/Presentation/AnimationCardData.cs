namespace Orvo.Presentation;

/// <summary>The frames of a card picture that moves, as a bundle brings them: once for things in space, once for a canvas.</summary>
public sealed class AnimationCardData
{
    public Picture[] textures = [], sprites = [];

    /// <summary>The number of frames. 0 when the two lists disagree: such a picture stands still.</summary>
    public int Size => textures.Length == sprites.Length ? textures.Length : 0;

    /// <summary>A copy of the frames, like <see cref="Sprites"/>, since all players share the data.</summary>
    public Picture[] Textures => [.. textures];

    public Picture[] Sprites => [.. sprites];
}
