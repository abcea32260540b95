namespace Orvo.Pages;

sealed record Shadow(float X, float Y, float Blur, float Spread, SKColor Color, bool IsInset)
{
    public const float MostBlur = 200;

    /// <summary>How far it may stick out of its box.</summary>
    public float Reach => IsInset ? 0 : Math.Max(Math.Abs(X), Math.Abs(Y)) + Blur * 1.5f + Spread;
}
