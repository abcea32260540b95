namespace Orvo.Home;

/// <summary>Shows large banners, one at a time. Three places show the current one and its neighbours, however many there are.</summary>
public sealed class Carousel : Component, IDraggable
{
    /// <summary>Units by which the banners move in each step.</summary>
    public float scrollSpeed = 2;

    /// <summary>Seconds until the next banner comes by itself.</summary>
    public int autoMoveTime = 10;

    /// <summary>How far a drag must go to turn the page, in units.</summary>
    public int dragMoveRange = 80;

    public SceneObject content = null!, dotContet = null!;

    CarouselSlot[] _slots = [];
    CarouselPages _pages = null!;

    /// <summary>Whether the places have been filled.</summary>
    bool isSetBanner;

    /// <summary>Whether drags count: from the step after that on.</summary>
    bool isExecute;

    /// <summary>The point where a drag that counts began.</summary>
    Vector2? startPos;

    static Color blackDot => Color.Black;

    /// <summary>The banners by their places in the row; null until the server has sent them.</summary>
    static Dictionary<int, CarouselBanner>? carouselBannerDict
    {
        get => World.The<Banners>().All;
        set => World.The<Banners>().All = value;
    }

    static int listCount => carouselBannerDict?.Count ?? 0;

    /// <summary>Keeps the server's list of banners. It may come before the carousel is there.</summary>
    public static void SetCarouselBannerInfoList(Json list)
    {
        if (!list.Exists)
            return;
        var records = list.Items.Where(static record => record.IsObject);
        carouselBannerDict = records.Select(static record => new CarouselBanner(record)).Index().ToDictionary();

        // The first one has the largest picture of the screen: asked for after those of all other banners, it would come into view last.
        if (listCount > 0 && World.Current.All<Carousel>().FirstOrDefault() is { isSetBanner: false } carousel)
            carousel._slots[1].Show(carouselBannerDict[0]);
    }

    bool IDraggable.Takes(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);

    void IDraggable.OnDragBegin(Pointer pointer) => startPos = isExecute && _pages.BeginDrag() ? pointer.PressPosition : null;

    void IDraggable.OnDrag(Pointer pointer)
    {
    }

    void IDraggable.OnDragEnd(Pointer pointer)
    {
        if (startPos is { } start)
            _pages.EndDrag((pointer.Position.X - start.X) / pointer.Scale);
    }

    protected override void OnCreated()
    {
        _slots = [.. content.Children.Select(static slot => new CarouselSlot(slot))];
        _pages = new CarouselPages(scrollSpeed, autoMoveTime, dragMoveRange);
    }

    protected override void OnUpdate()
    {
        if (carouselBannerDict is not { } banners)
            return;
        _pages.Count = listCount;
        if (!isSetBanner)
        {
            isSetBanner = true;
            MakeDots();
            Fill(banners);
            return;
        }

        isExecute = true;
        bool isResetBanner = _pages.Advance(Clock.Delta, content.Box!.Width / _slots.Length);
        if (isResetBanner)
            Fill(banners);
        content.Box.AnchoredPosition = new Vector2(_pages.Offset, 0);
    }

    protected override void OnDestroyed() => carouselBannerDict = null;

    void Fill(Dictionary<int, CarouselBanner> banners)
    {
        if (listCount == 0)
            return;
        _slots[1].Show(banners[_pages.Current]);
        if (listCount > 1)
        {
            _slots[0].Show(banners[_pages.Previous]);
            _slots[2].Show(banners[_pages.Next]);
        }

        var side = Consts.Color.Color32s[SystemData.Faction];
        for (int i = 0; i < dotContet.Children.Count; i++)
            dotContet.Children[i].Get<Image>()!.color = i == _pages.Current ? side : blackDot;
    }

    void MakeDots()
    {
        dotContet.IsActive = listCount > 1;
        var first = dotContet.Find("CarouselDot")!;
        for (int i = 1; i < listCount; i++)
            World.Templates.Copy(first, dotContet);
    }

    sealed class Banners
    {
        public Dictionary<int, CarouselBanner>? All { get; set; }
    }
}
