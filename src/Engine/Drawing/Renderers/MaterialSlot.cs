namespace Orvo.Engine;

/// <summary>One of the materials of a <see cref="LayeredQuad"/>, with its picture and colour.</summary>
public sealed class MaterialSlot
{
    /// <summary>A name from <see cref="Materials"/>. A slot without one is empty, and draws nothing.</summary>
    public string material = "";

    public Picture? texture;
    public Color color = Color.White;

    public bool IsEmpty => material.Length == 0;

    public MaterialSlot Copy() => (MaterialSlot)MemberwiseClone();
}
