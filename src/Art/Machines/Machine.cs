namespace Orvo.Art;

/// <summary>A solid together with the places where it burns, shines and fires.</summary>
sealed class Machine(FacetSolid solid)
{
    public FacetSolid Solid => solid;

    /// <summary>The places where flames leave, towards the stern.</summary>
    public List<Glow> Nozzles { get; } = [];

    /// <summary>Large lights that throw a beam forwards.</summary>
    public List<Glow> Lamps { get; } = [];

    public List<Glow> Chimneys { get; } = [];

    /// <summary>The places from which water falls to the ground.</summary>
    public List<Glow> Spouts { get; } = [];

    public List<Muzzle> Muzzles { get; } = [];

    /// <summary>The places where feet, wheels and tracks stir up dust.</summary>
    public List<Vector3> Feet { get; } = [];

    public IEnumerable<Vector3> Corners => solid.Facets.SelectMany(facet => facet.Corners);
}

readonly record struct Glow(Vector3 At, float Radius, SKColor Colour);

readonly record struct Muzzle(Vector3 At, Vector3 Aim, float Radius);
