/*
 * Runs the gallery's main loop, which shows either the list or one page, each in a renewed world.
 * Keys, taps and changed templates only set _page and _mustShow; the next pass of Run then
 * rebuilds everything through Show. The search text outlives the worlds, so F1 returns to the same
 * list, and Page Up and Page Down stay within it.
 */
namespace Orvo.Gallery;

using Orvo.Host;

/// <summary>
/// The gallery in a window: a list to search, and its pages. Page Up and Page Down go from one page to the next, F1 back to
/// the list. A page is shown anew when one of its files is saved.
/// </summary>
sealed class GalleryBrowser(GameHost host)
{
    string _search = "";
    /// <summary>
    /// Null stands for the list.
    /// </summary>
    State? _page;
    bool _mustShow = true;

    public void Run(string search)
    {
        _search = search;
        var found = State.Search(search);
        // A single hit opens at once. Among several, only a page that is called just as the search
        // says opens; otherwise the list is shown.
        _page = found is [var only] ? only : found.FirstOrDefault(page => page.IsCalled(search));
        var pace = new Pace();
        while (!World.The<Application>().IsOver)
        {
            if (_mustShow)
                Show();
            host.Advance(pace.Next());
        }
    }

    void Show()
    {
        // Cleared before building, so that a change reported meanwhile asks for another showing
        // and isn't lost.
        _mustShow = false;
        var world = host.Renew();
        // Both handlers belong to the renewed world and must be added after each Renew.
        world.Templates.Changed += _ => _mustShow = true;
        World.The<Input>().AnyKeyDown.Add(OnKey);
        if (_page == null)
            ShowList();
        else
            Stage.Show(_page);
    }

    void ShowList()
    {
        var index = new SceneObject("Stage").Add<Stage>().Copy("Prefab/Gallery/Index");
        var search = index.Find<InputField>("Search")!;
        var list = index.Find<List>()!;
        State[] shown = [];
        search.text = _search;
        search.onChanged.Add(Fill);
        search.onSubmit.Add(_ => Go(shown.FirstOrDefault()));
        Fill(_search);
        search.Focus();

        void Fill(string text)
        {
            _search = text;
            // The handlers below read this variable when they run, so Enter opens the first page
            // of the latest search.
            shown = [.. State.Search(text)];
            list.Show(shown.Length, (number, row) =>
            {
                row.SetText("Text", shown[number].Name);
                var button = row.GetOrAdd<Button>();
                button.onClick.Clear();
                button.onClick.Add(() => Go(shown[number]));
            });
        }
    }

    void OnKey(Key key)
    {
        if (key == Key.F1)
            Go(null);
        else if (_page != null && key is Key.PageDown or Key.PageUp)
            Go(Neighbour(key == Key.PageDown ? 1 : -1));
    }

    State Neighbour(int way)
    {
        State[] all = [.. State.Search(_search)];
        // Adding the length keeps the index from going negative: from page 0 of 5, one back is (0
        // - 1 + 5) % 5 = 4, the last.
        return all[(Array.FindIndex(all, state => state.Name == _page!.Name) + way + all.Length) % all.Length];
    }

    void Go(State? page)
    {
        _page = page;
        _mustShow = true;
    }
}
