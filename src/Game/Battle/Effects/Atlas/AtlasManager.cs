namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>A tool: packs the pictures of all images below its object into one, and lets the images show their part of it.</summary>
public sealed class AtlasManager : Component
{
    /// <summary>The greatest width and height.</summary>
    public int TextureSize = 10000;

    static readonly string[] Shared = ["GUISprite", "", "Background"];

    public PictureAtlas? textureAtlas { get; private set; }

    protected override void OnStart()
    {
        Image[] images = [.. Object.All<Image>().Where(static image => image.sprite is { } sprite && !Shared.Contains(sprite.Name))];
        World.Log.Note("battle", $"All {images.Length}");
        textureAtlas = PictureAtlas.Pack(Object.Name, Array.ConvertAll(images, static image => image.sprite!), TextureSize);
        for (int i = 0; i < images.Length; i++)
            (images[i].sprite, images[i].Part) = (textureAtlas.Picture, textureAtlas.Parts[i]);
    }
}
