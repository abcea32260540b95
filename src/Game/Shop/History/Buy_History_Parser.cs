/*
 * Builds the purchase history screen from text resources, one page at a time. OnStart loads the
 * first page through Parse, and each page button gets a listener that holds this parser and the
 * path of its own page. Parse reads the page before it touches the screen, then fills the header,
 * rows, buttons and password panel, and lets Arrange shift what lies below by the space they take.
 * OnUpdate derives the scroll limit from the shifted footer.
 */
namespace Orvo.Shop;

using Orvo.Localizations;

/// <summary>The purchases of a month, from a file that comes with the game. Rows and page buttons are set apart by their pivots.</summary>
public sealed class Buy_History_Parser : Component, IFacts
{
    const string FirstPage = "json/buy_history";

    /// <summary>The template of a row.</summary>
    public SceneObject m_Record = null!;

    /// <summary>The template of a page button.</summary>
    public SceneObject m_PageButton = null!;

    public int m_MaxButton = 5;
    /// <summary>
    /// Distances in pivot units, that is in multiples of a button's own width. The two centres
    /// serve even and odd numbers of buttons.
    /// </summary>
    public float m_ButtonInterval = 1.2f, m_ButtonCenterEven = 1.1f, m_ButtonCenterOdd = 0.5f;
    public float m_PivotHeightRate = 4.6f, m_PivotPosY = 1;
    /// <summary>
    /// Heights for Arrange: the empty panel, each row, the margin added once below any rows, and
    /// the strip for page buttons.
    /// </summary>
    public float m_InitHeight = 300, m_Interval = 115, m_OptionHeight = 20, m_OptionHeight2 = 40;

    /// <summary>The paths of what stands below the rows. The first <see cref="m_Separator"/> also stand below the page buttons.</summary>
    public string[] m_MoveObject =
    [
        "/Canvas/Text/Text_GMT", "/Canvas/Title/Sub/Password", "/Canvas/Button/Back", "/Canvas/BG/BG_Bottom",
        "/Canvas/Text/Text_Num_Of_Items", "/Canvas/Button/Page",
    ];

    /// <summary>
    /// Counts from the start of m_MoveObject, so the order of that array matters: an entry moved
    /// across this index gains or loses the shift for the buttons.
    /// </summary>
    public int m_Separator = 4;

    /// <summary>The arrows to the next and the previous month.</summary>
    public DispCanvasObject monthArrows = null!;

    /// <summary>The notice that a month has no purchases.</summary>
    public SingleCanvasObjectUtil emptyNotice = null!;

    public PanelScroll scroll = null!;

    HistoryPage? _page;
    SceneObject _foot = null!;

