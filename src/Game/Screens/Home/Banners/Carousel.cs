namespace Orvo.Home;

using System.Numerics;
using Orvo.Core;
using Orvo.Engine;

/// <summary>Large banners, one at a time. Three places show the current one and its neighbours, however many there are.</summary>
public sealed class Carousel : Component, IDraggable
{
    /// <summary>Units in each step.</summary>
    public float scrollSpeed = 2;

    /// <summary>Seconds until the next banner comes by itself.</summary>
    public int autoMoveTime = 10;

    /// <summary>How far a drag must go to turn the page, in units.</summary>
    public int dragMoveRange = 80;

    public SceneObject content = null!, dotContet = null!;

    CarouselSlot[] _slots = [];
    CarouselPages? _pages;
    bool _mayDrag, _isDragged;
    float _start;

    static Banners All => World.The<Banners>();

    /// <summary>The list may come before the carousel is there.</summary>
    public static void SetCarouselBannerInfoList(Json list)
    {
        if (list.Exists)
            All.List = [.. list.Items.Where(static banner => banner.Value is OrderedDictionary<string, object?>).Select(static banner => new CarouselBanner(banner))];
    }

    bool IDraggable.Takes(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);

    void IDraggable.OnDragBegin(Pointer pointer)
    {
        _isDragged = _mayDrag && _pages!.BeginDrag();
        _start = pointer.PressPosition.X;
    }

    void IDraggable.OnDrag(Pointer pointer)
    {
    }

    void IDraggable.OnDragEnd(Pointer pointer)
    {
        if (_isDragged)
            _pages!.EndDrag((pointer.Position.X - _start) / pointer.Scale);
    }

    protected override void OnCreated() => _slots = [.. content.Children.Select(static slot => new CarouselSlot(slot))];

    protected override void OnUpdate()
    {
        if (All.List is not { } banners)
            return;
        if (_pages == null)
        {
            _pages = new CarouselPages { Speed = scrollSpeed, Patience = autoMoveTime, Distance = dragMoveRange, Count = banners.Count };
            MakeDots(banners.Count);
            Fill(banners);
            return;
        }

        _mayDrag = true;
        _pages.Count = banners.Count;
        if (_pages.Advance(Clock.Delta, content.Box!.Width / _slots.Length))
            Fill(banners);
        content.Box.AnchoredPosition = new Vector2(_pages.Offset, 0);
    }

    protected override void OnDestroyed() => All.List = null;

    void Fill(IReadOnlyList<CarouselBanner> banners)
    {
        if (banners.Count == 0)
            return;
        _slots[1].Show(banners[_pages!.Current]);
        if (banners.Count > 1)
        {
            _slots[0].Show(banners[_pages.Previous]);
            _slots[2].Show(banners[_pages.Next]);
        }

        for (int i = 0; i < dotContet.Children.Count; i++)
            dotContet.Children[i].Get<Image>()!.color = i == _pages.Current ? Consts.Color.Color32s[SystemData.Faction] : Color.Black;
    }

    void MakeDots(int count)
    {
        dotContet.IsActive = count > 1;
        var first = dotContet.Find("CarouselDot")!;
        for (int i = 1; i < count; i++)
            World.Templates.Copy(first, dotContet);
    }

    sealed class Banners
    {
        /// <summary>Null until the server has sent them.</summary>
        public IReadOnlyList<CarouselBanner>? List { get; set; }
    }
}
