namespace Orvo.Pages;

/// <summary>A box that shares the length of a row or column with others. Sizes run along it, margins excluded.</summary>
/// <param name="basis">The flex base size.</param>
sealed class FlexItem(Box box, Axis main, float basis, float min, float max)
{
    readonly float _margins = main.MarginsOf(box), _frame = main.FrameOf(box);
    float _target;

    public Box Box => box;

    /// <summary>The hypothetical main size: what it would like to have, within its limits.</summary>
    public float Wanted { get; } = Math.Max(min, Math.Min(max, basis));

    public float Size { get; private set; }

    public float OuterWanted => Wanted + _margins;

    public float OuterSize => Size + _margins;

    /// <summary>Resolves the flexible lengths of one line: its items grow or shrink until they fill the room, as far as their limits let them.</summary>
    public static void Share(List<FlexItem> line, float room)
    {
        bool grows = line.Sum(item => item.OuterWanted) < room;
        var open = new List<FlexItem>(line.Count);
        float taken = 0;
        foreach (var item in line)
        {
            bool isInflexible = item.Factor(grows) == 0 || (grows ? item.Basis > item.Wanted : item.Basis < item.Wanted);
            item.Size = isInflexible ? item.Wanted : item.Basis;
            taken += item.OuterSize;
            if (!isInflexible)
                open.Add(item);
        }

        float initial = room - taken;
        while (open.Count > 0)
        {
            float free = room - taken, factors = open.Sum(item => item.Factor(grows));
            if (factors < 1 && Math.Abs(initial * factors) < Math.Abs(free))
                free = initial * factors;
            float weights = open.Sum(item => item.Weight(grows));
            float violation = 0;
            foreach (var item in open)
            {
                item._target = item.Basis + (weights > 0 ? free * item.Weight(grows) / weights : 0);
                item.Size = item.Limit(item._target);
                violation += item.Size - item._target;
            }

            if (Math.Abs(violation) < 0.001f || float.IsNaN(violation))
                return;

            // Those that met a limit stay there, and the others share again.
            for (int i = open.Count - 1; i >= 0; i--)
            {
                var item = open[i];
                if (violation > 0 ? item.Size > item._target : item.Size < item._target)
                {
                    taken += item.Size - item.Basis;
                    open.RemoveAt(i);
                }
                else
                {
                    item.Size = item.Basis;
                }
            }
        }
    }

    float Basis => basis;

    float Factor(bool grows) => grows ? box.Style.Grow : box.Style.Shrink;

    float Weight(bool grows) => grows ? box.Style.Grow : box.Style.Shrink * (basis - _frame);

    float Limit(float size) => Math.Max(min, Math.Min(max, size));
}
