namespace Orvo.Core;

using Orvo.Pages;
using SkiaSharp;

/// <summary>The page on the screen: shows its picture, and gives it what the player does there.</summary>
sealed class PageSurfaceView : Component, IPressable, IDraggable, IRollable, ITypable, IHoverable
{
    const float BarSeconds = 1, FadeSeconds = 0.2f;

    Image _image = null!, _bar = null!;
    Group _group = null!;
    float _barTop, _restingFor = BarSeconds;
    LivePicture? _picture;
    bool _hasKeys;

    public PageBrowser Browser
    {
        get;
        set
        {
            field = value;
            value.Input.Desktop = Desktop;
        }
    } = null!;

    public IEnumerable<PageElement> Elements
    {
        get
        {
            var place = Place;
            foreach (var element in Browser.Elements)
            {
                var area = element.Area;
                area.Offset(place.Left, place.Top);
                yield return element with { Area = SKRect.Intersect(area, place) };
            }
        }
    }

    /// <summary>The brightness of the page, from 0 to 1. Changes are soft while it is seen.</summary>
    public float Brightness { get; set; }

    /// <summary>Whether the player can use the page. If not, it is only looked at.</summary>
    public bool TakesInput
    {
        get => _group.blocks;
        set
        {
            if (value == _group.blocks)
                return;
            _group.blocks = value;
            if (value)
                World.The<Input>().Select(Object); // keys scroll it without a click first
            else
                EndInput();
        }
    }

    static IDesktop Desktop => World.The<Display>().Desktop;

    SKRectI CaretArea
    {
        get
        {
            if (Browser.Input.CaretArea is not { } caret)
                return default;
            var place = Place;
            caret.Offset(place.Left, place.Top);
            return SKRectI.Ceiling(caret, outwards: true);
        }
    }

    SKRect Place => Object.Above<Canvas>()!.ToPixels(Object);

    Cursor IHoverable.OnHover(Pointer pointer)
    {
        var place = Place;
        return Browser.Input.Hover(pointer.Pixel.X - place.Left, pointer.Pixel.Y - place.Top) switch
        {
            PageCursor.Hand => Cursor.Hand,
            PageCursor.Text => Cursor.Text,
            _ => Cursor.Arrow,
        };
    }

    void IHoverable.OnHoverEnd() => Browser.Input.Cancel();

    void IPressable.OnPointerDown(Pointer pointer) => Tell(pointer, Browser.Input.Press);

    void IPressable.OnPointerUp(Pointer pointer) => Tell(pointer, Browser.Input.Release);

    void IDraggable.OnDrag(Pointer pointer) => Tell(pointer, Browser.Input.Drag);

    bool IRollable.OnRoll(Vector2 lines)
    {
        // The pointer may lie on a bar beside the page: then the page's nearest part is meant.
        var size = Place.Size;
        Tell(World.The<Input>().Pointer, (x, y) => Browser.Input.Wheel(Math.Clamp(x, 0, size.Width - 1), Math.Clamp(y, 0, size.Height - 1), lines.Y));
        return true;
    }

    bool ITypable.OnInput(in InputEvent input) => Browser.Input.Type(input);

    void ISelectable.OnSelected() => _hasKeys = true;

    void ISelectable.OnDeselected() => GiveKeysBack();

    protected override void OnCreated()
    {
        _image = Object.Add<Image>();
        _group = Object.Add<Group>();
        _group.blocks = false;
        _bar = new SceneObject("Bar", Object).Add<Image>();
        _bar.sprite = World.The<Pictures>().Find("ui/scroll-bar");
        _bar.color = Color.Clear;
    }

    protected override void OnEnabled() => _group.alpha = Brightness;

    protected override void OnDisabled() => EndInput();

    protected override void OnLateUpdate()
    {
        float step = Clock.RealDelta / FadeSeconds;
        _group.alpha = Math.Clamp(Brightness, _group.alpha - step, _group.alpha + step);
        if (Browser.Picture is not { } page)
            return;
        if (Browser.IsIncomplete && _picture?.Size == new SKSizeI(page.Width, page.Height))
            return; // the last page stays whole until the next one has its pictures
        ShowBar();
        var changes = Browser.TakeChanges();
        if (_picture?.Size != new SKSizeI(page.Width, page.Height))
        {
            _picture?.Dispose();
            _image.sprite = _picture = new LivePicture("page", page.Width, page.Height);
            changes = new SKRectI(0, 0, page.Width, page.Height);
        }

        if (changes.IsEmpty)
            return;
        if (_hasKeys)
            Desktop.TextArea = CaretArea;
        var target = _picture.Pixels;
        using (var pixels = page.PeekPixels())
            pixels.ReadPixels(target.Info.WithSize(page.Width, changes.Height), target.GetAddress(0, changes.Top), target.RowBytes, 0, changes.Top);
        _picture.Changed(changes.Top, changes.Bottom);
    }

    protected override void OnDestroyed() => _picture?.Dispose();

    void EndInput()
    {
        Browser.Input.Cancel();
        GiveKeysBack();
        World.The<Input>().Deselect(Object);
    }

    void GiveKeysBack()
    {
        if (!_hasKeys)
            return;
        _hasKeys = false;
        Browser.Input.FinishComposing();
        Desktop.TextArea = default;
    }

    /// <summary>Shows where the view is while it moves, and fades soon after.</summary>
    void ShowBar()
    {
        var (top, bottom) = Browser.PartInView;
        _restingFor = top != _barTop ? 0 : _restingFor + Clock.RealDelta;
        _barTop = top;
        float alpha = bottom - top < 1 ? Math.Clamp((BarSeconds - _restingFor) * 4, 0, 1) : 0;
        if (alpha == 0 && _bar.color.A == 0)
            return;
        var size = Object.Box!.Size;
        float length = Math.Max(16, (bottom - top) * size.Y);
        _bar.color = Color.White with { A = alpha };
        _bar.Object.Box!.Place(size.X - 6, top / Math.Max(0.001f, 1 - bottom + top) * (size.Y - length), 4, length);
    }

    void Tell(Pointer pointer, Action<float, float> what)
    {
        var place = Place;
        what(pointer.Pixel.X - place.Left, pointer.Pixel.Y - place.Top);
    }
}
