/*
 * Every image on a canvas ends here as textured rectangles handed to the view's batcher. The
 * methods for pictures, nine-slices and shapes choose a texture and split the box into pieces, and
 * the first Draw cuts each piece to the filled part and queues it. Slanted strips are queued by
 * their own method. Surfaces are laid out in box pixels, y down, and only then moved to the window
 * through the place.
 */
namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Puts pictures into a box, in pixels from its upper left corner.</summary>
/// <param name="filled">The part of the box that is drawn; a gauge's is smaller than the whole.</param>
readonly ref struct ImagePainter(DrawView view, in BoxPlace place, uint tint, SKRect filled, VertexModifiers? modifiers = null)
{
    static readonly SKRect Whole = SKRect.Create(1, 1);

    /// <summary>
    /// A reference, not a copy: the painter must not outlive the place it was made with.
    /// </summary>
    readonly ref readonly BoxPlace _place = ref place;

    /// <summary>Draws a part of a texture into a part of the box.</summary>
    public void Draw(TextureArea area, SKRect to, SKRect part)
    {
        if (!area.IsReady || to.Width <= 0 || to.Height <= 0)
            return;
        if (filled.Width < _place.Width || filled.Height < _place.Height)
        {
            // With a box 100 wide, filled to 50, a piece from 0 to 100 becomes 0 to 50. A piece
            // wholly outside the filled part comes out with no or negative size and is dropped.
            var rest = Meet(to);
            if (rest.Width <= 0 || rest.Height <= 0)
                return;
            // The texture is cut by the same shares as the piece, so a gauge uncovers its picture
            // instead of squeezing it: here the right edge of a whole part becomes 0.5.
            part = new SKRect(
                part.Left + part.Width * (rest.Left - to.Left) / to.Width,
                part.Top + part.Height * (rest.Top - to.Top) / to.Height,
                part.Left + part.Width * (rest.Right - to.Left) / to.Width,
                part.Top + part.Height * (rest.Bottom - to.Top) / to.Height);
            to = rest;
        }

        var surface = default(Corners);
        surface.Place(to.Left, to.Top, to.Right, to.Bottom);
        surface.Paint(area.Cut(part), tint);
        if (modifiers != null)
        {
            Add(surface, area.Texture, modifiers);
            return;
        }

        // The surface is written into the batcher's own memory first, since Move changes it there.
        var added = view.Batcher.Add(view.CanvasOrder, view.Plain, area.Texture, view.Space, 1);
        added[0] = surface;
        _place.Move(added);
    }

    void Add(in Corners surface, uint texture, VertexModifiers modifiers)
    {
        // The graphic keeps its modifiers between draws, so old surfaces must go first. Room in
        // the batch is asked for only after Run, which may change their number.
        modifiers.Clear();
        modifiers.Add(surface, page: 0, _place.Scale);
        modifiers.Run();
        var added = view.Batcher.Add(view.CanvasOrder, view.Plain, texture, view.Space, modifiers.Surfaces);
        for (int i = 0; i < added.Length; i++)
            added[i] = modifiers.Take(i, _place.Scale, out _);
        _place.Move(added);
    }

    public void Draw(Picture picture, SKRect part, Aspect aspect, float cut = 0)
    {
        float width = _place.Width, height = _place.Height;
        var to = SKRect.Create(width, height);
        float ownShape = picture.Size.Width * part.Width / (picture.Size.Height * part.Height), boxShape = width / height;
        if (aspect == Aspect.inside)
        {
            // A square picture in a box of 200 by 100 becomes 100 by 100, starting at x = 50.
            float inWidth = Math.Min(width, height * ownShape), inHeight = Math.Min(height, width / ownShape);
            to = SKRect.Create((width - inWidth) / 2, (height - inHeight) / 2, inWidth, inHeight);
        }
        else if (aspect == Aspect.cover)
        {
            // Negative amounts shrink the part. For the same square and box, the height loses a
            // quarter at the top and at the bottom, and the width stays.
            part.Inflate(
                part.Width * (Math.Min(1, boxShape / ownShape) - 1) / 2,
                part.Height * (Math.Min(1, ownShape / boxShape) - 1) / 2);
        }

        bool repeats = part.Left < 0 || part.Top < 0 || part.Right > 1 || part.Bottom > 1;
        // The size asked for is that of the whole picture: if a part 0.25 wide fills 50 pixels,
        // the whole is 200 wide.
        var area = view.Textures.Find(picture, new SKSize(to.Width / part.Width, to.Height / part.Height), _place.Scale, repeats);
        if (cut > 0)
            DrawCut(area, to, part, cut * _place.Scale);
        else
            Draw(area, to, part);
    }

    /// <summary>Draws the picture as three strips, of which the first and the last are slanted at one end.</summary>
    void DrawCut(TextureArea area, SKRect to, SKRect part, float cut)
    {
        if (!area.IsReady)
            return;
        var uv = area.Cut(part);
        // A local function in a struct can't reach the constructor's parameters, so it needs this
        // copy.
        uint colour = tint;
        var strips = view.Batcher.Add(view.CanvasOrder, view.Plain, area.Texture, view.Space, 3);
        strips[0] = Strip(to.Top, to.Top + cut, cut, 0);
        strips[1] = Strip(to.Top + cut, to.Bottom - cut, 0, 0);
        strips[2] = Strip(to.Bottom - cut, to.Bottom, 0, cut);
        _place.Move(strips);

        Corners Strip(float top, float bottom, float cutAbove, float cutBelow)
        {
            var strip = default(Corners);
            strip.Place(to.Left, top, to.Right, bottom);
            strip.TopLeft.Position.X += cutAbove;
            strip.BottomRight.Position.X -= cutBelow;
            strip.Paint(uv, colour);
            // Texture places are worked out anew from each corner's position. Otherwise every
            // strip would show the whole part, and the slants would skew it. The span relies on
            // the four corners lying one after another, from TopLeft on.
            foreach (ref var corner in MemoryMarshal.CreateSpan(ref strip.TopLeft, 4))
            {
                var share = new Vector2((corner.Position.X - to.Left) / to.Width, (corner.Position.Y - to.Top) / to.Height);
                corner.Uv = new Vector2(uv.Left, uv.Top) + new Vector2(uv.Width, uv.Height) * share;
            }

            return strip;
        }
    }

    /// <summary>Draws the picture as a nine-slice: corners keep their size, edges are stretched along, the middle both ways.</summary>
    public void DrawSliced(Picture picture, float slice)
    {
        // At most half the shorter side, so that opposite edges never overlap. In a tiny box the
        // middle then has no size, and Draw skips it.
        float edge = Math.Min(slice * _place.Scale, Math.Min(_place.Width, _place.Height) / 2);
        float shareX = Math.Min(0.5f, slice / picture.Size.Width), shareY = Math.Min(0.5f, slice / picture.Size.Height);
        var area = view.Textures.Find(picture, new SKSize(picture.Size.Width * _place.Scale, picture.Size.Height * _place.Scale), _place.Scale);
        ReadOnlySpan<float> x = [0, edge, _place.Width - edge, _place.Width], y = [0, edge, _place.Height - edge, _place.Height];
        ReadOnlySpan<float> u = [0, shareX, 1 - shareX, 1], v = [0, shareY, 1 - shareY, 1];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
                Draw(area, new SKRect(x[column], y[row], x[column + 1], y[row + 1]), new SKRect(u[column], v[row], u[column + 1], v[row + 1]));
        }
    }

    public void Draw(ShapePicture shape)
    {
        const int middle = 2;
        float scale = _place.Scale;
        // The margin is room outside the box, such as for a shadow, and counts as part of each
        // end.
        int margin = shape.MarginFor(scale), end = (int)MathF.Ceiling(shape.Ends * scale) + margin;
        int width = (int)MathF.Round(_place.Width) + 2 * margin, height = (int)MathF.Round(_place.Height) + 2 * margin;
        var to = new SKRect(-margin, -margin, _place.Width + margin, _place.Height + margin);
        if (shape.Ends == 0 || width <= 2 * end + middle)
        {
            Draw(view.Textures.Find(shape, new SKSize(width, height), scale), to, Whole);
            return;
        }

        // Both ends and a sliver of the middle are made; the sliver is stretched.
        int made = 2 * end + middle;
        var area = view.Textures.Find(shape, new SKSize(made, height), scale);
        float share = end / (float)made, half = 0.5f / made;
        Draw(area, to with { Right = to.Left + end }, Whole with { Right = share });
        // Half a pixel is left out on both sides, so that smoothing doesn't pull the ends into the
        // stretched middle. With ends of 23, 48 pixels are made and the middle reads from 23.5 to
        // 24.5.
        Draw(area, to with { Left = to.Left + end, Right = to.Right - end }, Whole with { Left = share + half, Right = 1 - share - half });
        Draw(area, to with { Left = to.Right - end }, Whole with { Left = 1 - share });
    }

    /// <summary>Cuts a part to what a gauge shows of it. Shadows outside the box stay at its full sides.</summary>
    SKRect Meet(SKRect to) => new(
        filled.Left <= 0 ? to.Left : Math.Max(to.Left, filled.Left),
        filled.Top <= 0 ? to.Top : Math.Max(to.Top, filled.Top),
        filled.Right >= _place.Width ? to.Right : Math.Min(to.Right, filled.Right),
        filled.Bottom >= _place.Height ? to.Bottom : Math.Min(to.Bottom, filled.Bottom));
}
