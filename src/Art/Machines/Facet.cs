namespace Orvo.Art;

/// <summary>A flat, convex face of a solid. Its patches (panels, windows) may reach over its edge and are cut there.</summary>
sealed record Facet(Vector3[] Corners, Vector3 Normal, SKColor Colour, IReadOnlyList<Patch> Patches, bool Shining)
{
    public Vector3 Middle
    {
        get
        {
            var sum = Vector3.Zero;
            foreach (var corner in Corners)
                sum += corner;
            return sum / Corners.Length;
        }
    }
}

/// <summary>Something flat on a facet.</summary>
readonly record struct Patch(Vector3[] Corners, SKColor Colour, bool Shining = false);
