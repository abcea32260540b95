namespace Orvo.Home;

using System.Globalization;
using Orvo.Controllers.Slidable;
using Orvo.Utils;

/// <summary>The lists of what is new for the player and of what the game announces, and the badges.</summary>
public partial class Home
{
    /// <summary>The most rows of a list.</summary>
    const int newsMax = 4;

    public ElementBase playerUpdate = null!, admin = null!;

    /// <summary>The words that are seen instead of an empty list.</summary>
    public SceneObject noUpdates = null!, noAnnouncements = null!;

    /// <summary>The badges. Each has a text in it, and is seen only while that says something.</summary>
    public SceneObject badgeGoals = null!, badgeInbox = null!, adminBadge = null!, uplayerUpdateBadge = null!;

    /// <summary>Opens the whole list, in which each entry leads on.</summary>
    [Callable]
    public void OpenNews() => Menu?.OpenNews();

    [Callable]
    public void OpenAnnouncements() => Menu?.OpenAdmin();

    static GlobalMenu? Menu => Controller.GetMenu(Controller.MenuType.Global) as GlobalMenu;

    void deserializeNews(Json reply)
    {
        var list = reply["whats_new_list"];
        if (!list.Exists)
            return;
        var entries = list.Members.Select(static member => member.Value).Where(static entry => entry["link"].Exists);
        noUpdates.IsActive = Fill(playerUpdate, entries.Select(static entry => entry["detail"])) == 0;
        if (list.Has("count") && !list["count"].IsObject)
            ShowNumber(uplayerUpdateBadge, list["count"]);
    }

    void deserializeAnnouncement(Json reply)
    {
        if (reply.Has("mds_list"))
        {
            if (!reply["mds_list"].IsList)
                return;
            noAnnouncements.IsActive = Fill(admin, reply["mds_list"].Items.Select(static entry => entry["title"])) == 0;
        }

        if (reply.Has("mds_list_num"))
            ShowNumber(adminBadge, reply["mds_list_num"]);
    }

    void deserializeBadgeInformation(Json reply)
    {
        if (reply["gift_num"].Exists)
            Try("gift_num", () => ShowNumber(badgeInbox, reply["gift_num"]));
        if (reply["normal_comp"].Exists && reply["daily_comp"].Exists)
            ShowBadge(badgeGoals, reply["normal_comp"].ToFlag() && reply["daily_comp"].ToFlag() ? "！" : "");
    }

    /// <summary>Puts a row for each of the first texts in the template's place.</summary>
    /// <returns>The number of rows.</returns>
    int Fill(ElementBase template, IEnumerable<Json> values)
    {
        string[] texts = [.. values.Select(static value => value.Text).OfType<string>().Take(newsMax)];
        template.Object.IsActive = true;
        foreach (string text in texts)
            World.Templates.Copy(template.Object, template.Object.Parent).Get<ElementBase>()!.Texts[0]!.text = text;
        template.Object.Destroy();
        return texts.Length;
    }

    static void ShowNumber(SceneObject badge, Json number)
    {
        int value = number.ToInt();
        ShowBadge(badge, value > 0 ? value.ToString(CultureInfo.InvariantCulture) : "");
    }

    static void ShowBadge(SceneObject badge, string text)
    {
        badge.Find<Text>()!.text = text;
        badge.IsActive = text.Length > 0;
    }
}
