namespace Orvo.Pages;

/// <summary>The boxes that text flows round, seen from the box that holds them all.</summary>
sealed class Floats
{
    readonly List<(bool IsLeft, float Left, float Top, float Right, float Bottom)> _boxes = [];

    public bool IsEmpty => _boxes.Count == 0;

    /// <summary>The lower edge of the lowest one at a side.</summary>
    public float Bottom(Clear side) => _boxes
        .Where(box => side == Clear.Both || box.IsLeft == (side == Clear.Left))
        .Select(box => box.Bottom).DefaultIfEmpty(float.NegativeInfinity).Max();

    /// <summary>How far from left and right they reach into a strip.</summary>
    public (float Left, float Right) EdgesAt(float top, float height, float left, float right)
    {
        float bottom = top + Math.Max(height, 0.1f);
        float start = left, end = right;
        foreach (var box in _boxes)
        {
            if (box.Bottom <= top || box.Top >= bottom || box.Right <= start || box.Left >= end || box.Right <= box.Left)
                continue;
            if (box.IsLeft)
                left = Math.Max(left, box.Right);
            else
                right = Math.Min(right, box.Left);
        }

        return (left, right);
    }

    /// <summary>The next lower place where more room may be.</summary>
    public float NextAfter(float top) => _boxes.Select(box => box.Bottom).Where(bottom => bottom > top + 0.01f).DefaultIfEmpty(float.PositiveInfinity).Min();

    /// <summary>Finds room for a box: as high as possible, but not above an earlier one.</summary>
    public (float X, float Y) Place(bool isLeft, float width, float height, float top, float left, float right)
    {
        float y = Math.Max(top, _boxes.Select(box => box.Top).DefaultIfEmpty(float.NegativeInfinity).Max());
        while (true)
        {
            var (from, to) = EdgesAt(y, 0, left, right);
            float next = NextAfter(y);
            bool isAlone = from == left && to == right; // further down there is no more room
            if (to - from >= width - 0.01f || isAlone || float.IsPositiveInfinity(next))
            {
                float x = isLeft ? from : to - width;
                if (height > 0)
                    _boxes.Add((isLeft, x, y, x + width, y + height));
                return (x, y);
            }

            y = next;
        }
    }
}
