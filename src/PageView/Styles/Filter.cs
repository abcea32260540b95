namespace Orvo.Pages;

/// <summary>One function of a <c>filter</c>, such as <c>grayscale(1)</c>.</summary>
sealed record Filter(string Name, float Amount, Shadow? Shadow = null)
{
    /// <summary>How far it may make a box stick out.</summary>
    public float Reach => Shadow?.Reach * 2 ?? (Name == "blur" ? Amount * 3 : 0);
}
