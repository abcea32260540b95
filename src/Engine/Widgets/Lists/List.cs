namespace Orvo.Engine;

/// <summary>
/// Shows many rows of one template, in a <see cref="Scroll"/>. Only those in view exist: rows that leave at one end come back at the
/// other with new content.
/// </summary>
public sealed class List : Component
{
    public Template item = null!;

    public int columns = 1;

    public float gap;

    readonly List<(int Index, SceneObject Row)> _shown = [];
    readonly Stack<SceneObject> _spare = [];
    Action<int, SceneObject> _fill = static (_, _) => { };
    Scroll? _scroll;

    public int Count { get; private set; }

    /// <summary>The height of a row. It is that of the template, unless code chooses another before it calls <see cref="Show"/>.</summary>
    public float RowHeight { get; set; }

    /// <summary>The distance from one line to the next.</summary>
    float Step => RowHeight + gap;

    int Lines => (Count + columns - 1) / columns;

    /// <param name="fill">Gets the number of an entry, from 0, and the row that shows it from now on.</param>
    public void Show(int count, Action<int, SceneObject> fill)
    {
        Count = count;
        _fill = fill;
        columns = Math.Max(1, columns);
        if (RowHeight == 0)
        {
            _spare.Push(item.Copy(Object));
            RowHeight = Math.Max(1, _spare.Peek().EnsureBox().Height);
        }

        Object.EnsureBox().Height = Math.Max(0, Lines * Step - gap);
        Refresh();
    }

    /// <summary>Fills the rows in view again, after their entries have changed.</summary>
    public void Refresh()
    {
        _shown.Sort(static (one, other) => one.Index.CompareTo(other.Index)); // so that each entry in view keeps its row
        Keep(0, 0);
        Update();
    }

    /// <summary>Finds the row that shows an entry. Null while it is out of view.</summary>
    public SceneObject? Find(int index)
    {
        foreach (var (shown, row) in _shown)
        {
            if (shown == index)
                return row;
        }

        return null;
    }

    protected internal override void OnLateUpdate()
    {
        if (Count > 0)
            Update();
    }

    void Update()
    {
        var (first, end) = InView();
        Keep(first, end);
        for (int index = first; index < end; index++)
        {
            if (Find(index) == null)
                Add(index);
        }

        foreach (var row in _spare)
        {
            if (row.IsActive)
                row.IsActive = false;
        }
    }

    /// <summary>Keeps the rows of some entries. All others are free for new ones.</summary>
    void Keep(int first, int end)
    {
        for (int i = _shown.Count - 1; i >= 0; i--)
        {
            var (index, row) = _shown[i];
            if (index >= first && index < end)
                continue;
            _spare.Push(row);
            _shown.RemoveAt(i);
        }
    }

    void Add(int index)
    {
        var row = _spare.Count > 0 ? _spare.Pop() : item.Copy(Object);
        var box = row.Box!;
        float width = Measure.IsTiedAcross(row) ? (Object.Box!.Width + gap) / columns - gap : box.Width;
        box.Place(index % columns * (width + gap), index / columns * Step, width, RowHeight);
        if (!row.IsActive)
            row.IsActive = true;
        _shown.Add((index, row));
        _fill(index, row);
    }

    /// <summary>Finds the entries that can be seen through the window round the list.</summary>
    (int First, int End) InView()
    {
        if (!_scroll.Exists)
            _scroll = Object.Above<Scroll>();
        if (_scroll?.Object is not { } window)
            return (0, Count);
        var top = Vector3.Transform(Vector3.Transform(new Vector3(0, Object.Box!.Max.Y, 0), Object.Matrix), window.Matrix.Inverse());
        float above = top.Y - window.Box!.Max.Y;
        int first = Math.Clamp((int)MathF.Floor((above + gap) / Step), 0, Lines);
        int end = Math.Clamp((int)MathF.Ceiling((above + window.Box.Height) / Step), first, Lines);
        return (first * columns, Math.Min(Count, end * columns));
    }
}
