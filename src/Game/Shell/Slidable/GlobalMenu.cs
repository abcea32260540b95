namespace Orvo.Controllers.Slidable;

using Orvo.Apps;

/// <summary>The menu of the header: what has to do with the game as a whole.</summary>
public sealed class GlobalMenu : SlidableMenu
{
    public Template newsDialog = null!;

    Dialog? _pNews;

    [Callable]
    public void OpenNews() => ShowNewsDialog(selectToggleAdmin: false);

    [Callable]
    public void OpenAdmin() => ShowNewsDialog(selectToggleAdmin: true);

    public void ShowNewsDialog(bool selectToggleAdmin)
    {
        GlobalNews.SelectedToggleAdmin = selectToggleAdmin;
        if (!_pNews.Exists)
            _pNews = newsDialog.Copy().Get<Dialog>()!;
        _pNews.Show();
    }
}
