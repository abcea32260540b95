namespace Orvo.Battle;

using SkiaSharp;

/// <summary>A tool: packs a list of pictures into one, and sets up cards to look at the result.</summary>
public sealed class CreateAtlas : Component
{
    const int Cards = 10;

    /// <summary>The greatest width and height.</summary>
    public int TextureSize = 10000;

    public Picture[] TextureArray = [];

    public Picture? textureAtlas { get; private set; }

    /// <summary>Where each picture lies in it, in shares of its size.</summary>
    public IReadOnlyList<SKRect> rects { get; private set; } = [];

    /// <summary>Makes the first card black.</summary>
    [Callable]
    public void coloract() => World.Find("/Card")?.Get<Quad>()?.color = Color.Black;

    protected override void OnStart()
    {
        var atlas = PictureAtlas.Pack(Object.Name, TextureArray, TextureSize);
        textureAtlas = atlas.Picture;
        rects = atlas.Parts;
        for (int i = 0; i < Cards; i++)
        {
            var card = World.Templates.Copy("battle/Prefab/Card/Card", null);
            card.Name = "Card";
            card.LocalAngles = new Vector3(45, 0, 0);
            var face = card.Get<Quad>()!;
            face.material = "battle/Prefab/Card/Material/HpBar";
            face.texture = textureAtlas;
            if (i < rects.Count)
                face.Part = rects[i];
        }
    }
}
