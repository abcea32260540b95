namespace Orvo.Pages;

/// <summary>Margins that collapse: the largest counts, less the most negative one.</summary>
readonly record struct Margins(float Largest, float Smallest)
{
    public float Value => Largest + Smallest;

    public Margins With(float margin) => new(Math.Max(Largest, margin), Math.Min(Smallest, margin));

    public Margins With(Margins other) => new(Math.Max(Largest, other.Largest), Math.Min(Smallest, other.Smallest));
}
