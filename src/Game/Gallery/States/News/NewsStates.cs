/*
 * Opens the news dialog from the global menu over the home screen, on the side that isAdmin picks,
 * and can go on to open one item.
 */
namespace Orvo.Gallery;

using Orvo.Controllers.Slidable;
using Orvo.News;

/// <summary>The news dialog of the menu.</summary>
static class NewsStates
{
    [State("News/Updates")]
    static IEnumerator<Wait> Updates(Stage stage) => Open(stage, isAdmin: false);

    [State("News/Announcements")]
    static IEnumerator<Wait> Announcements(Stage stage) => Open(stage, isAdmin: true);

    /// <summary>Opens an item with a title that is too wide for its place.</summary>
    [State("News/Item")]
    static IEnumerator<Wait> Item(Stage stage)
    {
        yield return Wait.All(Open(stage, isAdmin: true));
        // Rows that are switched off are left out before counting, so this is the third active
        // one; ElementAt throws when there are fewer.
        yield return Wait.All(stage.Tap(World.Current.All<NewsElement>().Where(static row => row.Object.IsOn).ElementAt(2).Object));
    }

    static IEnumerator<Wait> Open(Stage stage, bool isAdmin)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(stage.Load("Home"));
        yield return Wait.Seconds(0.5f);
        ((GlobalMenu)Controller.GetMenu(Controller.MenuType.Global)!).ShowNewsDialog(isAdmin);
        yield return Wait.Seconds(1);
    }
}
