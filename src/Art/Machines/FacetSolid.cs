namespace Orvo.Art;

/// <summary>A machine built from simple forms with flat faces: x to the right, y up, z forward.</summary>
sealed partial class FacetSolid(RandomStream random)
{
    readonly List<Facet> _facets = [];

    public IReadOnlyList<Facet> Facets => _facets;

    /// <summary>The place where the next forms are set. Mirroring is allowed.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <param name="inside">Any point on the inner side, so that the face looks outwards.</param>
    void Add(Vector3[] corners, SKColor colour, Vector3 inside, Plating plating = default, bool shining = false)
    {
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Vector3.Transform(corners[i], Place);
        var normal = Vector3.Zero;
        for (int i = 1; i + 1 < corners.Length; i++)
            normal += Vector3.Cross(corners[i] - corners[0], corners[i + 1] - corners[0]);
        if (normal.LengthSquared() < 1e-4f)
            return;
        normal = Vector3.Normalize(normal);
        var facet = new Facet(corners, normal, colour, plating.Cover(corners, colour, random), shining);
        if (Vector3.Dot(normal, facet.Middle - Vector3.Transform(inside, Place)) < 0)
            facet = facet with { Normal = -normal };
        _facets.Add(facet);
    }
}
