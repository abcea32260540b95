namespace Orvo.Pages;

/// <summary>A box that shares the room of a row or column with others. Sizes run along that row or column, margins included.</summary>
sealed class FlexItem(Box box, float margins, float start, float min, float max)
{
    public Box Box => box;

    /// <summary>What it would like to have, within its limits.</summary>
    public float Wanted { get; } = Math.Max(min, Math.Min(max, start)) + margins;

    public float Size { get; private set; } = start + margins;

    public float SizeWithoutMargins => Size - margins;

    /// <summary>Stretches and squeezes the items of one line until they fill it, as far as their limits let them.</summary>
    public static void Share(List<FlexItem> line, float room)
    {
        bool grows = line.Sum(item => item.Wanted) < room;
        var open = line.ToList();
        foreach (var item in line)
        {
            if ((grows ? item.Box.Style.Grow : item.Box.Style.Shrink) == 0 || grows && item.Size > item.Wanted || !grows && item.Size < item.Wanted)
            {
                item.Size = item.Wanted;
                open.Remove(item);
            }
        }

        while (open.Count > 0)
        {
            float free = room - line.Sum(item => item.Size);
            float weights = open.Sum(item => item.Weight(grows));
            float factors = open.Sum(item => grows ? item.Box.Style.Grow : item.Box.Style.Shrink);
            if (factors < 1)
                free *= factors;
            var before = open.ConvertAll(item => item.Size);
            float error = 0;
            var errors = new List<float>();
            foreach (var item in open)
            {
                float target = item.Size + (weights > 0 ? free * item.Weight(grows) / weights : 0);
                item.Size = item.Limit(target);
                errors.Add(item.Size - target);
                error += item.Size - target;
            }

            // Those that met a limit stay there, and the others share again.
            var settled = open.Where((_, index) => error == 0 || error > 0 && errors[index] > 0 || error < 0 && errors[index] < 0).ToList();
            foreach (var (index, item) in open.Index())
            {
                if (!settled.Contains(item))
                    item.Size = before[index];
            }

            open.RemoveAll(settled.Contains);
            if (settled.Count == 0)
                break;
        }
    }

    float Weight(bool grows) => grows ? box.Style.Grow : box.Style.Shrink * start;

    float Limit(float size) => Math.Max(min, Math.Min(max, size - margins)) + margins;
}
