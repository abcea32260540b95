namespace Orvo.Shop;

using System.Globalization;
using Orvo.Localizations;

/// <summary>One page of a month's purchases.</summary>
sealed class HistoryPage
{
    const string DateFormat = "yyyy-MM-dd HH:mm";

    readonly Json _json;
    readonly Func<string, string> _translate;

    HistoryPage(Json json, Func<string, string> translate)
    {
        _json = json;
        _translate = translate;
    }

    public int PageCount { get; private init; }

    public int Number { get; private init; }

    public int RowCount { get; private init; }

    /// <summary>Whether there is a next month. Only an empty text says that there is none; a missing one hides nothing.</summary>
    public bool HasNextMonth => _json["Next_Date"].Text != "";

    public bool HasPreviousMonth => _json["Prev_Date"].Text != "";

    /// <summary>A text of the page; empty when there is none.</summary>
    public string this[string key] => Translate(_json[key]);

    /// <summary>A text of one purchase.</summary>
    public string this[int row, string key] => Translate(_json["histories"][row][key]);

    /// <param name="translate">Finds the words for a text that begins with "@": one file serves all languages.</param>
    /// <returns>The page. Null when its numbers are missing, or promise more rows than there are.</returns>
    public static HistoryPage? Read(string text, Func<string, string> translate) =>
        Json.TryRead(text, out var json)
        && json["All_Page_Count"].ParseInt() is { } pages
        && json["Page_Count"].ParseInt() is { } rows
        && json["Current_Page"].ParseInt() is { } number
        && rows <= json["histories"].Count
            ? new HistoryPage(json, translate) { PageCount = pages, RowCount = rows, Number = number }
            : null;

    /// <summary>The buttons that lead to other pages, from left to right: the numbers round this page, and an arrow to each neighbour.</summary>
    public IReadOnlyList<(string Label, int Page)> Buttons(int mostNumbers)
    {
        List<(string, int)> buttons = [];
        if (PageCount < 2)
            return buttons;
        int count = Math.Min(PageCount, mostNumbers);
        int first = Math.Clamp(Number - count / 2, 1, PageCount - count + 1);
        if (Number > 1)
            buttons.Add(("≪", Number - 1));
        buttons.AddRange(Enumerable.Range(first, count).Select(static page => ($"{page}", page)));
        if (Number < PageCount)
            buttons.Add(("≫", Number + 1));
        return buttons;
    }

    string Translate(Json value) => value.Value switch
    {
        long number => Wording.Amount(number),
        string and ['@', ..] key => _translate(key),
        string date when DateTime.TryParseExact(date, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) =>
            time.ToString(_translate("APP_DATE_AND_TIME"), CultureInfo.InvariantCulture),
        _ => value.Text ?? "",
    };
}
