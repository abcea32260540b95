namespace Orvo.Opening;

/// <summary>The pictures that a returning player may find behind the title.</summary>
public sealed class TitleBackgroundData
{
    public Picture[] sprites = [];

    public Picture[] Sprites => [.. sprites];
}
