/*
 * Checks on three machine models that FacetOrder lists facets so that nearer ones are painted
 * later. Each of 400 rays from one eye is aimed at a randomly picked facet, and Distance is asked
 * about all facets in painting order. The last hit is what stays visible, so it may lie at most
 * 0.3 behind the nearest one.
 */
namespace Orvo.Art.Tests;

using System.Numerics;

public class FacetOrderTests
{
    /// <summary>What is painted last at a point must be what lies nearest to the eye there.</summary>
    [Theory]
    [InlineData("warship/trident")]
    [InlineData("fighter/ring")]
    [InlineData("vehicle/crab")]
    public void NothingIsPaintedOverWhatStandsBeforeIt(string machine)
    {
        var side = SideColours.Of(Side.Light);
        var solid = MachineBuilder.Build(machine, "test", new(SubjectColours.Of(Side.Light, 1), side)).Solid;
        Vector3 eye = new(700, 400, 900);
        var painted = FacetOrder.BackToFront(solid.Facets, eye).ToArray();
        var random = new RandomStream(machine, "rays");
        for (int i = 0; i < 400; i++)
        {
            var target = painted[random.Index(painted.Length)];
            // Aiming three tenths of the way from the middle to a corner varies the rays yet keeps
            // them off the target's edges.
            var ray = Vector3.Normalize(Vector3.Lerp(target.Middle, target.Corners[0], 0.3f) - eye);
            float?[] hits = painted.Select(facet => Distance(facet, eye, ray)).Where(distance => distance != null).ToArray();
            if (hits.Length > 0) Assert.True(hits[^1] <= hits.Min() + 0.3f, $"{hits[^1]} is painted over {hits.Min()}");
        }
    }

    /// <summary>How far the ray runs to a facet; null when it passes by or only touches an edge.</summary>
    static float? Distance(Facet facet, Vector3 eye, Vector3 ray)
    {
        float towards = Vector3.Dot(facet.Normal, ray);
        // A facet seen almost edge-on would make the division below blow up, so it counts as
        // missed.
        if (MathF.Abs(towards) < 0.02f) return null;
        float distance = Vector3.Dot(facet.Normal, facet.Corners[0] - eye) / towards;
        var point = eye + ray * distance;
        // Each value is the point's signed distance from one edge. In a convex facet equal signs
        // all round mean inside, whichever way the corners run; closer than 0.1 to an edge is a
        // miss.
        float[] sides = facet.Corners.Select((corner, i) =>
            Vector3.Dot(Vector3.Cross(Vector3.Normalize(facet.Corners[(i + 1) % facet.Corners.Length] - corner), point - corner), facet.Normal)).ToArray();
        return sides.All(side => side > 0.1f) || sides.All(side => side < -0.1f) ? distance : null;
    }
}
