namespace Orvo.News;

/// <summary>The visible side of the news: the rows, and the item that was chosen.</summary>
public partial class NewsManager
{
    /// <summary>Speed of a title that is too wide, in units a second.</summary>
    public float speedMainTitle = 40;

    /// <summary>Seconds before such a title moves.</summary>
    public float timeWaitTitle = 5;

    /// <summary>The width that a title has.</summary>
    public float widthMainTitle = 200;

    /// <summary>The part with the item that is read. The list has all the room until then.</summary>
    public SceneObject? mainContent;

    public Text textMainTitle = null!, textMainDetail = null!, textMainUpdate = null!;
    public Scroll scrollbarMainContent = null!, scrollbarNewsElementsContent = null!;
    public SceneObject elementParent = null!;

    /// <summary>The row of which all rows are copies.</summary>
    public NewsElement newsElement = null!;

    public SceneObject? newsSpinner;

    TitleScroll _title = null!;
    bool _isTitleWide;

    public float WidthMainTitle { get => widthMainTitle; set => widthMainTitle = value; }

    protected override void OnUpdate()
    {
        if (!available)
            return;
        bool isWide = _title.Update(widthMainTitle, timeWaitTitle, speedMainTitle);
        if (isWide != _isTitleWide)
            textMainTitle.align = isWide ? Alignment.Left : Alignment.Center;
        _isTitleWide = isWide;
    }

    void setElements(Json list)
    {
        foreach (var row in elementParent.Children.ToArray())
        {
            if (row != newsElement.Object)
                row.Destroy();
        }

        foreach (var item in list.Items)
        {
            if (item["id"].Int is >= 0 and <= int.MaxValue and var id && item["title"].Value is string title && item["update"].Value is string date)
                AddRow((int)id, title, date);
        }

        newsElement.Object.IsActive = false;
        scrollbarNewsElementsContent.Position = 1;
    }

    void AddRow(int id, string title, string date)
    {
        var row = World.Templates.Copy(newsElement.Object, elementParent).Get<NewsElement>()!;
        row.Title = title;
        row.Date = date;
        row.Object.IsActive = true;
        row.ClickedEvent.Add(() =>
        {
            _title.stopText(); // an article from memory comes at once, so the title is never seen empty
            textMainTitle.text = "";
            textMainDetail.text = "";
            textMainUpdate.text = "";
            getJson(id, useCache: true);
        });
    }

    void setMainContent(Json item)
    {
        if (item["title"].Value is not string title || item["message"].Value is not string message || item["update"].Value is not string date)
            return;
        mainContent.Live?.IsActive = true;
        scrollbarMainContent.Position = 1;
        textMainTitle.text = title;
        textMainDetail.text = message;
        textMainUpdate.text = date;
    }

    void ShowSpinner(bool isOn) => newsSpinner.Live?.IsActive = isOn;
}
