namespace Orvo.Engine;

/// <summary>Places things in cells of one size, row by row.</summary>
public sealed class Grid : Layout
{
    /// <summary>The size of a cell. Without one, each is as large as the first thing.</summary>
    public Vector2 cell;

    /// <summary>The number of columns. 0 takes as many as there is room for.</summary>
    public int columns;

    public override float PreferredWidth
    {
        get
        {
            int count = columns > 0 ? columns : Count();
            return Length(count, Cell.X) + padding.Across;
        }
    }

    Vector2 Cell => cell != Vector2.Zero ? cell : Object.ChildList.Find(IsIn)?.Box!.Size ?? Vector2.One;

    public override float PreferredHeight(float width)
    {
        int across = Columns(width - padding.Across);
        return Length((Count() + across - 1) / across, Cell.Y) + padding.Down;
    }

    protected override void Place(float width, float height)
    {
        int across = Columns(width), count = Count(), index = 0;
        float left = padding.Left + Math.Max(0, width - Length(Math.Min(across, count), Cell.X)) * align.X;
        float top = padding.Top + Math.Max(0, height - Length((count + across - 1) / across, Cell.Y)) * align.Y;
        foreach (var item in Object.ChildList)
        {
            if (!IsIn(item))
                continue;
            item.Box!.Place(left + index % across * (Cell.X + gap), top + index / across * (Cell.Y + gap), Cell.X, Cell.Y);
            index++;
        }
    }

    int Columns(float room) => columns > 0 ? columns : Math.Max(1, (int)((room + gap) / Math.Max(1, Cell.X + gap)));

    int Count()
    {
        int count = 0;
        foreach (var item in Object.ChildList)
        {
            if (IsIn(item))
                count++;
        }

        return count;
    }

    float Length(int count, float size) => Math.Max(0, count * (size + gap) - gap);
}
