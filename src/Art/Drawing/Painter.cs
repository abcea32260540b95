namespace Orvo.Art;

/// <summary>Draws designs into a stage, in a subject's own colours and turned as it looks.</summary>
sealed partial class Painter(Stage stage, Palette palette)
{
    static readonly Matrix3x2 mirror = Matrix3x2.CreateScale(-1, 1);

    /// <summary>The solid that wrapped outlines lie on: the last one drawn.</summary>
    TurnedSolid? _solid;

    /// <summary>The outline drawn last by the present design.</summary>
    Outline? _last;

    Matrix3x2 _frame = Matrix3x2.Identity;

    public Stage Stage => stage;
    public Palette Palette => palette;

    /// <summary>The degrees to the viewer's right that heads and chests are turned.</summary>
    public float Turn { get; set; }

    public void Draw(string design, float x = 0, float y = 0, float degrees = 0, float scale = 1, bool flipped = false) =>
        Draw(design, Geometry.Place(new(x, y), degrees, scale, flipped));

    public void Draw(string design, Matrix3x2 place) => DrawLines(design, place * _frame);

    /// <summary>Draws a part that there may or may not be, such as what hangs behind a hat.</summary>
    public void DrawIfAny(string design, Matrix3x2 place)
    {
        if (Designs.Exists(design))
            Draw(design, place);
    }

    /// <summary>Moves all that is drawn meanwhile, in all layers: a head and whatever it wears.</summary>
    public void Within(Matrix3x2 change, Action draw)
    {
        var before = _frame;
        _frame = change * before;
        draw();
        _frame = before;
    }

    void DrawLines(string design, Matrix3x2 place)
    {
        var clips = new Stack<Ink.Scope>();
        var outer = _last;
        foreach (var line in Designs.Find(design))
        {
            for (int copy = 0; copy < line.Copies; copy++)
            {
                var moved = Matrix3x2.CreateTranslation(line.Step * copy);
                if (line.FollowsTurn && Turn < 0)
                    moved *= mirror;
                if (line.IsMirroredToo)
                    Draw(line, moved * mirror, place, clips);
                Draw(line, moved, place, clips);
            }
        }
        while (clips.TryPop(out var clip))
            clip.Dispose();
        _last = outer;
    }

    /// <param name="change">The change of the flat design, before it is wrapped or placed.</param>
    void Draw(DesignLine line, Matrix3x2 change, Matrix3x2 place, Stack<Ink.Scope> clips)
    {
        var ink = line.IsInFront ? stage.Front : stage.Body;
        var colour = line.Colour.Length > 0 ? palette.Mix(line.Colour) : default;
        var veil = colour.Veil(line.Strength);
        switch (line.Kind)
        {
            case "around": _solid = new(line.Outline.Points, Turn, place); break;
            case "turned":
                _solid = new(line.Outline.Points, Turn, place);
                _solid.Draw(ink, colour, line.Option('g', 1));
                break;
            case "plate": _solid!.Plate(ink, line.Outline.Transform(change), colour, line.Option('c', 0.5f)); break;
            case "shape": ink.Shape(Place(line, change, place), colour, line.Option('c', 1), line.Option('s', 1), line.Option('e', 1)); break;
            case "flat": ink.Flat(Place(line, change, place), veil, line.Option('b', 0)); break;
            case "glow": ink.Flat(Place(line, change, place), veil, line.Option('b', 0), SkiaSharp.SKBlendMode.Plus); break;
            case "light": ink.Glow(Place(line, change, place), colour, line.Option('b', 10)); break;
            case "line": ink.Line(Place(line, change, place), veil, line.Option('w', 2), line.Option('b', 0)); break;
            case "groove": ink.Groove(Place(line, change, place), colour, line.Option('w', 2.2f)); break;
            case "feather": DrawFeather(ink, Place(line, change, place), colour, line.Option('l', 40), line.Option('w', 8)); break;
            case "tufts": DrawTufts(ink, line, change * place, colour); break;
            case "eye": DrawEye(ink, Place(line, change, place), line); break;
            case "shine":
                var light = (DesignShape.Place)line.Shape!;
                stage.Shine(Vector2.Transform(light.At, change * place), line.Option('r', 100), colour, line.Strength);
                break;
            case "use":
                var other = (DesignShape.Place)line.Shape!;
                DrawLines(other.Design, Geometry.Place(other.At, line.Option('a', 0), line.Option('s', 1)) * change * place);
                break;
            case "inside": clips.Push(ink.Inside(Place(line, change, place))); break;
            case "end": clips.Pop().Dispose(); break;
            default: throw new FormatException($"No way to draw {line.Kind}");
        }
    }

    /// <summary>Finds the outline of a line where it is drawn, and keeps it for the lines after.</summary>
    Outline Place(DesignLine line, Matrix3x2 change, Matrix3x2 place)
    {
        _last = line.Shape switch
        {
            DesignShape.Last when _last != null => _last,
            DesignShape.Band band => _solid!.Band(band.From, band.To),
            DesignShape.Drawn { IsWrapped: true } drawn => _solid!.Wrap(drawn.Outline.Transform(change)),
            DesignShape.Drawn drawn => FollowTurn(line, drawn.Outline.Transform(change)).Transform(place),
            _ => _solid!.Silhouette(),
        };
        return _last;
    }

    Outline FollowTurn(DesignLine line, Outline outline)
    {
        float reach = line.Option('m', 0);
        float depth = line.Option('r', 0);
        if (reach != 0)
            outline = outline.Move(Turn * reach, 0);
        return depth == 0 ? outline : TurnFlat(outline, depth);
    }

    /// <summary>Bends a collar, brim or jewel on a round body: its middle follows the turn while the far ends stay.</summary>
    Outline TurnFlat(Outline outline, float depth)
    {
        float half = Math.Max(70, outline.Points.Max(point => Math.Abs(point.X)));
        return outline.Map(point => new(point.X + Turn * depth * (1 - point.X * point.X / (half * half)), point.Y));
    }

    /// <summary>Draws a light in a dark socket.</summary>
    void DrawEye(Ink ink, Outline eye, DesignLine line)
    {
        if (eye.Bounds.Width < 0.5f)
            return;
        var socket = palette.Mix("under-85");
        ink.Flat(eye, socket);
        ink.Line(eye, socket, 5);
        ink.Glow(eye, palette.Mix(line.Colour), line.Option('b', 9));
    }
}
