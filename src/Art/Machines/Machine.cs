namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A solid together with the places where it burns and shines.</summary>
/// <param name="Nozzles">flames leave here, towards the stern</param>
/// <param name="Lamps">large lights that throw a beam forwards</param>
/// <param name="Foot">height of the ground it stands on</param>
sealed record Machine(FacetSolid Solid, IReadOnlyList<Glow> Nozzles, IReadOnlyList<Glow> Lamps, float Foot);

readonly record struct Glow(Vector3 At, float Radius, SKColor Colour);
