/*
 * BackToFront drops the faces turned away from the eye, builds a tree of the rest and walks it.
 * Each node holds a plane, the faces lying in it, and a subtree for either side. The constructor
 * does the sorting and splitting, From only reads the finished tree. Faces that cross a plane are
 * cut in two, so the result can hold more faces than were given.
 */
namespace Orvo.Art;

/// <summary>
/// Sorts faces from back to front with a BSP tree, which splits them along each other's planes. Sorting by distance would put long
/// hull faces in front of what stands before them.
/// </summary>
sealed class FacetOrder
{
    /// <summary>The distance up to which faces count as lying in a plane.</summary>
    const float Near = 0.04f;

    readonly List<Facet> _onPlane = [];
    readonly Vector3 _normal;
    readonly float _distance;
    readonly FacetOrder? _front, _back;

    /// <summary>
    /// Needs at least one facet. Each side receives at most one piece of a facet and never the
    /// divider, so the lists shrink and the recursion ends.
    /// </summary>
    FacetOrder(List<Facet> facets)
    {
        var divider = BestDivider(facets);
        _normal = divider.Normal;
        _distance = Vector3.Dot(_normal, divider.Corners[0]);
        List<Facet> before = [], behind = [];
        foreach (var facet in facets)
        {
            // The divider is put in its own plane without measuring, so that rounding can't send
            // it to a side.
            var (low, high) = ReferenceEquals(facet, divider) ? (0, 0) : Reach(facet);
            // Reaching over by no more than Near is no crossing: from -0.02 to 3 goes before,
            // uncut. This avoids thin slivers.
            if (low >= -Near && high <= Near)
                _onPlane.Add(facet);
            else if (low >= -Near)
                before.Add(facet);
            else if (high <= Near)
                behind.Add(facet);
            else
                Split(facet, before, behind);
        }
        _front = before.Count > 0 ? new(before) : null;
        _back = behind.Count > 0 ? new(behind) : null;
    }

    public static IEnumerable<Facet> BackToFront(IEnumerable<Facet> facets, Vector3 eye)
    {
        var seen = facets.Where(facet => Vector3.Dot(facet.Normal, eye - facet.Corners[0]) > 0).ToList();
        return seen.Count == 0 ? [] : new FacetOrder(seen).From(eye);
    }

    IEnumerable<Facet> From(Vector3 eye)
    {
        // What lies on the eye's side of the plane can cover the rest, so it comes last.
        var (far, near) = Vector3.Dot(_normal, eye) > _distance ? (_back, _front) : (_front, _back);
        return [.. far?.From(eye) ?? [], .. _onPlane, .. near?.From(eye) ?? []];
    }

    /// <summary>Picks of a few candidates the one that cuts the fewest others and leaves both sides alike.</summary>
    static Facet BestDivider(List<Facet> facets)
    {
        const int candidates = 7;
        var best = facets[0];
        int least = int.MaxValue;
        // Large lists are only sampled: up to 89 facets all are tested, of 900 every eleventh.
        int sample = 1 + facets.Count / 90;
        for (int i = 0; i < Math.Min(candidates, facets.Count); i++)
        {
            // Spreads the candidates over the list: of 700 facets, numbers 0, 100 and so on to
            // 600. The long keeps the product from overflowing.
            var candidate = facets[(int)((long)i * facets.Count / candidates) % facets.Count];
            float level = Vector3.Dot(candidate.Normal, candidate.Corners[0]);
            int cut = 0, before = 0, behind = 0;
            for (int j = 0; j < facets.Count; j += sample)
            {
                var (low, high) = Reach(facets[j], candidate.Normal, level);
                if (low < -Near && high > Near)
                    cut++;
                else if (high > Near)
                    before++;
                else
                    behind++;
            }
            // A cut weighs five times as much as one facet of imbalance, as it adds a face. Two
            // cuts with 10 before and 4 behind cost 16.
            int cost = cut * 5 + Math.Abs(before - behind);
            if (cost < least)
            {
                best = candidate;
                least = cost;
            }
        }
        return best;
    }

    (float Low, float High) Reach(Facet facet) => Reach(facet, _normal, _distance);

    /// <summary>
    /// Gives the lowest and highest corner relative to the plane, positive where the normal points.
    /// These are true distances, comparable with Near, only for a normal of length 1.
    /// </summary>
    static (float Low, float High) Reach(Facet facet, Vector3 normal, float distance)
    {
        float low = float.MaxValue, high = float.MinValue;
        foreach (var corner in facet.Corners)
        {
            float above = Vector3.Dot(normal, corner) - distance;
            low = Math.Min(low, above);
            high = Math.Max(high, above);
        }
        return (low, high);
    }

    void Split(Facet facet, List<Facet> before, List<Facet> behind)
    {
        List<Vector3> above = [], below = [];
        var corners = facet.Corners;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 from = corners[i], to = corners[(i + 1) % corners.Length];
            float start = Vector3.Dot(_normal, from) - _distance, end = Vector3.Dot(_normal, to) - _distance;
            // A corner exactly on the plane belongs to both pieces, so its edges need no extra
            // cut.
            if (start >= 0)
                above.Add(from);
            if (start <= 0)
                below.Add(from);
            if (start * end >= 0)
                continue;
            // From 3 above to 1 below, the cut lies 3 / (3 + 1) = 0.75 along the edge. Adding it
            // to both lists here keeps the corners in order.
            var cut = Vector3.Lerp(from, to, start / (start - end));
            above.Add(cut);
            below.Add(cut);
        }
        // Fewer than three corners enclose no area. A piece keeps the normal, colour and whole
        // patches of its facet.
        if (above.Count > 2)
            before.Add(facet with { Corners = [.. above] });
        if (below.Count > 2)
            behind.Add(facet with { Corners = [.. below] });
    }
}
