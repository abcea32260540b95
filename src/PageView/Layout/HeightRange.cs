namespace Orvo.Pages;

/// <summary>What the rules say about the height of a box, without its border and padding.</summary>
/// <param name="Definite">Null while only the content can tell.</param>
readonly record struct HeightRange(float? Definite, float Least, float Most)
{
    public float Limit(float height) => Math.Max(Least, Math.Min(Most, height));
}