    /// <summary>
    /// Until a first page has been read, every value here is null.
    /// </summary>
    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["page"] = _page?.Number,
        ["pages"] = _page?.PageCount,
        ["rows"] = _page?.RowCount,
        ["buttons"] = _page?.Buttons(m_MaxButton).Select(static object? (button) => button.Label).ToList(),
    };

    [Callable]
    public void GoHome() => Controller.LoadUrl(NetworkManager.GetUri("home/home"));

    [Callable]
    public void OpenPasswordForm() => Controller.LoadUrl(NetworkManager.GetUri("user/password_form", isSecure: true));

    /// <summary>Shows the page in a file. One that can't be read leaves the last one in place.</summary>
    public void Parse(string url)
    {
        if (HistoryPage.Read(ReadTextData(url), static key => LocalizationManager.Instance.GetValue(key)) is not { } page)
        {
            World.Log.Warning($"'{url}' is no page of the purchase history");
            return;
        }

        // Set only after a successful read, so the facts keep describing the page that is on
        // screen.
        _page = page;
        ShowHeader(page);
        ShowRows(page);
        ShowPageButtons(page);
        ShowPassword(page);
        Arrange(page);
    }

    protected override void OnStart()
    {
        Controller.SetContentArea(spread: false, withAnimation: true);
        Controller.OnBackPressed += GoHome;
        // OnUpdate reads this box, which Arrange moves with each page.
        _foot = Find("/Canvas/BG/BG_Bottom");
        Parse(FirstPage);
    }

    /// <summary>Keeps the lower end of the scroll, since the window may change its height at any time.</summary>
    protected override void OnUpdate() =>
        scroll.m_LowerLimit = Math.Max(0, scroll.Object.Box!.Height - _foot.Box!.AnchoredPosition.Y - Object.Box!.Height);

    /// <summary>
    /// A missing resource becomes an empty text, which leaves the decision to HistoryPage.Read.
    /// </summary>
    static string ReadTextData(string filepath) => World.The<Resources>().TryText(filepath, out string text) ? text : "";

    void ShowHeader(HistoryPage page)
    {
        Write("/Canvas/Title/Shop/Label", page["Shop"]);
        Write("/Canvas/Panel/Panel_Title/Label", page["Purchase_History"]);
        Write("/Canvas/Text/Text_Date", page["Current_Month"]);
        Write("/Canvas/Text/Text_Crystal_Num", $"{page["Point"]} {page["Unit"]}");
        Write("/Canvas/Text/Text_Earn_More_Crystals",
            $"{page["Details"]}\n({page["Purchased"]} {page["Record_point"]} / {page["Earned"]} {page["Free_point"]})");
        Write("/Canvas/Text/Text_GMT", page["Notice_GMT"]);
        Write("/Canvas/Text/Text_Num_Of_Items", page["Number_Of_Items"]);
        monthArrows.Disp(0, page.HasNextMonth);
        monthArrows.Disp(1, page.HasPreviousMonth);
    }

    void ShowRows(HistoryPage page)
    {
        var rows = Find("/Canvas/Title/Sub/Record");
        // Rows of the page before would otherwise stay under the new ones, as Place only adds
        // copies.
        rows.DestroyChildren();
        Find("/Canvas/Text/Text_Num_Of_Items").IsActive = page.RowCount > 0;
        emptyNotice.Object.IsActive = page.RowCount < 1;
        emptyNotice.SetTargetText();
        for (int i = 0; i < page.RowCount; i++)
        {
            // A larger pivot Y puts a row lower. With the defaults the rows get 1, 5.6, 10.2 and
            // so on.
            var row = Place(m_Record, rows, m_Record.Box!.Pivot with { Y = m_PivotPosY + i * m_PivotHeightRate });
            (string Child, string Text)[] texts =
            [
                ("Text_Title", page[i, "Order_Date"]),
                ("Text_Added", page["Added"]),
                ("Text_Purchased_Added", page["Purchased"]),
                ("Text_Purchased_Added_Value", page[i, "Order_Add_Record_Point"]),
                ("Text_Earned_Added", page["Earned"]),
                ("Text_Earned_Added_Value", page[i, "Order_Add_Free_Point"]),
                ("Text_Current_Amount", page["Current_Amount"]),
                ("Text_Purchased_Current", page["Purchased"]),
                ("Text_Purchased_Current_Value", page[i, "Order_Record_Point"]),
                ("Text_Earned_Current", page["Earned"]),
                ("Text_Earned_Current_Value", page[i, "Order_Record_Free_Point"]),
            ];
            foreach (var (child, text) in texts)
                row.SetText(child, text);
            row.Find("End_Bar")!.IsActive = i == page.RowCount - 1;
        }
    }

    void ShowPageButtons(HistoryPage page)
    {
        var group = Find("/Canvas/Button/Page");
        var buttons = page.Buttons(m_MaxButton);
        group.DestroyChildren();
        group.IsActive = page.RowCount > 0 && buttons.Count > 0;
        // A larger pivot X puts a button further left, so the smallest value belongs to the
        // rightmost. Five buttons start at 0.5 - 1.2 * 2 = -1.9 and end at 2.9; four start at 1.1
        // - 2.4 = -1.3 and end at 2.3. Both rows have their middle at 0.5.
        float rightmost = (buttons.Count % 2 == 1 ? m_ButtonCenterOdd : m_ButtonCenterEven) - m_ButtonInterval * (buttons.Count / 2);
        for (int j = 0; j < buttons.Count; j++)
        {
            // Taken from the end of the list, because placing starts at the right.
            var (label, target) = buttons[^(j + 1)];
            var button = Place(m_PageButton, group, m_PageButton.Box!.Pivot with { X = rightmost + j * m_ButtonInterval });
            button.SetText("Label", label);
            // The button of the page on show can't be pressed.
            button.Get<Button>()!.interactable = target != page.Number;
            var listener = button.Get<AlternativeAddListener>()!;
            listener.m_BHP = this;
            listener.SetUrl($"{FirstPage}_{target}");
        }
    }

    void ShowPassword(HistoryPage page)
    {
        const string panel = "/Canvas/Title/Sub/Password";
        Write($"{panel}/Text_Register_Password", page["Register_Password"]);
        Write($"{panel}/Text_Info1", page["Info_Create_Password1"]);
        Write($"{panel}/Text_Info2", page["Info_Create_Password2"]);
        // Only the exact text "0" counts as having no password.
        Write($"{panel}/Text_Create_Password", page[page["Has_Password"] == "0" ? "Password_Txt_Not_Created" : "Password_Txt_Created"]);
        Write($"{panel}/Password_Register/Label", page["Register_Button_Label"]);
    }

    void Arrange(HistoryPage page)
    {
        // Three rows on one of several pages give 3 * 115 + 20 = 365, plus 40 for the buttons. The
        // panel becomes 705 high, the first four objects go to Y -405 and the others to -365.
        // Without rows both parts are 0 and everything returns to its base position.
        float rows = page.RowCount < 1 ? 0 : page.RowCount * m_Interval + m_OptionHeight;
        float buttons = page is { RowCount: > 0, PageCount: > 1 } ? m_OptionHeight2 : 0;
        Find("/Canvas/Panel/Panel").Box!.Height = m_InitHeight + rows + buttons;
        for (int k = 0; k < m_MoveObject.Length; k++)
        {
            var box = Find(m_MoveObject[k]).Box!;
            box.AnchoredPosition = box.AnchoredPosition with { Y = -rows - (k < m_Separator ? buttons : 0) };
        }
    }

    SceneObject Place(SceneObject template, SceneObject parent, Vector2 pivot)
    {
        var copy = World.Templates.Copy(template, parent);
        copy.IsActive = true;
        copy.Box!.Pivot = pivot;
        // With the position at zero, the pivot alone decides where the copy stands.
        copy.Box.AnchoredPosition = Vector2.Zero;
        return copy;
    }

    /// <summary>
    /// The leading slash is dropped, since the search starts at this component's object. A path
    /// that doesn't exist fails at the caller's first use of the result.
    /// </summary>
    SceneObject Find(string path) => Object.Find(path.TrimStart('/'))!;

    void Write(string path, string text) => Find(path).Get<Text>()!.text = text;
}
