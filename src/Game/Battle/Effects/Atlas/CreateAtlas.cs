namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;

/// <summary>A tool: packs a list of pictures into one, and sets up cards to look at the result.</summary>
public sealed class CreateAtlas : Component
{
    const int Cards = 10;

    /// <summary>The greatest width and height.</summary>
    public int TextureSize = 10000;

    public Picture[] TextureArray = [];

    public PictureAtlas? textureAtlas { get; private set; }

    /// <summary>Makes the first card black.</summary>
    [Callable]
    public void coloract() => World.Find("/Card")?.Find<Quad>("Card")?.color = Color.Black;

    protected override void OnStart()
    {
        textureAtlas = PictureAtlas.Pack(Object.Name, TextureArray, TextureSize);
        for (int i = 0; i < Cards; i++)
        {
            var card = World.Templates.Copy("Prefab/Battle/Card", null);
            (card.Name, card.LocalTurn) = ("Card", new Vector3(45, 0, 0));
            var face = card.Find<Quad>("Card")!;
            face.texture = textureAtlas.Picture;
            if (i < textureAtlas.Parts.Count)
                face.Part = textureAtlas.Parts[i];
        }
    }
}
