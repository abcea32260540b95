namespace Orvo.Engine;

/// <summary>
/// Fills both sides of a window that is wider than the game with the picture of the place, enlarged and dimmed.
/// Screens without such a picture keep that of the last place.
/// </summary>
sealed class SideScenery
{
    /// <summary>The highest order of quads that lie behind a whole scene.</summary>
    const int SkyOrder = -100;

    static readonly uint Dimmed = new Color(0.3f, 0.3f, 0.3f).ToTint();

    Picture? _last, _drawn;

    public void Draw(DrawView view, VisibleObjects visible, SKSizeI window, SKRectI game, bool isPlace)
    {
        var picture = Find(visible) ?? _last;
        if (isPlace)
            _last = picture; // also while there are no sides: the window may get them on a page
        if (picture == null)
            return;
        if (game.Width >= window.Width)
        {
            // A page hides it. Unless it is kept, whoever comes back sees the place without it at first.
            if (picture.Found is { IsDropped: false })
                FindTexture(view.Textures, picture, window);
            return;
        }

        var texture = FindTexture(view.Textures, picture, window);
        if (!texture.IsReady && _drawn?.Found is { IsDropped: false })
        {
            picture = _drawn; // the new one is still being read, and both sides would flash black
            texture = FindTexture(view.Textures, picture, window);
        }

        if (!texture.IsReady)
            return;
        _drawn = picture;

        var batcher = view.Batcher;
        batcher.BeginView(SKRectI.Create(window));
        var shown = PartToCover(picture.Size, window);
        var strips = batcher.Add(0, view.Plain, texture.Texture, batcher.AddSpace(Matrix4x4.Identity), 2);
        DrawStrip(ref strips[0], 0, game.Left / (float)window.Width);
        DrawStrip(ref strips[1], game.Right / (float)window.Width, 1);
        batcher.EndView();

        void DrawStrip(ref Corners strip, float left, float right)
        {
            strip.Place(left * 2 - 1, 1, right * 2 - 1, -1);
            var part = shown with { Left = shown.Left + shown.Width * left, Right = shown.Left + shown.Width * right };
            strip.Paint(texture.Cut(part), Dimmed);
        }
    }

    static Picture? Find(VisibleObjects visible)
    {
        foreach (ref readonly var item in visible.Renderers)
        {
            var picture = item.Renderer switch
            {
                Image { aspect: Aspect.cover, Object.Box: { Width: >= ScreenLayout.Width, Height: >= ScreenLayout.Width } } image => image.Override ?? image.sprite,
                Quad { order: <= SkyOrder } quad => quad.texture,
                _ => null,
            };
            if (picture is not (null or ShapePicture))
                return picture;
        }

        return null;
    }

    /// <summary>Finds the texture. The pixels that the place itself is drawn with are enough: behind the dimness nobody misses finer ones.</summary>
    static TextureArea FindTexture(PictureTextures textures, Picture picture, SKSizeI window) =>
        picture.Found is { } found ? textures.Find(picture, found.Key.Size, found.Key.Repeats) : textures.Find(picture, new SKSize(window.Width, window.Height));

    static SKRect PartToCover(SKSizeI picture, SKSizeI window)
    {
        float width = Math.Min(1, window.Width * picture.Height / (float)(window.Height * picture.Width));
        float height = Math.Min(1, window.Height * picture.Width / (float)(window.Width * picture.Height));
        return SKRect.Create((1 - width) / 2, (1 - height) / 2, width, height);
    }
}
