namespace Orvo.Battle;

using SkiaSharp;

/// <summary>A tool: packs the pictures of all plain images below its object into one, and lets the images show their part of it.</summary>
public sealed class AtlasManager : Component
{
    /// <summary>The greatest width and height.</summary>
    public int TextureSize = 10000;

    static readonly string[] Shared = ["GUISprite", "", "Background"];

    public Picture? textureAtlas { get; private set; }

    /// <summary>Where each picture lies in it, in shares of its size.</summary>
    public IReadOnlyList<SKRect> rects { get; private set; } = [];

    protected override void OnStart()
    {
        Image[] imageList = [.. Object.All<Image>().Where(IsPacked)];
        World.Log.Note("battle", $"All {imageList.Length}");
        var textureList = Array.ConvertAll(imageList, static image => image.sprite!);
        var atlas = PictureAtlas.Pack(Object.Name, textureList, TextureSize);
        textureAtlas = atlas.Picture;
        rects = atlas.Parts;
        for (int i = 0; i < imageList.Length; i++)
        {
            imageList[i].sprite = textureAtlas;
            imageList[i].Part = rects[i];
        }
    }

    /// <summary>Sliced and partly filled images need a picture of their own.</summary>
    bool IsPacked(Image image) => image.Object != Object && image is { sprite: { } sprite, slice: 0, fill: 1 } && !Shared.Contains(sprite.Name);
}
