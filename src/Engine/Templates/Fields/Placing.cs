namespace Orvo.Engine;

/// <summary>Reads the place of an object: at distances from the edges, pinned to a point, in a cell of a grid, or in space.</summary>
sealed class Placing
{
    static readonly Vector2 Middle = new(0.5f);

    float?[]? _fill;
    Vector2? _pin, _size, _pivot;
    Vector3 _at, _angles, _scale = Vector3.One;

    /// <summary>Reads one attribute. False when it says nothing about a place.</summary>
    public bool Read(string name, string text)
    {
        switch (name)
        {
            case "fill": _fill = Edges(text); break;
            case "pin": _pin = Point(text); break;
            case "at": _at = Space(text); break;
            case "size": _size = Pair(text); break;
            case "pivot": _pivot = Point(text); break;
            case "turn": _angles = Angles(text); break;
            case "scale": _scale = Scale(text); break;
            default: return false;
        }

        return true;
    }

    public void PutInCell(CellGrid grid, int cell, Vector2 span)
    {
        _pin = Vector2.UnitY;
        _size = grid.SizeOf(span);
        _at += new Vector3(grid.PlaceOf(cell), 0);
    }

    public void Put(SceneObject item)
    {
        if (_angles != default)
            item.LocalAngles = _angles;
        if (_scale != Vector3.One)
            item.LocalScale = _scale;

        // An object whose parent has a box has one already.
        var box = _fill != null || _pin != null || _size != null ? item.EnsureBox() : item.Box;
        if (box == null)
        {
            item.LocalPosition = _at;
            return;
        }

        var at = new Vector2(_at.X, _at.Y);
        box.Pin(_pin ?? Middle, at, _size ?? default, _pivot);
        if (_fill is [var left, var top, var right, var bottom])
        {
            // What is bound on one side grows from there.
            box.Pivot = _pivot ?? new Vector2(Own(left, right), Own(bottom, top));
            box.Fill(left, top, right, bottom);
            box.AnchoredPosition += at;
        }

        if (_at.Z != 0)
            item.LocalPosition = item.LocalPosition with { Z = _at.Z };
    }

    static float Own(float? near, float? far) => (near, far) switch { (not null, null) => 0, (null, not null) => 1, _ => 0.5f };

    public static Vector2 Pair(string text) => new(ValueReaders.Numbers(text, 2, 2));

    public static Vector3 Space(string text)
    {
        float[] numbers = ValueReaders.Numbers(text, 2, 3);
        return new Vector3(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 0);
    }

    /// <summary>Reads degrees: one number for a turn in the plane, or one for each axis.</summary>
    public static Vector3 Angles(string text) => ValueReaders.Numbers(text, 1, 3) is [var flat] ? new Vector3(0, 0, flat) : Space(text);

    /// <summary>Reads a scale: one number for all directions, or one for each.</summary>
    public static Vector3 Scale(string text) => ValueReaders.Numbers(text, 1, 3) switch
    {
        [var all] => new Vector3(all),
        [var x, var y] => new Vector3(x, y, 1),
        var each => new Vector3(each),
    };

    /// <param name="text">The distances at the left, top, right and bottom, such as "4,0,4,-", or one number for all.</param>
    static float?[] Edges(string text)
    {
        float?[] sides = Array.ConvertAll(text.Split(','), static side => side.Trim() == "-" ? (float?)null : ValueReaders.Number(side));
        return sides.Length switch
        {
            1 => [sides[0], sides[0], sides[0], sides[0]],
            4 => sides,
            _ => throw new TemplateException("one or four numbers are needed"),
        };
    }

    /// <param name="text">Two shares of the size, or the name of a corner, an edge or the middle: "top right", "left", "middle".</param>
    static Vector2 Point(string text) => text.Contains(',') ? Pair(text) : NamedPoint(text);

    static Vector2 NamedPoint(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Aggregate(Middle, static (point, word) => word switch
    {
        "left" => point with { X = 0 },
        "right" => point with { X = 1 },
        "bottom" => point with { Y = 0 },
        "top" => point with { Y = 1 },
        "middle" => point,
        _ => throw new TemplateException($"'{word}' is no corner or edge"),
    });
}
